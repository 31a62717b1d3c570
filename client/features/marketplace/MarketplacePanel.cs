using Game.Archetype;
using Game.CrewCrafting;
using Game.Extensions;
using Game.Zarod;

namespace Game.Marketplace;

/// <summary>
/// The market between captains: a trading hall with one thing on the scale, and the captain's own stall behind the second tab.
/// </summary>
public sealed partial class MarketplacePanel : UIPanel
{
    private const string Lesson = "first_trade";

    private Toggle _marketplaceTab = null!;
    private Toggle _myOrdersTab = null!;
    private NotificationIcon _playerTabPip = null!;
    private SceneObject _marketplaceGrp = null!;
    private SceneObject hall = null!;
    private SceneObject scaleGrp = null!;
    private SceneObject infoGrp = null!;
    private MarketplaceSearchDisplay _searchDisplay = null!;
    private MarketplacePlayerOrdersDisplay _ordersDisplay = null!;

    private IZarodInventoryArchetype? _selectedZarodItem;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <summary>Opens it once the server has said what is traded, and at which prices.</summary>
    /// <param name="back"><inheritdoc cref="UIPanel.OpenBefore" path="/param[@name='back']"/></param>
    /// <param name="navToSellOrder">Begins an offer of the item at once.</param>
    /// <param name="navToBuyOrder">Begins an order for the item at once.</param>
    /// <param name="populateWithItem">What lies on the scale. Without one it is the first thing on the shelf.</param>
    /// <param name="filter">What the player has come for; otherwise the shelf is as on each visit.</param>
    public static async Task OpenWith(Action? back = null, bool navToSellOrder = false, bool navToBuyOrder = false, IZarodInventoryArchetype? populateWithItem = null,
        MarketplaceSearchDisplay.FilterType? filter = null)
    {
        UIMgr.Instance.LoadPanel(typeof(MarketplacePanel));
        var request = MarketplaceMessages.Manifest();
        using (UIMgr.Instance.MakeLockScope(request, true))
        {
            var reply = await request.SendAsync(lockUI: false);
            var panel = await UIMgr.Instance.EnsurePanelAsync<MarketplacePanel>();
            if (panel.isEntered) panel.Close();
            if (!ErrorPanel.TryHandleError(reply) && panel._searchDisplay.NeedsItemsPopulation) await panel._searchDisplay.PullManifest(reply);
            TutorialStateMachineManager.Instance.FireEvent("marketplace_123");
            await panel._searchDisplay.PullAggregateGridInfoList();
            panel.OpenBefore(back);
            // Whoever is shown around buys something, and not what he has.
            if (populateWithItem is null && !TutorialStateMachineManager.IsTutorialCompleted(Lesson)) populateWithItem = panel._searchDisplay.FindFirstPurchase();
            // What the player doesn't have lies on no other shelf.
            if (filter is null && populateWithItem is not null && !populateWithItem.IsOwned()) filter = MarketplaceSearchDisplay.FilterType.None;
            if (filter is { } chosen) panel._searchDisplay.SetFilter(chosen);
            panel._searchDisplay.SelectItem(populateWithItem);
            if (populateWithItem is null) return;
            if (navToBuyOrder) panel.TriggerBuyOrderPopup(panel.Selected.lowestSellPrice, 0);
            else if (navToSellOrder) panel.TriggerSellOrderPopup(0);
        }
    }

    public override void OpenSample() => OpenWith().Forget();

    public override Action Resumer()
    {
        var (item, isAtStall) = (_selectedZarodItem, _ordersDisplay.Object.ActiveSelf);
        return async () =>
        {
            await OpenWith(populateWithItem: item);
            if (isAtStall && isEntered) ShowOrdersGrp(true);
        };
    }

    public override void OnEscapePressed() => OnClose();

    protected override void OnCreated()
    {
        base.OnCreated();
        _searchDisplay._onGridItemSelection = SetSelectedItem;
    }

    protected override void OnEnter()
    {
        ShowOrdersGrp(false);
        CloseInternalInfoGrp();
        HideInfo();
        _searchDisplay.SetToDefaultFilter();
        Follow(_searchDisplay.PopulateFilteredList, Records<Zarod.Item>.Changed);
        Follow(ShowWhatIsOwned, Records<Zarod.Item>.Changed);
        Follow(UpdateClaimablesPip, Character.Get.OnMarketplaceClaimablesChanged);
    }

    protected override void OnExit()
    {
        ShowOrdersGrp(false);
        _ordersDisplay.ResetOnExit();
        _selectedZarodItem = null;
    }

    private void OnClose()
    {
        if (infoGrp.ActiveSelf) HideInfo();
        else if (_ordersDisplay.Object.ActiveSelf && _ordersDisplay.HidePopup()) return;
        else if (_marketItemInfoGrp.ActiveSelf && _marketplaceGrp.ActiveSelf) CloseInternalInfoGrp();
        else Return();
    }

    private void ShowMarketplace(bool isOn)
    {
        if (isOn) ShowOrdersGrp(false);
    }

    private void ShowMyOrders(bool isOn)
    {
        if (isOn) ShowOrdersGrp(true);
    }

    /// <summary>The captain's own stall, or the hall.</summary>
    private void ShowOrdersGrp(bool isShown)
    {
        (isShown ? _myOrdersTab : _marketplaceTab).SetQuietly(true);
        _marketplaceGrp.SetActive(!isShown);
        hall.SetActive(!isShown);
        scaleGrp.SetActive(!isShown);
        _ordersDisplay.Object.SetActive(isShown);
    }

    private void NavToOrder(OrderType type)
    {
        ShowOrdersGrp(true);
        _ordersDisplay.OpenToOrder(type);
    }

    private void UpdateClaimablesPip() => _playerTabPip.SetCount(Character.Get.totalMarketplaceClaimables);

    private void ShowInfo() => infoGrp.SetActive(true);

    private void HideInfo() => infoGrp.SetActive(false);
}
