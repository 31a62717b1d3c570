using Core.Platform.SDK.Payments;
using Core.Service;
using Game.Archetype;
using Game.Offers;
using Game.Shop.FeaturedCrew;

namespace Game.Shop;

/// <remarks>What is on sale under the chosen tab.</remarks>
public sealed partial class ShopPanel
{
    // Of these the player can ask who may come.
    private static readonly string[] _crewStores = [CrewStore, VisitorsStore];

    private ShopListSource? _source;

    private static StoreService Stores => ServiceManager.Resolve<StoreService>();

    public void CenterOnListing(string symbol)
    {
        if (_source?.IndexOf(symbol) is >= 0 and var index) stalls.CenterOn(index);
    }

    /// <summary>Something has run out, has come, or was bought.</summary>
    private void ShowChanges()
    {
        if (_selected is not null) ShowStore(_selected, stalls.scrollRect.HorizontalPosition).Forget();
    }

    private async Task ShowStore(ShopTab tab, float position, bool isJustChosen = false)
    {
        var showing = ++_showing;
        if (tab.Store is not { } config || !Stores.ShopStoreViews.TryGetValue(config.DataKey, out var store))
        {
            ErrorPanel.DoStandardError(LanguageManager.Get("Error"), LanguageManager.Get("TimePortalUnavailableError"), UIMgr.Instance.ReturnToHUD);
            return;
        }
        using (UIMgr.Instance.MakeLockScope(stalls, true))
        {
            foreach (var obtain in store.listings.SelectMany(listing => listing.offer.obtain).Where(obtain => obtain.IsDirectGameReward() && !obtain.DoesNotHaveArchetype()))
                ArchetypeCache.Get.FetchBySymbol(obtain.spec);
            await ArchetypeCache.Get.WaitForCompleteAsync();
            if (_crewStores.Contains(store.symbol)) await ServiceManager.Resolve<BundleInsightsProvider>().FetchHasCrewAsync(store.listings);
        }
        // Another tab may have been chosen, or the shop been closed.
        if (showing != _showing || _selected != tab) return;
        List<PlayerListingView> listings = [.. store.listings.Where(PlayerListingViewExtensions.IsPrimaryContent)];
        nothing.Object.SetActive(listings.Count == 0);
        stalls.limit = config.RowLimit;
        stalls.SetSource(_source = new(store, listings));
        stalls.scrollRect.HorizontalPosition = position;
        // What is free should not have to be looked for.
        if (isJustChosen && position == 0) _sought ??= listings.Find(listing => listing.active && listing.offer.coupons > 0)?.symbol;
        if (_sought is not null) CenterOnListing(_sought);
        _sought = null;
    }
}
