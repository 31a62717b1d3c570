/*
 * Shows the offers of one store in a panel, keeps them in step with the store service, and takes a
 * purchase through to its results. OpenStore gives the panel its store before opening it, and
 * OnEnter then follows the service's updates. _store is the view on display, and OnExit clears it.
 * A purchase runs from OnPurchase through PurchaseFlow to ShowWhatItBrought, which closes the
 * panel.
 */
using Core.Platform.SDK.Payments;
using Core.Service;
using Game.Hud;
using Game.Shop;

namespace Game.Offers;

/// <summary>A peddler at the airlock, who has for a while what is offered to everybody, or to this captain alone.</summary>
public sealed class SpecialOfferMultiPanel : UIPanel
{
    private SpecialOfferStoreDisplay _specialOfferStoreDisplay = null!;
    private PlayerStoreView? _store;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Store;

    private static StoreService? Stores => ServiceManager.ResolveIfExists<StoreService>();

    public static IPanelFuture OpenStore(PlayerStoreView store, int index, Action? afterOpen = null) => UIMgr.Instance.EnsurePanel<SpecialOfferMultiPanel>(panel =>
    {
        // OnExit sets _store to null, so an open panel has to be closed before Set, or the new
        // store would be lost.
        if (panel.isEntered) panel.Close();
        panel.Set(store, index);
        panel.Open();
        afterOpen?.Invoke();
    });

    public override void OpenSample()
    {
        if (Stores?.SpecialOffers is { } offers) OpenStore(offers, Math.Max(0, offers.listings.FindIndex(listing => listing.active)));
        else Open();
    }

    public override Action Resumer()
    {
        // Both are read now and not in the returned action, because _store is null once the panel
        // has been left.
        var (store, index) = (_store, _store is null ? 0 : _specialOfferStoreDisplay.IndexIn(_store));
        return () =>
        {
            if (store is not null) OpenStore(store, index);
        };
    }

    public void Set(PlayerStoreView store, int index)
    {
        _store = store;
        _specialOfferStoreDisplay.Set(store, OnPurchase, index);
    }

    protected override void OnEnter()
    {
        _specialOfferStoreDisplay.Greet();
        if (Stores is { } stores) Follow(ShowChanges, stores.StoreUpdated);
    }

    protected override void OnExit()
    {
        if (_store is not null) Stores?.ClearDropRateInfo(_store);
        _store = null;
    }

    /// <summary>Something has run out meanwhile, or has come.</summary>
    private void ShowChanges()
    {
        if (_store is null || Stores is not { } stores) return;
        var now = _store.symbol == StoreService.AdaptiveOfferStore ? stores.AdaptiveOffer : stores.SpecialOffers;
        // The offer is sought by symbol, as its place may differ in the new view; if it is gone,
        // IndexIn gives 0. A store that is neither of the two is compared with SpecialOffers,
        // fails on the symbol, and stays as it was.
        if (now is not null && now != _store && now.symbol == _store.symbol) Set(now, _specialOfferStoreDisplay.IndexIn(now));
    }

    private void OnPurchase(PlayerStoreView store, PlayerListingView listing)
    {
        // Settled before the player is asked, so an update that comes during the question doesn't
        // change how this purchase is paid for.
        var isFree = listing.offer.coupons > 0;
        listing.AskToBuy().OnCompletion(() => new PurchaseFlow(store, listing, ShowWhatItBrought, isFree).ExecuteAsync().Forget()).Show();
    }

    /// <summary>Whoever has bought something is offered nothing more, and comes back to where the peddler has called.</summary>
    private void ShowWhatItBrought(Rewards.EphemeralResponse brought)
    {
        Account.Instance.SetRatePromptFlagIfEligible();
        ServiceManager.ResolveIfExists<HudPopupQueueService>()?.AbortPopupChain();
        Close();
        PurchaseResultsPanel.OpenAsync(brought.rewards?.loot ?? [], static () => { }).Forget();
    }
}
