using Core.Platform.SDK.Payments;
using Core.Service;
using Game.Shop;
using PlatformService = Core.Platform.SDK.PlatformService;

namespace Game.Offers;

/// <summary>Buys one listing of a store, once, and tells the player when that fails.</summary>
/// <param name="onSuccess">Gets what the purchase has brought.</param>
/// <param name="useCoupon">Whether a coupon or a gift pays for it.</param>
public sealed class PurchaseFlow(IPlayerStoreView store, IPlayerListingView listing, Action<Rewards.EphemeralResponse> onSuccess, bool useCoupon)
{
    private const int TooFewPrisms = 300;

    /// <summary>Gives back whether it has been bought. After a failure the player has read why.</summary>
    public async Task<bool> ExecuteAsync()
    {
        if (listing.PriceType != PlayerListingViewExtensions.InGameCurrency) throw new InvalidOperationException($"Unknown price type: {listing.Symbol}, {listing.PriceType}");
        AppsFlyerDelegate.TrackInitiatedCheckout();
        NetMsg.Response reply;
        using (UIMgr.Instance.MakeLockScope(this, true))
        {
            reply = await CommerceMessages.ExecuteOfferV2Purchase(listing.Symbol, useCoupon).SendAsync(lockUI: false);
            if (!reply.IsError && store.RefreshAfterPurchase) await RefreshStoreAsync();
        }
        if (reply.IsError)
        {
            await PurchaseFailure(reply, $"{store.Symbol}:{listing.Symbol}");
            return false;
        }
        TutorialStateMachineManager.Instance.FireEvent("OfferBought", ("store", store.Symbol));
        onSuccess(Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(reply));
        TutorialStateMachineManager.Instance.FireEvent("BundlePurchased", ("symbol", listing.Symbol));
        return true;
    }

    /// <summary>Says that a purchase has failed, and ends when the player has read it.</summary>
    /// <param name="purchaseSymbol">For the log.</param>
    public static async Task PurchaseFailure(NetMsg.Response reply, string purchaseSymbol)
    {
        var message = ConfirmationPopupPanel.Build().UseBigConfirm(true).ConfirmText(LanguageManager.Get("Okay"));
        if (Ephemeral.DeserializeFailure<Failure>(reply).ecode == TooFewPrisms)
        {
            if (await message.TTitle("GlimmeriteShortage").TMessage("GlimmeriteGetMore").ShowAsync()) ShopPanel.OpenAsync(store: ShopPanel.CurrencyStore).Forget();
            return;
        }
        Spew.LogInAppPurchase($"We failed to purchase: {purchaseSymbol} : {reply.StatusCode}");
        if (reply.StatusCode == 0)
        {
            // Nobody knows. It may have been bought, and paid for.
            ErrorPanel.ExtractErrorFromResponse(reply, out var title, out var text);
            await message.Title(title).Message(text).ShowAsync();
            return;
        }
        await message.TTitle("PurchaseFailed").Message(ErrorPanel.WithReasonOf(reply, LanguageManager.Get("PurchaseFailureUnknown"))).ForceScroll().ShowAsync();
    }

    /// <summary>The purchase is paid for: whatever becomes of this, the player gets what it has brought.</summary>
    private async Task RefreshStoreAsync()
    {
        try { await ServiceManager.Resolve<PlatformService>().Commerce.OnPurchase(store.Symbol, listing.Symbol); }
        catch (Core.Platform.SDK.ErrorCode error) { Log.Warning($"{store.Symbol} was not refreshed: {error}"); }
    }

    private sealed class Failure : ISerializable
    {
        public int ecode;

        public void Serialize(IStreamSerializer s) => s.Serialize("ecode", ref ecode);
    }
}
