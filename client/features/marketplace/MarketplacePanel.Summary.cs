/*
 * Shows the selected item on the scale with its prices, sales and quick buy button.
 * SetSelectedItem is the way in, called by the search display on a selection: it stores the item,
 * drops it on the scale if it is another one, and fills the texts from the numbers already known.
 * Unless told to skip it, it then asks for newer numbers and fills the texts again once they
 * arrive. The numbers stay in the search display and are read through Selected, so
 * _selectedZarodItem must be set first.
 */
using Game.Archetype;
using Game.CrewCrafting;
using Game.Zarod;

namespace Game.Marketplace;

/// <remarks>The thing on the scale, and whether this is a good moment to buy it.</remarks>
public sealed partial class MarketplacePanel
{
    private const float DropHeight = 90;
    private const double DropTime = 0.2;
    private const double SwingTime = 0.4;
    private const double CountTime = 0.3;

    private KeystoneDisplay3D _keystoneDisplay = null!;
    private KeystoneCrateDisplay3D _crateDisplay = null!;
    private SceneObject scale = null!;
    private GlowSpot glow = null!;
    private SceneObject _actionBtnGrp = null!;
    private Text _itemNameTxt = null!;
    private SceneObject priceRow = null!;
    private Text priceTxt = null!;
    private Text nonePriceTxt = null!;
    private Text _atCostTxt = null!;
    private SceneObject soldRow = null!;
    private Text _numSoldHourTxt = null!;
    private SceneObject lastRow = null!;
    private Text _lastSoldPriceTxt = null!;
    private SceneObject availableRow = null!;
    private Text _numAvailableTxt = null!;
    private Button _quickBuyBtn = null!;
    private SceneObject quickPrice = null!;
    private Text quickPriceTxt = null!;

    /// <summary>
    /// Holds the fall and then the swing after it, so that PutOnScale can stop whichever is
    /// running.
    /// </summary>
    private Tween? _drop;

    /// <summary>
    /// Looked up anew on each read, so a refresh in the search display shows without copying
    /// anything here.
    /// </summary>
    private MarketplaceSearchDisplay.GridListInfo Selected => _searchDisplay.GetGridListInfo(_selectedZarodItem);

    /// <param name="item">Null while nothing is shown on the shelf.</param>
    /// <param name="skipNetMsg">Whether the numbers of the shelf are new enough.</param>
    private void SetSelectedItem(IZarodInventoryArchetype? item, bool skipNetMsg)
    {
        // Must be compared before the assignment below. Selecting the same item again refreshes
        // its numbers but does not drop it a second time.
        var isOther = item != _selectedZarodItem;
        _selectedZarodItem = item;
        _actionBtnGrp.SetActive(item is not null);
        scale.SetActive(item is not null);
        // With no item the texts keep their old values; only the scale and the buttons are hidden.
        if (item is null) return;
        if (isOther) PutOnScale(item);
        PopulateSelectedItemInfo();
        if (!skipNetMsg) PullSelectedItemSellOrders().Forget();
    }

    /// <summary>Asks for the numbers of what is looked at. They belong to it, however late they come.</summary>
    private async Task PullSelectedItemSellOrders()
    {
        if (_selectedZarodItem is not { } item) return;
        await _searchDisplay.RefreshBuyAndSellOrdersOfAnyItem(item);
        // The selection can change during the wait. If A is chosen and then B, A's late answer
        // leaves the display alone, and B's own request fills it.
        if (isEntered && item == _selectedZarodItem) PopulateSelectedItemInfo();
    }

    /// <summary>
    /// Takes a keystone or a crate; anything else fails at the cast. A crate has no keystone colour
    /// and glows white.
    /// </summary>
    private void PutOnScale(IZarodInventoryArchetype item)
    {
        var keystone = item as KeystoneArchetype;
        _keystoneDisplay.Object.SetActive(keystone is not null);
        _crateDisplay.Object.SetActive(keystone is null);
        if (keystone is not null) _keystoneDisplay.Bind(keystone);
        else _crateDisplay.Bind((KeystoneCrateArchetype)item);
        glow.Color = (keystone?.ToKeystoneColor() ?? UIConfig.UIColor.White).WithAlpha(0.3f);

        // Stops the earlier movement first, or two tweens would pull at the same scale when items
        // are chosen quickly.
        _drop?.Kill();
        // Starts 90 off its resting place and returns to 0, speeding up towards the end, where
        // Land takes over.
        scale.Rect.AnchoredPosition = new(0, DropHeight);
        _drop = scale.Rect.TweenAnchoredY(0, DropTime).Ease(Ease.InCubic).OnComplete(Land);
    }

    private void Land()
    {
        UISoundMgr.PlayClip(Sounds.Find("market_scale"));
        // Kept in _drop as well, so that the next item can cut the swing short.
        _drop = scale.Transform.PunchScale(new(0.02f, -0.04f, 0), SwingTime, vibrations: 2);
    }

    /// <summary>Less than the last one has paid is green, more is orange.</summary>
    private void PopulateSelectedItemInfo()
    {
        var info = Selected;
        var isForSale = info.numSellOrders > 0;
        _itemNameTxt.Value = _selectedZarodItem!.Name();
        priceRow.SetActive(isForSale);
        nonePriceTxt.Object.SetActive(!isForSale);
        priceTxt.Get<TextTicker>()!.AnimateTo(info.lowestSellPrice, CountTime);
        // With a last price of 100, a lowest price of 80 gives "good", 120 gives "engineering" and
        // 100 gives "text". A last price of 0 means there is nothing to compare with, so it gives
        // "text" too.
        priceTxt.Color = Theme.Color(info.lastSoldPrice == 0 || info.lowestSellPrice == info.lastSoldPrice ? "text" : info.lowestSellPrice < info.lastSoldPrice ? "good" : "engineering");
        _atCostTxt.SetTextLocalized("MarketplaceItemsAtBestSellPrice", info.countAtLow);
        _atCostTxt.Object.SetActive(isForSale && info.countAtLow > 0);
        ShowRow(lastRow, _lastSoldPriceTxt, info.lastSoldPrice);
        ShowRow(soldRow, _numSoldHourTxt, info.numSoldLastDay);
        ShowRow(availableRow, _numAvailableTxt, info.numSellOrders);
        // Hands over 0 when there are no sell orders, which UpdateQuickBuyButton takes as nothing
        // for sale.
        UpdateQuickBuyButton(isForSale ? info.lowestSellPrice : 0);
    }

    /// <summary>
    /// Only a price above 0 enables the button and shows the price beside it.
    /// </summary>
    private void UpdateQuickBuyButton(int lowestSellOrderPrice)
    {
        var isForSale = lowestSellOrderPrice > 0;
        quickPriceTxt.Value = FormatUtil.FormatAmount(lowestSellOrderPrice);
        _quickBuyBtn.Interactable = isForSale;
        _quickBuyBtn.Key = isForSale ? "MarketplaceQuickBuy" : "MarketplaceNoItemsForSale";
        quickPrice.SetActive(isForSale);
    }

    /// <summary>
    /// Hides the row at 0 rather than showing a zero; the text is written either way.
    /// </summary>
    private static void ShowRow(SceneObject row, Text text, int number)
    {
        row.SetActive(number > 0);
        text.Value = FormatUtil.FormatAmount(number);
    }

    /// <summary>
    /// Reads the price at the moment of the call, so a refresh since the item was selected counts.
    /// </summary>
    private void OnQuickBuy() => TriggerQuickBuyPopup(Selected.lowestSellPrice);
}
