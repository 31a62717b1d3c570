/*
 * Draws one row of the order list: MarketplaceOrdersListDisplay fills it through Set, and a press
 * goes back through the action given there.
 */
using Game.Zarod;

namespace Game.Marketplace;

/// <summary>All orders at one price.</summary>
public sealed class MarketplaceOrderGroupPrefab : Component
{
    private MarketplaceGood good = null!;
    private Text _numberOrdersTxt = null!;
    private Text _costTxt = null!;
    private SceneObject chosen = null!;

    private Action? _popupAction;

    public void Set(IZarodInventoryArchetype item, List<MarketplaceOrder> orders, bool isBuyGrouping, bool isPicked, Action popupAction)
    {
        _popupAction = popupAction;
        good.Show(item);
        _numberOrdersTxt.SetTextLocalized(isBuyGrouping ? "MarketplaceItemsForOrderAtPrice" : "MarketplaceItemsForSaleAtPrice", orders.Sum(order => order.quantity));
        // The group comes from a lookup by price, so the first order's price holds for all; an
        // empty list would throw here.
        _costTxt.Value = FormatUtil.FormatAmount(orders[0].price);
        chosen.SetActive(isPicked);
    }

    private void Press() => _popupAction?.Invoke();
}
