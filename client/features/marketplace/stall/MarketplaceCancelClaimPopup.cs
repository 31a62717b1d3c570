/*
 * Runs one popup through the states kept in _state. Reformat takes the order, the item and a
 * callback, and opens it as a note on a collected order or as the question before a cancel.
 * Confirm and GoOn read _state to decide what a press means, and a cancel that succeeds turns the
 * question into a closing note in the same popup. Reformat has to run before either, since it sets
 * the order and item they use.
 */
using Game.Archetype;
using Game.CrewCrafting;
using Game.Extensions;
using Game.Zarod;

namespace Game.Marketplace;

/// <summary>A slip of paper over the ledger: asks before an order is cancelled, and says where to go with what has been bought.</summary>
public sealed class MarketplaceCancelClaimPopup : Component
{
    private Text _headerTxt = null!;
    private Text _descTxt = null!;
    private Button _pipingBtn = null!;
    private Button _okayBtn = null!;
    private SceneObject paper = null!;

    private MarketplaceOrder _order = null!;
    private IZarodInventoryArchetype _item = null!;
    private Action? _successAction;
    private PopupState _state;

    public enum PopupState
    {
        ClaimedOrder = 0,
        ConfirmCancelOrder = 1,
        CancelledOrder = 2,
    }

    /// <param name="successAction">Runs once the order has been cancelled.</param>
    public void Reformat(PopupState state, MarketplaceOrder order, IZarodInventoryArchetype item, Action? successAction = null)
    {
        (_order, _item, _successAction) = (order, item, successAction);
        // Tested before the popup is activated, so one that is already open changes its text
        // without the punch.
        if (!Object.ActiveSelf) paper.Transform.PunchScale(new(0.05f, 0.05f, 0), 0.2, vibrations: 1);
        Object.SetActive(true);
        if (state == PopupState.ClaimedOrder) Show(state, "MarketplaceClaimedOrder", LanguageManager.Get("MarketplaceClaimedOrderDesc", item.Counted(order.quantityUnclaimed)), "Okay",
            item is KeystoneCrateArchetype ? "ViewInventory" : FeatureUnlocks.IsCrewCraftingLocked() ? null : "MarketplaceCrewCraftingView");
        else if (order.orderType == OrderType.Buy) Show(state, "MarketplaceCancelBuyOrder", LanguageManager.Get("MarketplaceCancelBuyOrderDesc", item.Counted(order.quantity), (long)order.quantity * order.price), "MarketplaceCancelIt", "MarketplaceKeepIt");
        else Show(state, "MarketplaceCancelSellOrder", LanguageManager.Get("MarketplaceCancelSellOrderDesc", item.Counted(order.quantity)), "MarketplaceCancelIt", "MarketplaceKeepIt");
    }

    public void Hide() => Object.SetActive(false);

    private void Show(PopupState state, string header, string text, string okay, string? piping)
    {
        _state = state;
        (_headerTxt.Key, _descTxt.Value, _okayBtn.Key) = (header, text, okay);
        // A null caption means there is no second choice, and the button goes away with it.
        _pipingBtn.Object.SetActive(piping is not null);
        if (piping is not null) _pipingBtn.Key = piping;
    }

    private async void Confirm()
    {
        // The notes have nothing to confirm, so the button closes them. Without this, a press on
        // the closing note would send the cancel a second time.
        if (_state != PopupState.ConfirmCancelOrder)
        {
            Hide();
            return;
        }
        // Only what has really been cancelled is said to be.
        if (await _order.Cancel() is not { } ended) return;
        // The closing text counts what was left at the end: if 10 were asked about and 3 were
        // traded meanwhile, it speaks of 7.
        _order = ended;
        _successAction?.Invoke();
        Show(PopupState.CancelledOrder, "MarketplaceCancelledOrder", _order.orderType == OrderType.Buy ? LanguageManager.Get("MarketplaceCancelledBuyOrderDesc", (long)_order.quantity * _order.price)
            : LanguageManager.Get("MarketplaceCancelledSellOrderDesc", _item.Counted(_order.quantity)), "Okay", null);
    }

    /// <summary>To where it is of use, or back to the ledger.</summary>
    private void GoOn()
    {
        Hide();
        // Hide leaves _state as it was, so it can still be read. In the question this button keeps
        // the order, and closing is enough.
        if (_state == PopupState.ConfirmCancelOrder) return;
        if (_item is KeystoneArchetype keystone) CrewCraftingPanel.OpenWith(rememberedKeystones: [keystone]).Forget();
        else ItemsInventoryPanel.OpenWith(ItemsInventoryPanel.PanelState.Crates, (KeystoneCrateArchetype)_item).Forget();
    }
}
