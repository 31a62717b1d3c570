/*
 * Runs the shop from opening to leaving. OpenAsync fetches the stores, enters the panel and
 * selects a tab; the tab's toggle then leads to OnTabChanged, which has ShowStore fill the stalls.
 * OnEnter gives the tabs their stores and follows changes, and OnExit remembers the chosen store
 * and turns the tabs off. _selected, _sought and _showing carry the state between these steps,
 * some of which wait for the server.
 */
using Core.Platform.SDK.Payments;
using Core.Service;
using CorvaneEngine;
using Game.Offers;

namespace Game.Shop;

/// <summary>The shop: an arcade of stalls, a tab for each of its stores.</summary>
public sealed partial class ShopPanel : UIPanel
{
    public const string CrewStore = "crew", VisitorsStore = "event_crew", CurrencyStore = "currency", HonorStore = "honor", ConsumablesStore = "consumables";

    private Text _header = null!;
    private Text nothing = null!;
    private ToggleGroup _toggleGroup = null!;
    /// <summary>
    /// Must hold at least one tab, because Select falls back to the first.
    /// </summary>
    private List<ShopTab> _tabs = [];
    private WebStoreTab _webStoreTab = null!;
    private VirtualList.VirtualDynamicGridList stalls = null!;
    private FeaturedCrewListPopup _featuredCrewPopup = null!;
    private LegendaryBeholdProgressBar legendaryBeholdProgressBar = null!;
    /// <summary>
    /// The store that was open when the shop was last left. Null until then, which leads to the
    /// first tab.
    /// </summary>
    private string? savedState;
    /// <summary>
    /// Null while no tab is on, so changes in the stores are then not drawn.
    /// </summary>
    private ShopTab? _selected;
    /// <summary>
    /// The symbol of a listing to bring into sight. ShowStore uses it once the stalls are filled,
    /// and then clears it.
    /// </summary>
    private string? _sought;
    /// <summary>
    /// Numbers the calls of ShowStore. If call 5 starts while call 4 still waits, call 4 finds
    /// another number afterwards and leaves the stalls alone.
    /// </summary>
    private int _showing;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <summary>Whether the player can choose a legend. Then nothing on sale is in amber.</summary>
    public static bool OffersLegend => UIMgr.Instance.FindPanel<ShopPanel>()?.legendaryBeholdProgressBar.IsFull == true;

    /// <summary>Opens the shop in place of whatever the player is about. If it can't be reached, he stays, and is told why.</summary>
    /// <param name="continuation"><inheritdoc cref="UIPanel.OpenBefore" path="/param[@name='back']"/></param>
    /// <param name="store">The symbol of a store; without one the shop is as it was left.</param>
    /// <param name="listing">What the player is after, which is brought into sight.</param>
    public static async Task<ShopPanel?> OpenAsync(Action? continuation = null, string? store = null, string? listing = null)
    {
        // When the player is in the shop already, the stores are not fetched again.
        if (UIMgr.Instance.FindPanel<ShopPanel>() is { isEntered: true } open)
        {
            open.Visit();
            open.Select(store);
            return open;
        }
        using var scope = UIMgr.Instance.MakeLockScope(typeof(ShopPanel), true);
        if (ErrorPanel.TryHandleError(await ServiceManager.Resolve<StoreService>().FetchShopStoresAsync())) return null;
        var panel = await UIMgr.Instance.EnsurePanelAsync<ShopPanel>();
        // Set before Select, because that starts ShowStore, which reads it. A listing sought here
        // also takes precedence over the free one that ShowStore would pick.
        panel._sought = listing;
        panel.Visit();
        panel.LeadBack(continuation);
        // Comes after the visit, since a tab is found by the store that OnEnter has given it.
        panel.Select(store ?? panel.savedState);
        return panel;
    }

    public override void OpenSample()
    {
        if (ServiceManager.Exists<StoreService>()) OpenAsync().Forget();
        else Open();
    }

    public override Action Resumer()
    {
        // Read now and not when the action runs, because leaving the shop clears _selected.
        var store = _selected?.Store?.Symbol;
        return () => OpenAsync(store: store).Forget();
    }

    public void ShowFeaturedCrewPopup(ICrew[]? crew)
    {
        if (crew is not null) _featuredCrewPopup.Open(crew);
    }

    /// <summary>Shows what a purchase has brought. From there the player comes back into the shop.</summary>
    /// <param name="bought">What the player may want again.</param>
    public void ShowResultsAfterPurchase(PlayerStoreView store, Rewards.EphemeralResponse rewards, StoreQualifiedListing? bought = null)
    {
        Close();
        bought?.ConsumePurchaseLocally();
        // Rewards without loot open the panel with an empty list.
        PurchaseResultsPanel.OpenAsync(rewards.rewards?.loot ?? [], null, repurchaseListing: bought).Forget();
    }

    protected override void OnEnter()
    {
        // Tabs and stores are matched by position. With five tabs and four stores the fifth gets
        // null and hides; a store beyond the last tab isn't shown.
        foreach (var (i, tab) in _tabs.Index()) tab.Set(Account.Instance.shopConfig.Stores.ElementAtOrDefault(i));
        _webStoreTab.Set(Account.Instance.shopConfig.WebStore);
        legendaryBeholdProgressBar.Object.SetActive(Account.Instance.environment.legendaryBeholdTrackerEnabled);
        Follow(UpdateBadges, Account.Instance.entitlements.OnEntitlementsUpdated, Character.Get.dailyFreePull.OnChanged, Records<PlayerStoreView>.Changed);
        Follow(ShowChanges, Records<PlayerStoreView>.Changed);
    }

    protected override void OnExit()
    {
        // Has to come before the tabs are turned off, as that sets _selected to null.
        savedState = _selected?.Store?.Symbol;
        _featuredCrewPopup.Close();
        // The group would otherwise insist on one tab being on. Select forbids it again when the
        // shop is next opened.
        _toggleGroup.AllowsNone = true;
        foreach (var tab in _tabs) tab.Toggle.IsOn = false;
        ServiceManager.ResolveIfExists<StoreService>()?.UnsubscribeShopStores();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Added once, when the panel is created, and not at each visit, which would make every
        // change count several times.
        foreach (var tab in _tabs) tab.Toggle.OnChanged.Add(isOn => OnTabChanged(tab, isOn));
    }

    private void Select(string? store)
    {
        // Null and a symbol that no tab has both lead to the first tab.
        var tab = _tabs.Find(tab => tab.Store is not null && tab.Store.Symbol == store) ?? _tabs[0];
        tab.Toggle.IsOn = true;
        // Only after a tab is on, so that the group is never without one while it has to have one.
        _toggleGroup.AllowsNone = false;
    }

    private void OnTabChanged(ShopTab tab, bool isOn)
    {
        if (tab.Store is not { } store) return;
        if (!isOn)
        {
            // Read while the stalls still have their source, and given back to ShowStore when the
            // tab is chosen again.
            tab.ScrollPosition = stalls.scrollRect.HorizontalPosition;
            stalls.RemoveSource();
            _selected = null;
            return;
        }
        _selected = tab;
        _header.Value = store.TabHeader;
        AppsFlyerDelegate.TrackTimePortalOpened(store.Symbol);
        if (store.Symbol == HonorStore) TutorialStateMachineManager.Instance.FireEvent("enter_honor_hall");
        ShowStore(tab, tab.ScrollPosition, isJustChosen: true).Forget();
    }

    /// <summary>
    /// The visitors' tab shows 1 while the daily pull is available, the consumables tab counts
    /// matching entitlements, and the rest add up the coupons of active listings. Active listings
    /// with 2 and 1 coupons and a closed one with 5 give 3. A store that hasn't been fetched gives
    /// 0.
    /// </summary>
    private void UpdateBadges()
    {
        foreach (var tab in _tabs)
        {
            tab.SetCount(tab.Store?.Symbol switch
            {
                VisitorsStore => Character.Get.dailyFreePull.Available ? 1 : 0,
                ConsumablesStore => Account.Instance.entitlements.GetGranted().Count(right => right.Contains("gift_direct_game_item") && right.Contains("_consumables_")),
                _ => tab.Store is { } store && ServiceManager.ResolveIfExists<StoreService>()?.ShopStoreViews.GetValueOrDefault(store.DataKey) is { } view
                    ? view.listings.Sum(static listing => listing.active ? listing.offer.coupons : 0) : 0,
            });
        }
    }
}
