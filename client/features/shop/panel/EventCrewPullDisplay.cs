/*
 * Shows the player's daily free pull, whose state is kept by the character and not by the listing.
 * Setup has ShowState follow that state, which switches between the button and a countdown to the
 * next claim. Claim asks the server and passes the rewards to AfterPurchase, as a purchase would.
 */
using Core.Platform.SDK.Payments;
using Game.Extensions;

namespace Game.Shop;

/// <summary>Brings one crew member a day for nothing.</summary>
public sealed class EventCrewPullDisplay : AbstractShopListingDisplay
{
    private SceneObject _availableInContainer = null!;
    private Game.Activities.TimerDisplay _availableInTxt = null!;
    private Button _button = null!;

    protected override void Setup(PlayerStoreView store, PlayerListingView listing)
    {
        base.Setup(store, listing);
        var pull = Character.Get.dailyFreePull;
        this.Follow(ShowState, pull.OnChanged);
        // New captains have not been told of it yet.
        if (!pull.Available && pull.NextClaimDateTime <= Clock.UtcNow) CommerceMessages.RefreshDailyFreePull().Send();
    }

    private void ShowState()
    {
        var pull = Character.Get.dailyFreePull;
        _button.Interactable = pull.Available;
        // The button gives up its main look while a legend can be claimed, as the other free
        // offers do.
        _button.SetMain(pull.Available && !ShopPanel.OffersLegend);
        _availableInContainer.SetActive(!pull.Available);
        if (pull.Available) _availableInTxt.Clear();
        else _availableInTxt.Set(Timestamp.FromDateTime(pull.NextClaimDateTime));
    }

    private async void Claim()
    {
        // The store is held in a local because the stall may have changed by the time the reply is
        // there.
        if (Store is not { } store) return;
        var reply = await CommerceMessages.ClaimDailyFreePull().SendAsync(lockUI: true);
        // After a failed claim there are no rewards to read, so nothing more is shown than the
        // error.
        if (!ErrorPanel.TryHandleError(reply)) AfterPurchase(store, Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(reply));
    }
}
