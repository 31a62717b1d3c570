/*
 * Keeps four lists, claimables, buy orders, sell orders and past deals, and shows them on two
 * pages and in the cash box. RefreshCurrentTab asks for all of them, whatever tab is open, and
 * RefreshCurrentOrderList replaces them together before it redraws. Switching tabs only redraws
 * what is already held. Three flags steer this: _isAsking keeps one refresh loop running, _isOld
 * asks it for another round, and _isKnown tells an empty answer from no answer yet. ResetOnExit
 * empties the lists and clears _isKnown.
 */
using Game.Archetype;
using VirtualList;

namespace Game.Marketplace;

/// <summary>
/// The captain's own stall: a ledger with what he buys and sells, where a ribbon turns to the deals that have been made, and a cash box with
/// all that can be collected.
/// </summary>
public sealed partial class MarketplacePlayerOrdersDisplay : Component
{
    private VirtualVerticalList buyPage = null!;
    private VirtualVerticalList sellPage = null!;
    private Text buyTitle = null!;
    private Text sellTitle = null!;
    private Text _buyOrdersTally = null!;
    private Text _sellOrdersTally = null!;
    private Text buyNothing = null!;
    private Text sellNothing = null!;
    private SceneObject pencil = null!;
    private Button ribbon = null!;
    private Text _totalPastTransactionsTxt = null!;
    private Text signTxt = null!;
    private CanvasGroup pages = null!;
    private MarketplaceCancelClaimPopup _popup = null!;

    private List<MarketplaceOrder> _claimablesList = [];
    private List<MarketplaceOrder> _buyOrderList = [];
    private List<MarketplaceOrder> _sellOrderList = [];
    private List<MarketplaceReceipt> _pastTransactionList = [];
    /// <summary>
    /// Only PastTransactions changes what the pages show; the other three values give the same
    /// view.
    /// </summary>
    private OrderDisplayPanelState _panelState;
    /// <summary>
    /// True while the loop in RefreshCurrentTab runs, so that two rounds never overlap.
    /// </summary>
    private bool _isAsking;
    /// <summary>
    /// Set by each call for a refresh and cleared just before a round starts.
    /// </summary>
    private bool _isOld;
    /// <summary>
    /// True once a round has been stored. Until then the pages don't claim to be empty, and the box
    /// says it is waiting.
    /// </summary>
    private bool _isKnown;

    /// <summary>What the player wants to see of it. All but the last stand side by side.</summary>
    public enum OrderDisplayPanelState
    {
        Pending = 0,
        BuyOrders = 1,
        SellOrders = 2,
        PastTransactions = 3,
    }

    public void OpenToTab(OrderDisplayPanelState state)
    {
        // Compares whether the old and the new state are past deals. From SellOrders to BuyOrders
        // nothing turns; from either of them to PastTransactions the page does.
        var turns = state == OrderDisplayPanelState.PastTransactions != (_panelState == OrderDisplayPanelState.PastTransactions);
        _panelState = state;
        if (turns) TurnPage();
        SetPanelToCurrentTab();
    }

    /// <summary>Shows the page with the player's orders of a kind.</summary>
    public void OpenToOrder(OrderType type)
    {
        // Shows the lines already held at once, then asks for new ones.
        OpenToTab(type == OrderType.Sell ? OrderDisplayPanelState.SellOrders : OrderDisplayPanelState.BuyOrders);
        RefreshCurrentTab();
    }

    /// <summary>Takes away the slip of paper that lies over the ledger, if there is one.</summary>
    public bool HidePopup()
    {
        // Read before hiding, so that the caller learns whether there was anything to close.
        var wasOpen = _popup.Object.ActiveSelf;
        _popup.Hide();
        return wasOpen;
    }

    /// <summary>The next visit begins with what can be collected.</summary>
    public void ResetOnExit()
    {
        // Nothing is redrawn here; OnEnabled draws the emptied lists at the next visit.
        _panelState = OrderDisplayPanelState.Pending;
        (_claimablesList, _buyOrderList, _sellOrderList, _pastTransactionList) = ([], [], [], []);
        _isKnown = false;
    }

    /// <summary>Asks the market for all that stands here. What can't be had leaves the old lines in place.</summary>
    public async void RefreshCurrentTab()
    {
        // Set before the check below, so a call that arrives during a round isn't lost. Three
        // calls during one round lead to one further round, not three.
        _isOld = true;
        if (_isAsking) return;
        _isAsking = true;
        try
        {
            // Whatever changes meanwhile is asked for once more.
            while (_isOld && IsRunning)
            {
                // Cleared before the request and not after it, or a change that came in while
                // waiting would be wiped out.
                _isOld = false;
                await RefreshCurrentOrderList();
            }
        }
        finally { _isAsking = false; }
    }

    protected override void OnEnabled()
    {
        signTxt.SetPlain(Character.Get.display_name);
        _popup.Hide();
        // Draws what is held now; the market's answer redraws it later.
        SetPanelToCurrentTab();
        // What was in it at the last visit may have been collected.
        ShowBox();
        // Each time something is bought, sold or collected.
        this.Follow(OnMarketTransaction, Character.Get.OnMarketplaceClaimablesChanged);
        StartRoutine(Rattle());
    }

    private async Task<List<MarketplaceOrder>?> Locate(NetMsg.Builder request)
    {
        var reply = await request.SendAsync(lockUI: false);
        // Null stands for a failed request, an empty list for an answer with no orders. Join
        // depends on the difference.
        return ErrorPanel.TryHandleError(reply, _isKnown) ? null : reply.ConvertTo<MarketplaceMessages.LocateOrdersEphemeralResponse>(MarketplaceMessages.Located).OrdersLocated;
    }

    /// <summary>The last that the market names stands on top.</summary>
    private async Task<List<MarketplaceOrder>?> LocateExpired(NetMsg.Builder request)
    {
        var found = await Locate(request);
        // Reverses the list in place; a failed request stays null.
        found?.Reverse();
        return found;
    }

    /// <summary>The oldest stands on top.</summary>
    private async Task<List<MarketplaceOrder>?> LocateOpen(NetMsg.Builder request) => (await Locate(request))?.OrderBy(order => order.createdAt).ToList();

    private async Task<List<MarketplaceReceipt>> RefreshedPastTransactionsList()
    {
        var reply = await MarketplaceMessages.LocateMyReceipts().SendAsync(lockUI: false);
        // A failure hands back the list that is already shown, so the caller needn't tell the two
        // apart.
        if (ErrorPanel.TryHandleError(reply, _isKnown)) return _pastTransactionList;
        return [.. reply.ConvertTo<MarketplaceMessages.LocateReceiptsEphemeralResponse>(MarketplaceMessages.Root).Receipts.OrderByDescending(deal => deal.createdAt)];
    }

    private void OnMarketTransaction() => RefreshCurrentTab();

    private async Task RefreshCurrentOrderList()
    {
        // These three run side by side, and their order here is the order of the indexes used
        // below: claimables, buys, sells.
        var lists = await Task.WhenAll(RefreshedClaimableList(), RefreshedBuyOrderList(), RefreshedSellOrderList());
        var receipts = await RefreshedPastTransactionsList();
        // All lines are drawn at once, with their pictures.
        foreach (var id in lists.SelectMany(orders => orders).Select(order => order.archetypeId).Concat(receipts.Select(deal => deal.archetypeId)).Distinct()) ArchetypeCache.Get.FetchById(id);
        await ArchetypeCache.Get.WaitForCompleteAsync();
        // The player may have left while waiting. Going on would fill the lists again after
        // ResetOnExit had emptied them.
        if (!IsRunning) return;
        (_claimablesList, _buyOrderList, _sellOrderList, _pastTransactionList, _isKnown) = (lists[0], lists[1], lists[2], receipts, true);
        // Follows the assignment, since both this and ShowBox read the fields and not the local
        // lists.
        SetPanelToCurrentTab();
        ShowBox();
    }

    /// <summary>
    /// Sales come before purchases, which is also the order of the slips on the box.
    /// </summary>
    private Task<List<MarketplaceOrder>> RefreshedClaimableList() =>
        Join(Locate(MarketplaceMessages.LocateMyClaimableSaleListings()), Locate(MarketplaceMessages.LocateMyClaimableBuyOrders()), _claimablesList);

    /// <summary>
    /// Expired orders stand above the open ones, and count towards the tally with them.
    /// </summary>
    private Task<List<MarketplaceOrder>> RefreshedBuyOrderList() =>
        Join(LocateExpired(MarketplaceMessages.LocateMyExpiredBuyOrders()), LocateOpen(MarketplaceMessages.LocateMyBuyOrders()), _buyOrderList);

    private Task<List<MarketplaceOrder>> RefreshedSellOrderList() =>
        Join(LocateExpired(MarketplaceMessages.LocateMyExpiredSaleListings()), LocateOpen(MarketplaceMessages.LocateMySaleListings()), _sellOrderList);

    /// <summary>One half that fails costs no more than itself.</summary>
    private static async Task<List<MarketplaceOrder>> Join(Task<List<MarketplaceOrder>?> first, Task<List<MarketplaceOrder>?> second, List<MarketplaceOrder> old)
    {
        // Both requests were started by the caller, so waiting for one after the other doesn't
        // make them run in turn.
        var (above, below) = (await first, await second);
        // If one half fails and the other brings 3 orders, the page shows those 3. Only when both
        // fail do the old lines stay; two empty answers do empty the page.
        return above is null && below is null ? old : [.. above ?? [], .. below ?? []];
    }

    /// <summary>
    /// Coming back goes to Pending, whichever of the open tabs was left before.
    /// </summary>
    private void TogglePast() => OpenToTab(_panelState == OrderDisplayPanelState.PastTransactions ? OrderDisplayPanelState.Pending : OrderDisplayPanelState.PastTransactions);

    private void SetPanelToCurrentTab()
    {
        var isPast = _panelState == OrderDisplayPanelState.PastTransactions;
        (buyTitle.Key, sellTitle.Key) = isPast ? ("MarketplaceBought", "MarketplaceSold") : ("MarketplaceBuying", "MarketplaceSelling");
        ribbon.Key = isPast ? "MarketplaceOpenOrders" : "MarketplacePastDeals";
        _totalPastTransactionsTxt.Object.SetActive(isPast);
        _totalPastTransactionsTxt.SetTextLocalized("MarketplacePastTransactionLimitLabel", Account.Instance.environment.numPastTransactionsShown);
        UpdateBuySellOrderLabels(!isPast);
        if (isPast)
        {
            // The deals come as one list and are split by buyer, so both pages keep its order,
            // newest first.
            Fill(buyPage, buyNothing, [.. _pastTransactionList.Where(IsBought)], "MarketplaceNoPastTransactions");
            Fill(sellPage, sellNothing, [.. _pastTransactionList.Where(deal => !IsBought(deal))], "MarketplaceNoPastTransactions");
        }
        else
        {
            Fill(buyPage, buyNothing, _buyOrderList, "MarketplaceNoBuyOrders");
            Fill(sellPage, sellNothing, _sellOrderList, "MarketplaceNoSellOrders");
        }
        // Asked after Fill, because the count is that of the lines just put on the page. The
        // pencil gives way from the third line on.
        pencil.SetActive(buyPage.ItemCount <= 2);
    }

    /// <summary>
    /// A receipt whose buyer is someone else counts as a sale.
    /// </summary>
    private static bool IsBought(MarketplaceReceipt receipt) => receipt.buyerCharacterId == Character.Get.id;

    private void UpdateBuySellOrderLabels(bool areShown)
    {
        ShowTally(_buyOrdersTally, _buyOrderList.Count, areShown);
        ShowTally(_sellOrdersTally, _sellOrderList.Count, areShown);
    }

    // Expired orders take up a place until they are taken back.
    private static void ShowTally(Text text, int count, bool isShown)
    {
        var limit = Account.Instance.environment.marketplaceOrderLimit;
        text.Object.SetActive(isShown);
        text.Value = $"{count} / {limit}";
        // With a limit of 10, nine orders keep the plain colour, while ten or more turn it orange.
        text.Color = Color.Parse(count >= limit ? "#C8602F" : "#8A7058");
    }

    private void Fill<T>(VirtualVerticalList page, Text nothing, IReadOnlyList<T> lines, string emptyKey)
    {
        page.SetSource(new Lines<T>(lines, this));
        // Before the first answer an empty page stays blank instead of saying that there is
        // nothing.
        nothing.Object.SetActive(_isKnown && lines.Count == 0);
        nothing.Key = emptyKey;
    }

    private void TurnPage()
    {
        UISoundMgr.PlayClip(Sounds.Find("market_page"));
        // Stops a fade that is still running from an earlier turn, so that two don't pull at the
        // same alpha.
        Tweens.Kill(pages);
        pages.Alpha = 0;
        pages.TweenAlpha(1, 0.3).Ease(Ease.OutCubic);
    }

    /// <summary>
    /// Feeds the rows of a page from a list of orders or deals. The type of the line picks the
    /// matching Set of the row, and orders also get the shared popup and the refresh.
    /// </summary>
    private sealed class Lines<T>(IReadOnlyList<T> lines, MarketplacePlayerOrdersDisplay display) : IListSource
    {
        public int Count => lines.Count;

        public void SetItem(SceneObject view, int index)
        {
            var row = view.Get<MarketplacePlayerOrderPrefab>()!;
            if (lines[index] is MarketplaceOrder order) row.Set(order, display._popup, display.RefreshCurrentTab);
            else if (lines[index] is MarketplaceReceipt receipt) row.Set(receipt);
        }
    }
}
