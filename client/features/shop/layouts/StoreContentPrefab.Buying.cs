/*
 * Carries a pressed tile from the question to the reward. AskToBuy opens a popup whose completion
 * starts Buy, while GiftDirectItem takes granted goods without asking. Both run inside Once, whose
 * static flag lets a purchase on one tile hold back the others. A refused request ends in
 * PurchaseFlow.PurchaseFailure, a successful one in PurchaseSuccess, which shows the loot and has
 * the screen renewed through reOpenAction.
 */
using Core.Platform.SDK.Payments;
using CorvaneEngine;
using Game.Offers;

public sealed partial class StoreContentPrefab
{
    private const string Gift = "gift_direct_game_item";
    private const string FactionLayouts = "faction_layout";
    private const float RevealTime = 2;

    // One purchase at a time, whichever tiles are pressed.
    private static bool _inPurchase;

    [ForgetsPlayer]
    internal static void ForgetPurchase() => _inPurchase = false;

    private bool IsOfEvent => _parentLayoutName.StartsWith("event", StringComparison.Ordinal);

    private bool IsOfFaction => _parentLayoutName.Contains(FactionLayouts, StringComparison.Ordinal);

    /// <summary>
    /// The cost is null when a coupon or entitlement pays. Buy looks the entitlement up again on
    /// completion, so its state at that moment decides.
    /// </summary>
    private void AskToBuy(StoreLayoutGridContent content, CurrencyAmount cost) =>
        PurchasePopupPanel.Build().Cost(cost.IsCoupon || HasCouponEntitlement(content.symbol) ? null : cost.ToGameCost()).Message(QuestionFor(content, cost)).Goods(NameOf(content)).OnCompletion(() => Buy(content, cost).Forget()).Show();

    /// <summary>In an event the goods stand where one presses on the way to something else, so nothing is spent without a question.</summary>
    private string QuestionFor(StoreLayoutGridContent content, CurrencyAmount cost) => IsOfEvent && !cost.IsCoupon ? NameOf(content) : "";

    internal static string NameOf(StoreLayoutGridContent content)
    {
        var name = content.title ?? content.Reward?.fullName ?? "";
        return content.Reward?.Count(name) ?? name;
    }

    private Task Buy(StoreLayoutGridContent content, CurrencyAmount cost) => Once(async () =>
    {
        var useEntitlement = cost.IsCoupon || HasCouponEntitlement(content.symbol);
        if (content.action_type != "offer")
        {
            // The callback can't be awaited, so it only keeps the reply, and PurchaseSuccess is
            // awaited afterwards, still inside Once. After a failure this stays null, and
            // ExecuteAsync has already told the player.
            Rewards.EphemeralResponse? bought = null;
            await new PurchaseFlow(new PlayerStoreV2Adapter(_parentLayoutName), new PlayerListingV2Adapter(content.symbol ?? ""), rewards => bought = rewards, useEntitlement).ExecuteAsync();
            if (bought is not null) await PurchaseSuccess(bought, content);
            return;
        }
        // Symbol "pack" with a game item keyed "x1" is sent as "pack:x1", without one as "pack".
        var offer = content.symbol + (content.offer?.gameItem is { } item ? ":" + item.hashKey : "");
        var reply = await FactionMessages.BuyStoreOffer(offer, _parentLayoutName, useEntitlement).SendAsync(lockUI: true);
        if (!reply.IsError)
        {
            await PurchaseSuccess(Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(reply), content);
            return;
        }
        await PurchaseFlow.PurchaseFailure(reply, content.symbol ?? "");
        // The server may have refused because other goods have come.
        if (reply.StatusCode == 400) reOpenAction?.Invoke();
    });

    /// <summary>Takes what the player has been given.</summary>
    private Task GiftDirectItem(StoreLayoutGridContent content) => Once(async () =>
    {
        // The entitlement may have gone since the button was set up. A null symbol also stops
        // here, which justifies content.symbol! below.
        if (!HasCouponEntitlement(content.symbol)) return;
        var reply = await CommerceMessages.ExecuteEntitlementCurrencyPurchase(content.symbol!).SendAsync(lockUI: true);
        if (reply.IsError)
        {
            await PurchaseFlow.PurchaseFailure(reply, content.symbol!);
            return;
        }
        CommerceMessages.RefreshPlayerWalletAndInventory();
        UIMgr.Instance.ClosePanel<PurchasePopupPanel>();
        await PurchaseSuccess(Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(reply), content);
    });

    /// <summary>Shows what has been bought, and the screen again as it is now.</summary>
    private async Task PurchaseSuccess(Rewards.EphemeralResponse reply, StoreLayoutGridContent content)
    {
        if (IsOfFaction) TutorialStateMachineManager.Instance.FireEvent("FactionGoodsBought");
        var loot = reply.rewards?.loot ?? [];
        // Only the first loot is revealed, and without waiting for it; empty loot reveals nothing
        // but still reopens the screen.
        if (IsOfFaction)
        {
            // The shelves are brought up to date while the reward is shown.
            if (loot is [var first, ..]) SpecialRewardPopup.RevealAsync(popup => popup.ShowReward(first, displayTime: RevealTime)).Forget();
            reOpenAction?.Invoke();
            return;
        }
        content.offer?.CountPurchase();
        await PurchaseResultsPanel.OpenAsync(loot, reOpenAction, content);
    }

    private static async Task Once(Func<Task> purchase)
    {
        // A press during a purchase is dropped, not queued. No await stands between test and set,
        // so two presses on one thread can't both pass, and finally clears the flag even when the
        // purchase throws.
        if (_inPurchase) return;
        _inPurchase = true;
        try { await purchase(); }
        finally { _inPurchase = false; }
    }

    internal sealed record PlayerStoreV2Adapter(string Symbol) : IPlayerStoreView
    {
        /// <summary>
        /// False makes PurchaseFlow skip RefreshStoreAsync.
        /// </summary>
        public bool RefreshAfterPurchase => false;
    }

    internal sealed record PlayerListingV2Adapter(string Symbol) : IPlayerListingView
    {
        /// <summary>
        /// ExecuteAsync throws on any other price type.
        /// </summary>
        public string PriceType => PlayerListingViewExtensions.InGameCurrency;
    }
}
