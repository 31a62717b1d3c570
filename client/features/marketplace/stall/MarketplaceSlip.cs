using Game.Zarod;

namespace Game.Marketplace;

/// <summary>A note on the cash box: what one order has brought. A press collects it.</summary>
public sealed class MarketplaceSlip : Component
{
    private MarketplaceGood good = null!;
    private Text text = null!;

    private Action _press = () => { };

    public void Set(MarketplaceOrder? order, Action press)
    {
        Object.SetActive(order is not null);
        if (order is null) return;
        _press = press;
        var item = order.FindItem();
        good.Show(item);
        text.SetTextLocalized(order.orderType == OrderType.Sell ? "MarketplaceHasSold" : "MarketplaceHasCome", item?.Counted(order.quantityUnclaimed));
    }

    private void Press() => _press();
}
