using Core.GameServer.Net;
using Core.Platform.SDK;
using Core.Platform.SDK.Payments;
using Core.Service;
using Game.Hud;
using PlatformService = Core.Platform.SDK.PlatformService;

namespace Game.Offers;

/// <summary>Follows the special offers for as long as the player plays, and the stores of the shop while it is open.</summary>
public sealed partial class StoreService : IDisposable
{
    private readonly Dictionary<string, Dictionary<string, string>> _dropRateInfo = [];
    private readonly PlatformSubscription<PlayerStoreView>[] _offerSubscriptions;
    private readonly Dictionary<string, PlayerStoreView> _shopStoreViews = [];
    private readonly PersonalOfferPopup _personalOffer;
    private PlatformSubscription<PlayerStoreView>[] _shopStoreSubscriptions = [];

    public StoreService()
    {
        _personalOffer = new(this);
        _offerSubscriptions = [Follow(SpecialOffersStore, store => SpecialOffers = store), Follow(AdaptiveOfferStore, store => AdaptiveOffer = store)];
        if (ServiceManager.ResolveIfExists<HudPopupQueueService>() is { } queue)
        {
            queue.AddProvider(this);
            queue.AddProvider(_personalOffer);
        }

        PlatformSubscription<PlayerStoreView> Follow(string symbol, Action<PlayerStoreView> keep) => Commerce.Subscribe(symbol, store =>
        {
            keep(store);
            StoreUpdated.Raise();
        });
    }

    /// <summary>The open shop's stores, by their symbols.</summary>
    public IReadOnlyDictionary<string, PlayerStoreView> ShopStoreViews => _shopStoreViews;

    /// <summary>The prize wheel, once it has been fetched.</summary>
    public ZarvoWheel? ZarvoWheel { get; private set; }

    private static Core.Platform.SDK.Commerce.CommerceService Commerce => ServiceManager.Resolve<PlatformService>().Commerce;

    public void Dispose()
    {
        UnsubscribeShopStores();
        if (ServiceManager.ResolveIfExists<HudPopupQueueService>() is { } queue)
        {
            queue.RemoveProvider(this);
            queue.RemoveProvider(_personalOffer);
        }
        foreach (var subscription in _offerSubscriptions) subscription.Unsubscribe();
    }

    /// <summary>Gives the chances in what a listing brings; null when there are none, or the server doesn't tell them.</summary>
    public async Task<string?> DropRateInfoAsync(PlayerStoreView store, PlayerListingView listing)
    {
        if (!_dropRateInfo.TryGetValue(store.symbol, out var rates))
        {
            var reply = await CommerceMessages.GetStoreDropRates(store.symbol).SendAsync(lockUI: true);
            if (ErrorPanel.TryHandleError(reply)) return null;
            _dropRateInfo[store.symbol] = rates = Ephemeral.DeserializeResponse<DropRateResponse>(reply).dropRateInfo ?? [];
        }
        return rates.GetValueOrDefault(listing.symbol);
    }

    public void ClearDropRateInfo(PlayerStoreView store) => _dropRateInfo.Remove(store.symbol);

    /// <summary>Begins to follow the shop's stores. Gives the error if they can't be had, and then follows none.</summary>
    public async Task<ErrorCode?> FetchShopStoresAsync()
    {
        UnsubscribeShopStores();
        _shopStoreSubscriptions = [.. Account.Instance.shopConfig.Stores.Select(store => Commerce.Subscribe(store.DataKey, OnShopStoreUpdated))];
        var error = await Commerce.NextRefreshAsync();
        if (error is not null) UnsubscribeShopStores();
        return error;
    }

    /// <summary>One thing on sale, for a screen that only leads to it; null when there is none, or the store can't be had.</summary>
    public async Task<PlayerListingView?> FetchListingAsync(string store, string listing)
    {
        PlayerStoreView? found = null;
        var subscription = Commerce.Subscribe(store, view => found = view);
        if (found is null) await Commerce.NextRefreshAsync();
        subscription.Unsubscribe();
        return found?.listings.Find(each => each.symbol == listing);
    }

    public void UnsubscribeShopStores()
    {
        foreach (var store in _shopStoreViews.Values) ClearDropRateInfo(store);
        foreach (var subscription in _shopStoreSubscriptions) subscription.Unsubscribe();
        _shopStoreSubscriptions = [];
        _shopStoreViews.Clear();
        ZarvoWheel = null;
    }

    /// <summary>Makes the prize wheel ready. One whose time is over counts as none.</summary>
    public async Task FetchZarvoWheelAsync()
    {
        if (ZarvoWheel is { secondsToReset.IsIncomplete: true }) return;
        await ZarvoMessages.View(refresh: false).SendAsync(lockUI: false);
        ZarvoWheel = Character.Get.zarvo;
    }

    private void OnShopStoreUpdated(PlayerStoreView store)
    {
        _shopStoreViews[store.symbol] = store;
        EventBuffer.TryNotify(typeof(PlayerStoreView));
    }

    private sealed class DropRateResponse : ISerializable
    {
        public Dictionary<string, string>? dropRateInfo;

        public void Serialize(IStreamSerializer s) => s.SerializeDictionary("drop_rates", ref dropRateInfo);
    }
}
