/*
 * Draws one ledger row from either an open order or a finished deal, and handles the press on it.
 * Both Set overloads replace the order, popup and refresh action together, because a row can be
 * given another line later. FormatCardByState redraws progress, time, note and button from the
 * order's state, and ShowTime runs the countdown while the row is enabled. A press opens the
 * cancel question for a running order, or takes back an expired one and offers to place it again.
 */
using Game.Activities;
using Game.Extensions;
using Game.Zarod;

namespace Game.Marketplace;

/// <summary>One line of the ledger: an order with what has come of it, or a deal that has been made.</summary>
public sealed class MarketplacePlayerOrderPrefab : Component
{
    private const int LastHour = 3600;

    /// <summary>
    /// How many boxes there are sets the largest order that is shown in boxes; a larger one gets
    /// the bar.
    /// </summary>
    private readonly List<Box> boxes = [];
    private MarketplaceGood good = null!;
    private Text _titleTxt = null!;
    private Text priceTxt = null!;
    private Text _exchangeTxt = null!;
    private ProgressBar progress = null!;
    private Text _pastDescTxt = null!;
    private TimerDisplay _timer = null!;
    private SceneObject hourglass = null!;
    private Button _button = null!;

    /// <summary>
    /// Null while the row shows a deal, which ShowTime and Press rely on.
    /// </summary>
    private MarketplaceOrder? _order;
    private IZarodInventoryArchetype? _item;
    private MarketplaceCancelClaimPopup? _popup;
    private Action? _refreshGridAction;

    public void Set(MarketplaceOrder order, MarketplaceCancelClaimPopup popup, Action refreshGridAciton)
    {
        (_order, _popup, _refreshGridAction) = (order, popup, refreshGridAciton);
        ShowItem(order.archetypeId, order.quantity, order.price);
        FormatCardByState();
    }

    public void Set(MarketplaceReceipt receipt)
    {
        (_order, _popup, _refreshGridAction) = (null, null, null);
        ShowItem(receipt.archetypeId, receipt.quantity, receipt.price);
        // Zero of zero hides the boxes and the bar that an earlier order may have left on this
        // row.
        ShowProgress(0, 0);
        ShowTime();
        _pastDescTxt.Value = receipt.CreatedAt;
        _pastDescTxt.Color = Color.Parse("#7A6150");
        _button.Object.SetActive(false);
    }

    /// <summary>
    /// OnDisabled clears the timer and ShowTime starts none while the row isn't running, so the
    /// countdown has to be started again here.
    /// </summary>
    protected override void OnEnabled() => ShowTime();

    // Nobody looks at it any more.
    protected override void OnDisabled() => _timer.Clear();

    // What isn't known yet leaves the line empty, not that of another order.
    private void ShowItem(int archetypeId, int count, int price)
    {
        _item = MarketplaceOrderExtensions.FindItem(archetypeId);
        good.Show(_item);
        // Raises the first letter alone and leaves the rest of the title as the language has it.
        _titleTxt.Value = _item?.Counted(count) is { } title ? title[..1].ToUpper(Text.Language) + title[1..] : "…";
        priceTxt.Value = FormatUtil.FormatAmount(price);
        _exchangeTxt.Object.SetActive(count != 1);
    }

    private void FormatCardByState()
    {
        if (_order is not { } order) return;
        var isBuying = order.orderType == OrderType.Buy;
        // What has been traded so far: an order for 10 with 7 still open gives 3.
        var done = order.initialQuantity - order.quantity;
        ShowProgress(done, order.initialQuantity);
        ShowTime();
        _pastDescTxt.Color = Color.Parse(order.IsExpired ? "#A8402F" : "#35755A");
        // Expiry comes first, so an order that was partly filled before it ran out is still shown
        // as expired.
        if (order.IsExpired) _pastDescTxt.Key = isBuying ? "MarketplaceExpiredBuyOrder" : "MarketplaceExpiredSellOrder";
        else if (done > 0) _pastDescTxt.SetTextLocalized(isBuying ? "MarketplacePartlyCome" : "MarketplacePartlySold", done, order.initialQuantity);
        else _pastDescTxt.Value = "";
        // The row may have shown a deal before, which hides the button.
        _button.Object.SetActive(true);
        // Nobody is asked to order again what isn't known.
        _button.Interactable = _item is not null;
        _button.Key = !order.IsExpired ? "Cancel" : isBuying ? "MarketplaceTakeBackCoins" : "MarketplaceTakeBackItems";
    }

    /// <summary>A box for each, or a bar where there would be too many.</summary>
    private void ShowProgress(int done, int count)
    {
        // With ten boxes, 1 of 4 shows four boxes with the first one filled, while 10 of 25 shows
        // the bar at 0.4. With nothing done neither appears.
        var hasBoxes = done > 0 && count <= boxes.Count;
        foreach (var (i, box) in boxes.Index())
        {
            box.Object.SetActive(hasBoxes && i < count);
            box.Color = Color.Parse(i < done ? "#4F9A78" : "#FFFDF2");
        }
        progress.Object.SetActive(done > 0 && !hasBoxes);
        // The cast keeps the fraction, which whole numbers would cut to 0, and a count of zero
        // never reaches the division.
        progress.Value = count == 0 ? 0 : (float)done / count;
    }

    /// <summary>In its last hour an order's time is red and runs by the second.</summary>
    private void ShowTime()
    {
        var ends = _order?.expiresSeconds ?? default;
        hourglass.SetActive(ends.IsIncomplete);
        _timer.Object.SetActive(ends.IsIncomplete);
        // Cleared before the early return, so that a countdown from the row's previous order can't
        // go on running.
        _timer.Clear();
        if (!IsRunning || !ends.IsIncomplete) return;
        // The first text is short, too.
        ShowLastHour();
        // FormatCardByState goes along as a callback and comes back through ShowTime, which sets a
        // new countdown only if the end still lies ahead.
        _timer.Set(ends, FormatCardByState, ShowLastHour, clearOnComplete: true);

        void ShowLastHour()
        {
            // 3600 seconds left still gives the short, brown text; 3599 turns it red and long.
            var isLast = ends.SecondsFromNow < LastHour;
            _timer.isShort = !isLast;
            _timer.Object.GetInChildren<Text>(includeInactive: true)!.Color = Color.Parse(isLast ? "#C8402F" : "#8A7058");
        }
    }

    private void Press()
    {
        // A deal has no order, and an unknown item can't be named in the question. Past this line
        // _popup is set, since it is stored together with the order.
        if (_order is not { } order || _item is not { } item) return;
        if (order.IsExpired) TakeBack(order, item).Forget();
        else _popup!.Reformat(MarketplaceCancelClaimPopup.PopupState.ConfirmCancelOrder, order, item, _refreshGridAction);
    }

    /// <summary>What an order that nobody took has held comes back, and can be offered once more.</summary>
    private async Task TakeBack(MarketplaceOrder order, IZarodInventoryArchetype item)
    {
        // Kept before the first wait, because the row may show another order by the time the
        // market answers.
        var refresh = _refreshGridAction;
        if (await order.Cancel() is null) return;
        refresh?.Invoke();
        var isBuying = order.orderType == OrderType.Buy;
        // Multiplied as long, since quantity times price can outgrow an int.
        var message = isBuying ? LanguageManager.Get("MarketplaceExpiredReclaimedBuyDesc", (long)order.quantity * order.price) : LanguageManager.Get("MarketplaceExpiredReclaimedSellDesc", item.Counted(order.quantity));
        if (!await ConfirmationPopupPanel.Build().TTitle("MarketplaceExpiredReclaimedHeader").Message(message)
            .ConfirmText(LanguageManager.Get(isBuying ? "MarketplaceExpiredReorder" : "MarketplaceExpiredRelist")).CancelText(LanguageManager.Get("NoThanks")).ShowAsync()) return;
        // The new order starts from the old price and the quantity that was left, not from the
        // initial one.
        await MarketplaceBuySellPopup.OpenWith(isBuying ? MarketplaceBuySellPopup.PopupState.BuyOrder : MarketplaceBuySellPopup.PopupState.SellOrder, item, refresh,
            nonOptimalPrice: order.price, quantity: order.quantity);
    }
}
