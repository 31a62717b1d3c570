using Game.Zarod;
using VirtualList;

namespace Game.Marketplace;

/// <summary>All that others offer and want of one thing, by price, the best first. A press on a price makes an order of it.</summary>
public sealed class MarketplaceOrdersListDisplay : Component, IListSource
{
    private readonly List<List<MarketplaceOrder>> _sellOrders = [];
    private readonly List<List<MarketplaceOrder>> _buyOrders = [];

    private Text _noOrdersTxt = null!;
    private Toggle _buyOrdersTab = null!;
    private Toggle _sellOrdersTab = null!;
    private VirtualVerticalList _orderList = null!;

    private IZarodInventoryArchetype? _marketItem;
    private bool _showBuyOrders;
    private bool _isKnown;
    private int _picked = -1;
    private Action<int>? _triggerSellOrderPopup;
    private Action<int, int>? _triggerBuyOrderPopup;

    public int Count => Groups.Count;

    private List<List<MarketplaceOrder>> Groups => _showBuyOrders ? _buyOrders : _sellOrders;

    /// <param name="sell">Takes the price that was picked, or 0 for the best.</param>
    /// <param name="buy">Takes the lowest price of all as well, before that.</param>
    public void SetupPopupTriggers(Action<int> sell, Action<int, int> buy) => (_triggerSellOrderPopup, _triggerBuyOrderPopup) = (sell, buy);

    /// <summary>Shows the orders once they have come, unless something else is looked at by then.</summary>
    public async void SetMarketItem(IZarodInventoryArchetype item)
    {
        if (item != _marketItem)
        {
            (_marketItem, _picked, _isKnown) = (item, -1, false);
            _sellOrders.Clear();
            _buyOrders.Clear();
            ToggleBuyTabGrp(false);
            _noOrdersTxt.Object.SetActive(false);
        }
        if (await PullOrders(item)) RedrawVirtualList();
    }

    public void SetItem(SceneObject view, int index)
    {
        var group = Groups[index];
        view.Get<MarketplaceOrderGroupPrefab>()!.Set(_marketItem!, group, _showBuyOrders, index == _picked, () => Pick(index));
    }

    /// <summary>Says whether the item is still looked at when its orders come.</summary>
    private async Task<bool> PullOrders(IZarodInventoryArchetype item)
    {
        var sides = await Task.WhenAll(Locate(MarketplaceMessages.LocateSaleListings(), item), Locate(MarketplaceMessages.LocateBuyOrders(), item));
        if (item != _marketItem || !IsRunning) return false;
        if (sides[0] is { } sales) Fill(_sellOrders, sales.OrderBy(group => group.Key));
        if (sides[1] is { } wishes) Fill(_buyOrders, wishes.OrderByDescending(group => group.Key));
        _isKnown = true;
        return true;
    }

    private async Task<ILookup<int, MarketplaceOrder>?> Locate(NetMsg.Builder request, IZarodInventoryArchetype item)
    {
        var reply = await request.Param("archetype", item.Symbol()).SendAsync(lockUI: false);
        return ErrorPanel.TryHandleError(reply, _isKnown) ? null : reply.ConvertTo<MarketplaceMessages.LocateOrdersEphemeralResponse>(MarketplaceMessages.Located).OrdersLocated.ToLookup(order => order.price);
    }

    private static void Fill(List<List<MarketplaceOrder>> groups, IEnumerable<IGrouping<int, MarketplaceOrder>> orders)
    {
        groups.Clear();
        groups.AddRange(orders.Select(group => group.ToList()));
    }

    // The best price of all goes by itself, whatever becomes of it meanwhile.
    private void Pick(int index)
    {
        _picked = index;
        _orderList.Invalidate();
        var price = index == 0 ? 0 : Groups[index][0].price;
        if (_showBuyOrders) _triggerSellOrderPopup?.Invoke(price);
        else _triggerBuyOrderPopup?.Invoke(_sellOrders[0][0].price, price);
    }

    private void ShowSellOrders(bool isOn)
    {
        if (isOn) ToggleBuyTabGrp(false);
    }

    private void ShowBuyOrders(bool isOn)
    {
        if (isOn) ToggleBuyTabGrp(true);
    }

    private void ToggleBuyTabGrp(bool showBuyOrders)
    {
        if (_showBuyOrders != showBuyOrders) _picked = -1;
        _showBuyOrders = showBuyOrders;
        (showBuyOrders ? _buyOrdersTab : _sellOrdersTab).SetQuietly(true);
        RedrawVirtualList();
    }

    private void RedrawVirtualList()
    {
        _orderList.SetSource(this);
        _noOrdersTxt.Object.SetActive(Count == 0);
        _noOrdersTxt.SetTextLocalized("MarketplaceNoOrders", new TextKey(_showBuyOrders ? "MarketplaceBuyOrders" : "MarketplaceSellOrders"));
    }
}
