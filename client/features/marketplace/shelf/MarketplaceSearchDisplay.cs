using Core.Coroutines;
using Core.Service;
using Game.Archetype;
using Game.Zarod;
using VirtualList;

namespace Game.Marketplace;

/// <summary>
/// The shelf with all that is traded, and what the market knows of each thing. Whoever asks for one thing alone finds the answer here, too.
/// </summary>
public sealed partial class MarketplaceSearchDisplay : Component, IListSource
{
    private const float RefreshPause = 10;
    private const string RefreshRoutine = "marketplace_refresh";

    // Both in the order of their names.
    private readonly List<IZarodInventoryArchetype> _marketplaceItems = [];
    private readonly Dictionary<IZarodInventoryArchetype, GridListInfo> _gridInfoList = [];

    private VirtualGridList _itemList = null!;
    private Text _nothingAvailableTxt = null!;
    private IZarodInventoryArchetype? _selectedItem;
    private bool _isRefreshThrottled;

    /// <summary>Hears of what is chosen, and whether its numbers are new enough.</summary>
    public Action<IZarodInventoryArchetype?, bool>? _onGridItemSelection { get; set; }

    public bool NeedsItemsPopulation => _marketplaceItems.Count == 0;

    public int Count => Shown.Count;

    private List<IZarodInventoryArchetype> Shown => _activeSearch ? _searchedItems : _filteredItems;

    /// <summary>What nobody has named a price for has none.</summary>
    public GridListInfo GetGridListInfo(IZarodInventoryArchetype? item) => item is null ? default : _gridInfoList.GetValueOrDefault(item);

    /// <summary>The cheapest keystone that the player doesn't have and can pay; null when there is none.</summary>
    public IZarodInventoryArchetype? FindFirstPurchase() => _gridInfoList.Values
        .Where(static info => info is { numSellOrders: > 0, archetype: KeystoneArchetype } && info.lowestSellPrice <= MarketplaceWords.Balance && !info.archetype.IsOwned())
        .OrderBy(static info => info.lowestSellPrice).FirstOrDefault().archetype;

    /// <summary>Takes all that is traded out of a reply.</summary>
    public async Task PullManifest(NetMsg.Response reply)
    {
        var manifest = MarketplaceMessages.ConvertToManifest<MarketplaceMessages.ArchetypeEnrichedManifestResponse>(reply);
        await ArchetypeCache.Get.WaitForCompleteAsync();
        SetItems([.. manifest.KeystoneArchetypes ?? [], .. manifest.KeystoneCrateArchetypes ?? []]);
        // What is in the crates can be searched for.
        foreach (var crate in manifest.KeystoneCrateArchetypes ?? []) crate.FetchArchetypes();
    }

    /// <summary>Asks for the state of the whole market. False when that failed, which the player has been told then.</summary>
    public async Task<bool> PullAggregateGridInfoList()
    {
        var reply = await MarketplaceMessages.AggregateOrderDetails().SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return false;
        var market = reply.ConvertTo<MarketplaceMessages.AggregateDetailsEphemeralResponse>(MarketplaceMessages.Root).Aggregation;
        _gridInfoList.Clear();
        foreach (var item in _marketplaceItems)
            if (market.TryGetValue($"{item.Id}", out var details)) _gridInfoList[item] = new(item, details, details.Wishlisted);
        PopulateFilteredList();
        return true;
    }

    /// <summary>Asks for the state of one thing. What the player has marked stays as it is here.</summary>
    public async Task RefreshBuyAndSellOrdersOfAnyItem(IZarodInventoryArchetype item)
    {
        var reply = await MarketplaceMessages.AggregateForArchetype().Param("archetype", item.Symbol()).SendAsync(lockUI: false);
        if (IsDestroyed || ErrorPanel.TryHandleError(reply, isShown: _gridInfoList.ContainsKey(item))) return;
        var details = reply.ConvertTo<MarketplaceMessages.AggregateForArchetypeEphemeralResponse>(MarketplaceMessages.Root).Aggregation;
        _gridInfoList[item] = new(item, details, GetGridListInfo(item).isWishlisted);
        PopulateFilteredList();
    }

    /// <summary>Chooses something, or the first thing that is shown.</summary>
    public void SelectItem(IZarodInventoryArchetype? item)
    {
        item ??= Shown.FirstOrDefault();
        Choose(item, skipNetMsg: true);
        if (item is not null && Shown.IndexOf(item) is >= 0 and var index) _itemList.SetSourceAndCenterOn(this, index);
    }

    public void SetItem(SceneObject view, int index)
    {
        var item = Shown[index];
        var info = GetGridListInfo(item);
        var owned = ZarodRoot.Get().Items.FirstOrDefault(held => held.id == item.Id)?.Quantity;
        view.Get<MarketplaceSearchItemPrefab>()!.Set(item, () => Choose(item, skipNetMsg: false), LabelOf(info), owned, info.isWishlisted, isWanted => RefreshItemWishlistStatus(item, isWanted), item == _selectedItem);
    }

    /// <summary>All that is traded, for tests and figures as well.</summary>
    public void SetItems(IEnumerable<IZarodInventoryArchetype> items)
    {
        _marketplaceItems.Clear();
        _marketplaceItems.AddRange(items.OrderBy(item => item.Name(), StringComparer.CurrentCultureIgnoreCase));
        _ranks.Clear();
        foreach (var (rank, item) in _marketplaceItems.Index()) _ranks[item] = rank;
    }

    public void SetInfo(GridListInfo info) => _gridInfoList[info.archetype!] = info;

    private void Choose(IZarodInventoryArchetype? item, bool skipNetMsg)
    {
        _selectedItem = item;
        _itemList.Invalidate();
        _onGridItemSelection?.Invoke(item, skipNetMsg);
    }

    private async void OnRefreshBtn()
    {
        if (_isRefreshThrottled)
        {
            ConfirmationPopupPanel.Build().TTitle("MarketplaceRefreshThrottleHeader").TMessage("MarketplaceRefreshThrottleDesc").UseBigConfirm(true).ConfirmText(LanguageManager.Get("Okay")).Show();
            return;
        }
        _isRefreshThrottled = true;
        ServiceManager.Resolve<CoroutineService>().StartNew(RefreshRoutine, Rest());
        if (await PullAggregateGridInfoList()) Choose(_selectedItem, skipNetMsg: true);
    }

    private System.Collections.IEnumerator Rest()
    {
        yield return Wait.RealSeconds(RefreshPause);
        _isRefreshThrottled = false;
    }

    private async void RefreshItemWishlistStatus(IZarodInventoryArchetype item, bool isWishlisted)
    {
        if (GetGridListInfo(item).isWishlisted == isWishlisted) return;
        var request = isWishlisted ? MarketplaceMessages.AppendWishlist() : MarketplaceMessages.PopWishlist();
        var reply = await request.Param("archetype", item.Symbol()).SendAsync(lockUI: true);
        // Without the server's word the star falls back to what it was.
        if (!ErrorPanel.TryHandleError(reply)) _gridInfoList[item] = GetGridListInfo(item) with { archetype = item, isWishlisted = isWishlisted };
        PopulateFilteredList();
    }

    private void RedrawVirtualList()
    {
        _itemList.SetSource(this);
        _nothingAvailableTxt.Object.SetActive(Count == 0);
        _nothingAvailableTxt.Key = _activeSearch ? "MarketplaceNothingFound" : _currentFilter == FilterType.Owned ? "MarketplaceNothingOwned" : "MarketplaceNothingAvailable";
    }

    /// <summary>What the market knows of one thing. Prices are for one, and 0 where nobody has named any.</summary>
    public readonly record struct GridListInfo(IZarodInventoryArchetype? archetype, int numBuyOrders, int numSellOrders, int highestBuyPrice, int lowestSellPrice,
        int numSoldLastDay, int lastSoldPrice, bool isWishlisted, int countAtLow)
    {
        public GridListInfo(IZarodInventoryArchetype item, AggregateOrderDetails details, bool isWishlisted)
            : this(item, details.BuyCount, details.SellCount, details.High, details.Low, details.SoldLastDay, details.LastPrice, isWishlisted, details.CountAtLow) { }
    }
}
