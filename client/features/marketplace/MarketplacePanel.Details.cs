/*
 * Runs the detail view of the selected item and opens the popups that trade it. The view replaces
 * the search display while it is open, and both work on _selectedZarodItem, which has to be set
 * before the view is filled or a trade begins. Clicks in the order list arrive through SellAt and
 * BuyAt, which check stock or balance first. Every trade then goes through Trade, whose popup
 * calls RefreshPanelDisplayAfterOrder to bring the numbers up to date.
 */
using Game.Archetype;
using Game.CrewCrafting;
using Game.Extensions;
using Game.Zarod;

namespace Game.Marketplace;

/// <remarks>What else can be done with the thing on the scale: its orders, an order of one's own, and the place where it is of use.</remarks>
public sealed partial class MarketplacePanel
{
    private SceneObject _marketItemInfoGrp = null!;
    private MarketplaceOrdersListDisplay _itemOrdersListDisplay = null!;
    private Text itemTitleTxt = null!;
    private Text _itemInfoTxt = null!;
    private Text _numOwnedTxt = null!;
    private Button _viewInCrewCraftingBtn = null!;
    private Button _makeSellOrderBtn = null!;

    private void ShowInternalInfoGrp()
    {
        if (_selectedZarodItem is null) return;
        _marketItemInfoGrp.SetActive(true);
        _searchDisplay.Object.SetActive(false);
        UpdateInternalInfoGrp();
    }

    /// <summary>
    /// Also called by OnEnter, when OnExit has already cleared the selection, so only an existing
    /// item is selected again in the search display.
    /// </summary>
    private void CloseInternalInfoGrp()
    {
        _marketItemInfoGrp.SetActive(false);
        _searchDisplay.Object.SetActive(true);
        if (_selectedZarodItem is { } item) _searchDisplay.SelectItem(item);
    }

    /// <summary>
    /// Needs a selected item that is also a NamedArchetype, otherwise the cast or the reads after
    /// it throw. The callers check for null first.
    /// </summary>
    private void UpdateInternalInfoGrp()
    {
        var item = (NamedArchetype)_selectedZarodItem!;
        (itemTitleTxt.Value, _itemInfoTxt.Value) = (item.Name, item.Flavor);
        _itemOrdersListDisplay.SetupPopupTriggers(SellAt, BuyAt);
        _itemOrdersListDisplay.SetMarketItem(_selectedZarodItem!);
        ShowWhatIsOwned();
    }

    /// <summary>
    /// Runs on each change of the item records too, even with nothing selected, hence the check for
    /// null.
    /// </summary>
    private void ShowWhatIsOwned()
    {
        if (_selectedZarodItem is not { } item) return;
        var (owned, isKeystone) = (item.InventoryCount(), item is KeystoneArchetype);
        _numOwnedTxt.SetTextLocalized("OwnedAmount", FormatUtil.FormatAmount(owned));
        _makeSellOrderBtn.Interactable = owned > 0;
        _makeSellOrderBtn.Key = owned > 0 ? "MarketplaceSell" : "MarketplaceNothingToSell";
        // A keystone can be viewed without owning one, as long as crew crafting is unlocked; a
        // crate only when at least one is owned. With 0 owned, a keystone's button reads
        // MarketplaceCrewCraftingPreview, while a crate's button is hidden.
        _viewInCrewCraftingBtn.Object.SetActive(isKeystone ? !FeatureUnlocks.IsCrewCraftingLocked() : owned > 0);
        _viewInCrewCraftingBtn.Key = !isKeystone ? "ViewInventory" : owned > 0 ? "MarketplaceCrewCraftingView" : "MarketplaceCrewCraftingPreview";
    }

    /// <summary>To the place where it is of use.</summary>
    private void ViewItem()
    {
        if (_selectedZarodItem is KeystoneArchetype keystone) CrewCraftingPanel.OpenWith(rememberedKeystones: [keystone]).Forget();
        else if (_selectedZarodItem is KeystoneCrateArchetype crate) ItemsInventoryPanel.OpenWith(ItemsInventoryPanel.PanelState.Crates, crate).Forget();
    }

    /// <summary>
    /// Does not look at the stock itself: ShowWhatIsOwned disables _makeSellOrderBtn at 0 owned.
    /// The 0 passed on means that no price was picked.
    /// </summary>
    private void MakeSellOrder() => TriggerSellOrderPopup(0);

    private void MakeBuyOrder() => TriggerBuyOrderPopup(Selected.lowestSellPrice, 0);

    /// <summary>
    /// A click in the order list can come while nothing is owned, so the stock is checked here
    /// before the popup opens.
    /// </summary>
    private void SellAt(int price)
    {
        if (_selectedZarodItem!.IsOwned()) TriggerSellOrderPopup(price);
        else TriggerNoItemsOwnedPopup();
    }

    private void BuyAt(int lowest, int price)
    {
        // The balance is held against the lowest price, not the picked one. A price of 0 stands
        // for none picked, and the message then names the lowest: with a balance of 50 and
        // BuyAt(80, 0) it says 80.
        if (MarketplaceWords.Balance >= lowest) TriggerBuyOrderPopup(lowest, price);
        else TriggerInsufficientFundsPopup(price == 0 ? lowest : price);
    }

    private void TriggerNoItemsOwnedPopup() => Tell("MarketplaceInsufficientItemsHeader", "MarketplaceInsufficientItemsDesc", _selectedZarodItem!.Name());

    private static void TriggerInsufficientFundsPopup(int price) => Tell("OpenKeystoneCrateInsufficientCostTitle", "MarketplaceInsufficientFundsDesc", price);

    private static void Tell(string title, string message, object value) =>
        ConfirmationPopupPanel.Build().TTitle(title).TMessage(message, value).UseBigConfirm(true).ConfirmText(LanguageManager.Get("Okay")).Show();

    /// <summary>
    /// Passes no viewOrder, unlike the two order popups, which hand over NavToOrder to switch to
    /// the captain's own orders.
    /// </summary>
    private void TriggerQuickBuyPopup(int lowestSellOrderPrice) =>
        Trade(MarketplaceBuySellPopup.PopupState.QuickBuy, lowestSellOrderPrice, 0, viewOrder: null, 0);

    private void TriggerBuyOrderPopup(int lowestSellOrderPrice, int nonOptimalPrice) =>
        Trade(MarketplaceBuySellPopup.PopupState.BuyOrder, lowestSellOrderPrice, 0, NavToOrder, nonOptimalPrice);

    private void TriggerSellOrderPopup(int nonOptimalPrice) =>
        Trade(MarketplaceBuySellPopup.PopupState.SellOrder, 0, Selected.highestBuyPrice, NavToOrder, nonOptimalPrice);

    /// <summary>
    /// Buying passes the lowest sell price and selling the highest buy price; the side that does
    /// not matter is 0.
    /// </summary>
    private void Trade(MarketplaceBuySellPopup.PopupState state, int lowest, int highest, Action<OrderType>? viewOrder, int picked) =>
        MarketplaceBuySellPopup.OpenWith(state, _selectedZarodItem!, RefreshPanelDisplayAfterOrder, lowest, highest, viewOrder, picked).Forget();

    private void RefreshPanelDisplayAfterOrder()
    {
        // The popup may report back after the panel was left, and OnExit has cleared the selection
        // by then.
        if (!isEntered || _selectedZarodItem is null) return;
        PullSelectedItemSellOrders().Forget();
        // Does not wait for the pull above, which fills only the summary when it returns; the open
        // detail view is set up again here.
        if (_marketItemInfoGrp.ActiveSelf) UpdateInternalInfoGrp();
    }
}
