/*
 * Shows what can be collected and collects it, one order at a time or all together. ShowBox draws
 * the lid, coins, sum and slips from _claimablesList, which the ledger's refresh fills. Claim and
 * ClaimAllClaimables both go through SendClaim and then call RefreshCurrentTab, so the list
 * changes by a new answer from the market and not by hand. Rattle is a separate endless routine
 * that watches whether the coins are shown.
 */
using System.Collections;
using Game.Archetype;
using Game.Extensions;
using Game.Zarod;

namespace Game.Marketplace;

/// <remarks>The cash box. It rattles while there is something in it.</remarks>
public sealed partial class MarketplacePlayerOrdersDisplay
{
    private const double JumpTime = 0.5;
    private const float RattlePause = 6;

    private readonly List<MarketplaceSlip> slips = [];
    private SceneObject box = null!;
    private SceneObject lid = null!;
    private SceneObject coins = null!;
    private CanvasGroup jump = null!;
    private Button _claimAllBtn = null!;
    private SceneObject claimCoins = null!;
    private Text claimTxt = null!;

    private void ShowBox()
    {
        var hasSome = _claimablesList.Count > 0;
        lid.SetActive(!hasSome);
        coins.SetActive(hasSome);
        // Sales alone bring coins; bought goods that wait here are left out of the sum. The long
        // factor comes first, so 50,000 pieces at 50,000 add up to 2,500,000,000 without overflow.
        var money = _claimablesList.Where(order => order.orderType == OrderType.Sell).Sum(order => (long)order.quantityUnclaimed * order.price);
        _claimAllBtn.Interactable = hasSome;
        // An empty list means nothing to collect only once the market has answered; before that
        // the button says it is waiting.
        _claimAllBtn.Key = hasSome ? "MarketplaceCollect" : _isKnown ? "MarketplaceNoClaimables" : "MarketplaceWaiting";
        claimCoins.SetActive(money > 0);
        claimTxt.Value = FormatUtil.FormatAmount(money);
        // Slips past the end of the list get null and hide. Orders past the last slip have none,
        // but ClaimAllClaimables still walks over them.
        foreach (var (i, slip) in slips.Index()) slip.Set(_claimablesList.ElementAtOrDefault(i), () => Claim(_claimablesList[i]).Forget());
    }

    private async Task Claim(MarketplaceOrder order)
    {
        if (!await SendClaim(order)) return;
        RefreshCurrentTab();
        // The claim has gone through by now; an unknown item merely can't be shown.
        if (order.FindItem() is not { } item) return;
        if (order.orderType == OrderType.Sell) await MarketplaceWords.Coins(order.quantityUnclaimed * order.price).Reveal();
        else
        {
            await item.Reveal(order.quantityUnclaimed);
            // The player may have left while the goods were being shown.
            if (IsRunning) _popup.Reformat(MarketplaceCancelClaimPopup.PopupState.ClaimedOrder, order, item);
        }
    }

    /// <summary>Collects one after the other, and says what has come. Some may fail, which the player is told.</summary>
    private async void ClaimAllClaimables()
    {
        // Each one that is collected changes the list.
        var wanted = _claimablesList.ToArray();
        // A single order gets the full reveal in Claim instead of the summary.
        if (wanted is [var only])
        {
            await Claim(only);
            return;
        }
        // Held until the method ends, so the UI stays locked between one request and the next as
        // well.
        using var scope = UIMgr.Instance.MakeLockScope(this, true);
        List<MarketplaceOrder> claimed = [];
        foreach (var order in wanted)
            if (await SendClaim(order)) claimed.Add(order);
        RefreshCurrentTab();
        // The summary appears only when all of them went through.
        if (claimed.Count < wanted.Length) return;
        var money = claimed.Where(order => order.orderType == OrderType.Sell).Sum(order => (long)order.quantityUnclaimed * order.price);
        List<string> came = money > 0 ? [LanguageManager.Get("MarketplaceCoins", money)] : [];
        // Items that aren't known give null, and OfType drops these from the list of names.
        came.AddRange(claimed.Where(order => order.orderType == OrderType.Buy).Select(order => order.FindItem()?.Counted(order.quantityUnclaimed)).OfType<string>());
        ConfirmationPopupPanel.Build().TTitle("MarketplaceClaimedOrder").TMessage("MarketplaceClaimedAll", string.Join(", ", came)).UseBigConfirm(true).ConfirmText(LanguageManager.Get("Okay")).Show();
    }

    /// <summary>False when the market refuses, which the player has been told then.</summary>
    private static async Task<bool> SendClaim(MarketplaceOrder order)
    {
        // Read before sending, to see whether the answer itself has changed the count. If 3
        // becomes 2, it is left alone; if it stays 3 and the order hasn't expired, one is taken
        // off below.
        var before = Character.Get.totalMarketplaceClaimables;
        var request = order.orderType == OrderType.Sell ? MarketplaceMessages.ClaimSaleListing() : MarketplaceMessages.ClaimBuyOrder();
        var reply = await request.Param("id", order.id).SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return false;
        UISoundMgr.PlayClip(Sounds.Find("market_coins"));
        // Not every server says at once how many are left. One that has run out may still wait to be taken back.
        if (!order.IsExpired && Character.Get.totalMarketplaceClaimables == before) Character.Get.DecrementTotalClaimables(1);
        return true;
    }

    /// <summary>Two coins jump, now and then.</summary>
    private IEnumerator Rattle()
    {
        jump.Alpha = 0;
        while (true)
        {
            while (!coins.ActiveSelf) yield return null;
            box.Transform.PunchPosition(new(3, 0, 0), 0.3);
            jump.Alpha = 1;
            jump.Transform.PunchPosition(new(0, 26, 0), JumpTime, vibrations: 1);
            // Fades over the same time as the jump, so the coins are gone when it ends.
            jump.TweenAlpha(0, JumpTime).Ease(Ease.InExpo);
            yield return Wait.RealSeconds(RattlePause);
        }
    }
}
