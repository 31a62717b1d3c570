using Core.Platform.SDK;
using Core.Platform.SDK.Payments;
using Core.Service;
using Game.Offers;
using Game.Shop;
using PlatformService = Core.Platform.SDK.PlatformService;

namespace Game;

/// <summary>Knows where a crew member can be had, and takes the player there. It asks the server when somebody wants to know, and again once the stores have changed.</summary>
public sealed class CrewSourceService : IDisposable
{
    private static readonly UIMgr.LayerNames[] _layersToCloseOnNavigation =
        [UIMgr.LayerNames.Panel, UIMgr.LayerNames.Fullscreen, UIMgr.LayerNames.Store, UIMgr.LayerNames.PopupInner];

    /// <summary>Those that the server names, but for any that the game doesn't know.</summary>
    private readonly string[] _sourceStores = [.. CrewCrafting.CrewCraftingRoot.Get().env.CrewSourceStores.Where(static store => GamePlaces.OfSource(store) is not null)];

    private readonly Dictionary<string, PlayerStoreView> _stores = [];
    private PlatformSubscription<PlayerStoreView>[] _subscriptions = [];
    private CrewMessages.CrewSourceResponse? _crewSources;
    private Task? _request;
    private bool _isStale = true;

    public bool IsInitialized => _crewSources is not null;

    /// <summary>What is on sale now and brings, by the symbols of rewards. Not all of them are crew members.</summary>
    public IEnumerable<(string Reward, string Store, string Listing)> CommerceSources =>
        from store in _stores.Values
        from listing in store.listings
        where listing.active
        from obtain in BroughtBy(listing)
        where obtain.IsDirectGameReward()
        from reward in _crewSources?.crewByPull.GetValueOrDefault(obtain.spec)?.crewList ?? (obtain.DoesNotHaveArchetype() ? [] : [obtain.spec])
        select (reward, store.symbol, listing.symbol);

    public IEnumerable<CrewMessages.NamedCrewList> FeatureExclusiveSources => _crewSources?.featureExclusiveCrew ?? [];

    /// <summary>The service, once it knows what it can. A server that is slow or refuses keeps nobody waiting for longer than the timeout.</summary>
    public static async Task<CrewSourceService> InitializeAsync(double timeout)
    {
        var service = LazyInstall();
        if (service._request is null or { IsCompleted: true } && service._isStale) service._request = service.Collect();
        await Task.WhenAny(service._request!, Loop.DelayUnscaled(timeout));
        if (!service.IsInitialized) Log.Error($"CrewSourceService: Timed out after {timeout} seconds.");
        return service;
    }

    public static CrewSourceService LazyInstall()
    {
        if (ServiceManager.ResolveIfExists<CrewSourceService>() is { } known) return known;
        var service = new CrewSourceService();
        ServiceManager.ProvideWithDefaultContainer(service);
        return service;
    }

    public void Dispose()
    {
        foreach (var subscription in _subscriptions) subscription.Unsubscribe();
    }

    /// <summary>First where it is sold, then whether it can be made of keystones, and the features that alone give it.</summary>
    public List<CrewSource> SourcesForCrew(ICrew crew) => [.. MerchandisingSources(crew), .. CraftingSource(crew) is { } crafting ? [crafting] : Array.Empty<CrewSource>(), .. FeatureSources(crew)];

    /// <summary>Events whose best win the crew member, and what is on sale now and brings them, or may.</summary>
    public List<CrewSource> MerchandisingSources(ICrew crew) =>
    [
        .. from known in Account.Instance.CanParticipateInEvents() ? Character.Get.Events : []
           where !known.HasEnded && known.featured_crew?.Any(featured => featured.symbol == crew.Symbol) == true
           orderby known.IsRunning descending
           select new CrewSource(CrewSource.EventStore, known.symbol),
        .. from store in _stores.Values
           from listing in store.listings
           where listing.active && BroughtBy(listing).Any(obtain => obtain.IsDirectGameReward()
               && (obtain.spec == crew.Symbol || _crewSources?.crewByPull.GetValueOrDefault(obtain.spec)?.crewList?.Contains(crew.Symbol) == true))
           select new CrewSource(store.symbol, listing.symbol),
    ];

    public CrewSource? CraftingSource(ICrew crew) => _crewSources?.crewCraftingPool.Contains(crew.ArchetypeId) == true ? new("crafting") : null;

    public List<CrewSource> FeatureSources(ICrew crew)
    {
        var sources = new List<CrewSource>();
        foreach (var (feature, symbols) in FeatureExclusiveSources)
            if (symbols.Contains(crew.Symbol)) sources.Add(new(feature));
        return sources;
    }

    public static void GoToSource(CrewSource source)
    {
        foreach (var layer in _layersToCloseOnNavigation) UIMgr.Instance.CloseLayer(layer);
        source.Place.OpenSource(source.Listing);
    }

    /// <summary>What a listing brings, also with the coupons for other listings in it.</summary>
    private IEnumerable<Obtain> BroughtBy(PlayerListingView listing)
    {
        List<PlayerListingView> listings = [listing];
        // It grows on the way, and coupons may lead back.
        for (var i = 0; i < listings.Count; i++)
        {
            foreach (var obtain in listings[i].offer.obtain)
            {
                yield return obtain;
                if (!obtain.IsCouponForListing()) continue;
                var other = _stores.Values.SelectMany(static store => store.listings).FirstOrDefault(other => other.symbol == obtain.spec);
                if (other is not null && !listings.Contains(other)) listings.Add(other);
            }
        }
    }

    private async Task Collect()
    {
        await FollowStores();
        _isStale = false;
        var pulls = _stores.Values.SelectMany(store => store.listings).SelectMany(listing => listing.offer.obtain).Where(PlayerListingViewExtensions.IsLootPull).Select(obtain => obtain.spec).Distinct();
        var reply = await CrewMessages.Sources([.. pulls]).SendAsync(lockUI: false);
        if (reply.IsError)
        {
            _isStale = true;
            return;
        }
        var sources = new CrewMessages.CrewSourceResponse();
        reply.DeserializeInto(sources);
        _crewSources = sources;
    }

    /// <summary>Without the backend platform nothing is known of the stores.</summary>
    private async Task FollowStores()
    {
        if (_subscriptions.Length > 0 || ServiceManager.ResolveIfExists<PlatformService>()?.Commerce is not { } commerce) return;
        _subscriptions = [.. _sourceStores.Select(symbol => commerce.Subscribe(symbol, store => (_stores[symbol], _isStale) = (store, true)))];
        if (_stores.Count < _sourceStores.Length) await commerce.NextRefreshAsync();
    }
}
