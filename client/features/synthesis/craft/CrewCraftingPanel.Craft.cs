/*
 * Carries a call from the button to the arrival scene. The first press of the button checks that
 * the keystones are owned and moves on to the confirmation; the second leads to DoCraft, after a
 * question unless a tutorial is running. DoCraft gets consent for the premium price, exchanges
 * what is lacking, takes a picture of the screen, sends the request and hands the reply to
 * CrewCraftingRewardMoment. While the request is out, _isCalling keeps the rest of the panel from
 * updating.
 */
using Game.Archetype;
using Game.Extensions;
using Game.Zarod;

namespace Game.CrewCrafting;

/// <remarks>The call itself: what is lacking is bought, somebody comes, and the next screen shows who.</remarks>
public sealed partial class CrewCraftingPanel
{
    private const int NUM_RANDOM_REWARDMOMENT_CREW = 10;

    // The question has to be gone before the screen's picture is taken.
    private const double QuestionFades = 0.2;

    private readonly Dictionary<string, string> _purchaseAnalyticsData = [];

    private void OnButtonClick()
    {
        if (_confirmationState == ConfirmationState.Inventory)
        {
            var missing = _selectedKeystones.FindAll(keystone => !keystone.IsOwned());
            if (missing.Count > 0) TellWhatIsMissing(missing);
            else TransitionToConfirmation();
        }
        else if (IsInTutorial) DoCraft().Forget();
        else
        {
            ConfirmationPopupPanel.Build().UseBigConfirm(true).TTitle("CrewCraftingConfirm").TMessage(FilteredCrew.Count == 1 ? "CrewCraftingConfirmDescOne" : "CrewCraftingConfirmDesc", FilteredCrew.Count)
                .ConfirmText(LanguageManager.Get("CrewCraftingCraft")).OnConfirm(() => DoCraft().Forget()).Show();
        }
    }

    private async Task DoCraft()
    {
        // Copied before anything is awaited: the exchanges change the player's money, upon which
        // UpdateUI recalculates the model and replaces its predictions.
        var (credits, energy, premium) = (_confirmationModel!.CreditExchangePrediction, _confirmationModel.EnergyExchangePrediction, _confirmationModel.GlimmeriteCostRequiredForExchange);
        if (!await AgreesToPay(premium)) return;

        UIMgr.Instance.LoadPanel(typeof(CrewCraftingRewardMoment));
        using var scope = UIMgr.Instance.MakeLockScope(this, true);
        RecordDataForAnalytics(premium, credits, energy);
        // One after the other: the energy is exchanged only if the credits didn't fail, and the
        // call goes out only if neither did.
        if ((await credits.ExecuteExchangeAsync()).Failed || (await energy.ExecuteExchangeAsync()).Failed) return;
        await Loop.DelayUnscaled(QuestionFades);
        var screen = Texture.From(Window.Capture());

        // Read before the request, so that it tells how many coupons there were when the call was
        // made.
        var usesCoupon = CrewCraftingRoot.Get().energy is { Coupons: > 0 };
        // Until the scene begins, nothing tells what the call has taken, or who comes.
        _isCalling = true;
        if (await SendCraftRequestAsync() is not { Archetype: { } archetype } reply)
        {
            // Only a refused call resets this here. After a successful one it stays set until
            // OnExit, so that the panel doesn't show the result before the scene does. The picture
            // is disposed because no scene takes it over.
            _isCalling = false;
            screen.Dispose();
            return;
        }
        CrewCraftingLogger.Log($"{archetype.symbol} has come, one of {FilteredCrew.Count}");
        AppsFlyerDelegate.TrackCrewCrafted(archetype.symbol ?? "", usesCoupon);
        if (usesCoupon) TutorialStateMachineManager.Instance.FireEvent("CrewCraftingCouponSpent");

        // Whoever comes must not flash up among those who could have come instead.
        List<CrewArchetype> others = [.. FilteredCrew.Where(crew => crew.id != archetype.id)];
        others.Shuffle();
        // Shuffled before it is cut, so the ten that remain are a random choice. With 14 others,
        // the 4 from index 10 on are dropped.
        if (others.Count > NUM_RANDOM_REWARDMOMENT_CREW) others.RemoveRange(NUM_RANDOM_REWARDMOMENT_CREW, others.Count - NUM_RANDOM_REWARDMOMENT_CREW);
        // From here on the picture belongs to the reward panel, which disposes it.
        await CrewCraftingRewardMoment.OpenWith(reply, others, screen, NUM_RANDOM_REWARDMOMENT_CREW);
    }

    /// <summary>Whether the player has what the exchanges take, and wants to give it.</summary>
    private static async Task<bool> AgreesToPay(Cost premium)
    {
        if (premium.amount == 0) return true;
        // Checked before the first exchange, so that a player who can't pay for both of them
        // starts neither.
        if (!Account.Instance.CanPay(premium))
        {
            // Says where there is more of it.
            PurchasePopupPanel.Build().Cost(premium).Show();
            return false;
        }
        // A small price is taken without a question; only one that counts as much is asked about.
        return !PurchasePopupPanel.IsMuch(premium)
            || await ConfirmationPopupPanel.Build().TTitle("PurchaseConfirm").TMessage("PremiumPurchaseGlimmeriteConfirm", premium.amount).TDeed("Purchase").ShowAsync();
    }

    private void RecordDataForAnalytics(Cost premium, CurrencyExchange.Prediction credits, CurrencyExchange.Prediction energy)
    {
        // Sent along with the craft request; OnExit empties it.
        if (premium.amount == 0) return;
        _purchaseAnalyticsData["premium_purchased"] = "true";
        _purchaseAnalyticsData["premium_purchase_price"] = $"{premium.amount}";
        _purchaseAnalyticsData["credits_needed"] = $"{credits.target?.amount ?? 0}";
        _purchaseAnalyticsData["energy_needed"] = $"{energy.target?.amount ?? 0}";
    }

    /// <summary>Null when the server refuses, which the player has been told then.</summary>
    private async Task<CrewCraftingMessages.CraftResponse?> SendCraftRequestAsync()
    {
        var reply = await CrewCraftingMessages.Craft()
            .ArrayParam("keystone_archetype_ids", _selectedKeystones.Select(keystone => keystone.id))
            .ArrayParam("crew_archetype_ids", FilteredCrew.Select(crew => crew.id))
            .DictionaryParam("purchase_data", _purchaseAnalyticsData)
            .SendAsync(lockUI: false);
        if (ErrorPanel.TryHandleError(reply)) return null;
        CrewCraftingMessages.CraftResponse crafted = new();
        reply.DeserializeInto(crafted);
        // DoCraft reads the reply's Archetype at once and takes null for a refusal, so the
        // archetype cache has to be complete first.
        await ArchetypeCache.Get.WaitForCompleteAsync();
        return crafted;
    }
}
