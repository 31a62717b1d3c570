/*
 * Sends a deal to the market and shows how it ended. SendOrder places an order at a chosen
 * quantity and price and may be filled wholly, partly or not at all; SendQuickOrder trades a
 * single piece at the given price. Both send through Ask, which blocks the button while waiting
 * and returns null on a refusal. After an answer they change the popup, run the refresh action and
 * then reveal what has come, if anything was traded.
 */
namespace Game.Marketplace;

/// <remarks>What the market says to it.</remarks>
public sealed partial class MarketplaceBuySellPopup
{
    private async Task SendOrder(int quantity, int price)
    {
        var request = (IsBuying ? MarketplaceMessages.CreateBuyOrder() : MarketplaceMessages.CreateSaleListing())
            .Param("archetype", _item.Symbol()).Param("quantity", quantity).Param("price", price);
        // After a refusal the popup stays as it was, with its button usable again.
        if (await Ask(request) is not { } reply) return;
        var result = MarketplaceMessages.ConvertToDeal<MarketplaceMessages.CreateOrderEphemeralResponse>(reply);
        // Summed over the receipts, since one order can be met by several others at different
        // prices.
        var (traded, money) = (result.Receipts.Sum(receipt => receipt.quantity), result.Receipts.Sum(receipt => (long)receipt.quantity * receipt.price));
        switch (result.OrderFillStatus)
        {
            case OrderFillStatus.Unfilled: ShowPlaced(quantity, price); break;
            case OrderFillStatus.Partial: ShowPartlyFilled(result, money, price); break;
            // Any difference from the agreed sum counts as a better deal: 5 at 20 come to 100, so
            // paying 92 adds the extra line.
            case OrderFillStatus.Complete: ShowFilled(traded, money, isBetter: money != (long)quantity * price); break;
            default: Log.Error("ERROR: Unrecognized fill status"); break;
        }
        _refreshPanelAction?.Invoke();
        // An order that was merely placed has brought nothing yet to show.
        if (traded > 0) await Reveal(traded, money);
    }

    private async Task SendQuickOrder(int price)
    {
        var request = (IsBuying ? MarketplaceMessages.QuickBuy() : MarketplaceMessages.QuickSell()).Param("archetype", _item.Symbol()).Param("price", price);
        // Taken before the popup can close, so that the action from the time of sending is the one
        // that runs.
        var refresh = _refreshPanelAction;
        if (await Ask(request) is not { } reply)
        {
            // Somebody else may have been faster.
            if (IsBuying) refresh?.Invoke();
            return;
        }
        var result = MarketplaceMessages.ConvertToDeal<MarketplaceMessages.QuickOrderEphemeralResponse>(reply);
        // Unfilled keeps the popup open with the news that the offer is gone; anything else closes
        // it before the reveal.
        if (result.OrderFillStatus == OrderFillStatus.Unfilled) ShowUnavailable();
        else Close();
        refresh?.Invoke();
        // A quick order is for one piece. The price on the receipt counts, and the price asked for
        // steps in when there is no receipt.
        if (result.OrderFillStatus != OrderFillStatus.Unfilled) await Reveal(1, result.Receipt?.price ?? price);
    }

    /// <summary>Null when the market refuses, which the player has been told then. Meanwhile nothing can be pressed twice.</summary>
    private async Task<NetMsg.Response?> Ask(NetMsg.Builder request)
    {
        // Remembered so that the button gets its own caption back, whichever kind of order it was
        // sending.
        var caption = _okayBtn.Key;
        (_okayBtn.Interactable, _okayBtn.Key) = (false, "MarketplaceWaiting");
        // The button is freed right after this and before the reply is examined, so a refusal
        // doesn't leave it blocked.
        var reply = await request.SendAsync(lockUI: true);
        (_okayBtn.Interactable, _okayBtn.Key) = (true, caption);
        return ErrorPanel.TryHandleError(reply) ? null : reply;
    }

    private void ShowPlaced(int count, int price)
    {
        var (header, text, view) = IsBuying ? ("MarketplaceBuyOrderCreatedHeader", "MarketplaceBuyOrderCreatedDesc", "MarketplaceViewBuyOrder") : ("MarketplaceSellOrderCreatedHeader", "MarketplaceSellOrderCreatedDesc", "MarketplaceViewSellOrder");
        // Nothing has been traded, so the sum is what the whole order would come to at the price
        // asked.
        Show(header, LanguageManager.Get(text, FormatUtil.FormatAmount(count), _item.Phrase(count), (long)count * price), "Okay", Close, view: view);
        Shake();
    }

    private void ShowPartlyFilled(MarketplaceMessages.CreateOrderEphemeralResponse result, long money, int price)
    {
        var (header, text, better, rest, view) = IsBuying
            ? ("MarketplaceBuyOrderPartiallyFilledHeader", "MarketplaceBuyOrderPartiallyFilledDesc", "MarketplaceBuyOrderPartiallyFilledBetterDeal", "MarketplaceBuyOrderPartiallyFilledRemainingOrders", "MarketplaceViewBuyOrder")
            : ("MarketplaceSellOrderPartiallyFilledHeader", "MarketplaceSellOrderPartiallyFilledDesc", "MarketplaceSellOrderPartiallyFilledBetterDeal", "MarketplaceSellOrderPartiallyFilledRemainingOrders", "MarketplaceViewSellOrder");
        // Puts receipts of the same price together: 3 at 10, 2 at 12 and 1 at 10 are listed as 4
        // at 10 and 2 at 12, in the order in which the prices first appear.
        var deals = string.Join(", ", result.Receipts.GroupBy(receipt => receipt.price, receipt => receipt.quantity)
            .Select(deal => LanguageManager.Get("MarketplacePartialListItem", deal.Sum(), _item.Kind(deal.Sum()), deal.Key)));
        List<string> lines = [LanguageManager.Get(text, deals, money)];
        // One receipt at another price is enough for this line, even if the rest went at the price
        // asked.
        if (result.Receipts.Exists(receipt => receipt.price != price)) lines.Add(LanguageManager.Get(better));
        // Added only when the reply holds an order with something left; a missing order or a rest
        // of zero adds nothing.
        if (result.Order is { quantity: > 0 and var left }) lines.Add(LanguageManager.Get(rest, left, price));
        Show(header, string.Join("\n", lines), "Okay", Close, hasShares: false, view: view);
    }

    private void ShowFilled(int count, long money, bool isBetter)
    {
        var (header, text, better) = IsBuying ? ("MarketplaceBuyOrderFilledHeader", "MarketplaceBuyOrderFilledDesc", "MarketplaceBuyOrderFilledBetterDeal")
            : ("MarketplaceSellOrderAllISMReceivedHeader", "MarketplaceSellOrderAllISMReceivedDesc", "MarketplaceSellOrderAllISMReceivedBetterDeal");
        var line = LanguageManager.Get(text, FormatUtil.FormatAmount(count), _item.Phrase(count), money);
        Show(header, isBetter ? $"{line}\n{LanguageManager.Get(better)}" : line, "Okay", Close);
        // What was promised has changed hands, maybe for less.
        if (IsBuying)
        {
            // These show the sum that was really paid, which can differ from quantity times price.
            give.ShowCoins("MarketplaceYouGave", money, "MarketplaceInAll");
            get.ShowItems("MarketplaceYouGot", _item, count);
        }
        else
        {
            give.ShowItems("MarketplaceYouGave", _item, count);
            get.ShowCoins("MarketplaceYouGot", money, "MarketplaceInAll");
        }
        Shake();
    }

    /// <summary>
    /// A buyer sees the goods and a seller the coins. Coins gets an int here, so a larger sum is
    /// cut to the highest int instead of wrapping round to a negative one.
    /// </summary>
    private Task Reveal(int count, long money) => IsBuying ? _item.Reveal(count) : MarketplaceWords.Coins((int)Math.Min(money, int.MaxValue)).Reveal();
}
