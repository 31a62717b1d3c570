using Core.Platform.SDK;
using Core.Platform.SDK.Payments;
using Core.Service;
using Game.Hud;

namespace Game.Offers;

/// <remarks>
/// What is offered for a short time, to everybody or to this player alone. The first comes by itself once, and not again with the same words
/// when it is offered anew: it then waits in its row of the home screen.
/// </remarks>
public sealed partial class StoreService : IHudPopupProvider
{
    public const string SpecialOffersStore = "special_offer", AdaptiveOfferStore = "adaptive_offer";

    private readonly SeenToday _specialOffersSeen = new("special_offers_seen", lasts: true);

    /// <summary>Raised when the offers have come, or have changed.</summary>
    public Signal StoreUpdated { get; } = new();

    public PlayerStoreView? SpecialOffers { get; private set; }
    public PlayerStoreView? AdaptiveOffer { get; private set; }

    public int Priority => 1;
    public bool HasPopupToShow => NextOfferToPopup() is not null;

    public static void ForceRefresh() => Commerce.ForceRefresh(SpecialOffersStore);

    public static void RefreshAdaptiveOffer() => Commerce.ForceRefresh(AdaptiveOfferStore);

    /// <summary>Asks for the special offers anew, and gives the error when they can't be had.</summary>
    public static async Task<ErrorCode?> RefreshSpecialOffersAsync()
    {
        try { await Commerce.Refresh(SpecialOffersStore); }
        catch (ErrorCode error) { return error; }
        return null;
    }

    /// <summary>Shows new offers on the way to the home screen, before anything else is told there.</summary>
    public static void ShowOffersAtLogin(Action next)
    {
        if (ServiceManager.ResolveIfExists<StoreService>() is { } stores && ServiceManager.ResolveIfExists<HudPopupQueueService>() is { } queue)
            queue.MakeAndRunPopupChain([stores], next, hudMustBeHighestPanelShown: false, delayInitialization: true);
        else next();
    }

    /// <summary>The first special offer that the player can have and has not seen yet. Nobody is called for what he can't pay: that only hangs there.</summary>
    public PlayerListingView? NextOfferToPopup() => SpecialOffers?.listings.Find(listing => !_specialOffersSeen.Contains(listing.symbol) && IsWithinReach(listing));

    internal static bool IsWithinReach(PlayerListingView listing) => listing.active && (listing.offer.coupons > 0 || Account.Instance.CanPay(listing.ToInGameCost()));

    public IPanelFuture? TryToOpenPopup() => NextOfferToPopup() is { } next ? OpenSpecialOfferPanel(SpecialOffers!, next) : null;

    /// <summary>Shows the next special offer. When there is none, the action runs at once.</summary>
    public void TryToOpenSpecialOfferPopupWithNextOffer(Action afterOpen)
    {
        if (NextOfferToPopup() is not { } next)
        {
            afterOpen();
            return;
        }
        var opening = OpenSpecialOfferPanel(SpecialOffers!, next, afterOpen);
        opening.Then(static panel => Novelty.BeginUnasked(panel.Object));
        opening.Catch(_ => afterOpen());
    }

    public IPanelFuture OpenSpecialOfferPanel(PlayerStoreView store, PlayerListingView listing, Action? afterOpen = null)
    {
        // All others hang beside it. Whoever goes home from there must not be led back at once.
        store.listings.ForEach(RecordOfferSeen);
        _personalOffer.WasShown |= store == AdaptiveOffer;
        ServiceManager.ResolveIfExists<HudPopupQueueService>()?.ResetCooldown();
        AppsFlyerDelegate.TrackTimePortalOpened(store.symbol);
        return SpecialOfferMultiPanel.OpenStore(store, store.listings.IndexOf(listing), afterOpen);
    }

    public void RecordOfferSeen(PlayerListingView listing) => _specialOffersSeen.Add(listing.symbol);

    public void ResetSeenOffers() => _specialOffersSeen.Clear();
}
