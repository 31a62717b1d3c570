/*
 * Lets the player repeat the purchase whose results are on display. A click goes through
 * PurchaseItemAgain to a confirmation popup and on to BuyAgain, which runs a PurchaseFlow; the
 * flow gets ShowNext as its callback, which swaps in the new results and starts the reveal over in
 * the open panel. Whether this is offered, and at what price, is read from the content or listing
 * that OpenAsync has stored.
 */
using Core.Platform.SDK.Payments;
using CorvaneEngine;
using Game.Offers;

/// <remarks>The same once more, without a way back to the shop.</remarks>
public sealed partial class PurchaseResultsPanel
{
    private const double WaitAfterPurchase = 0.5;

    private BuyButton _repurchaseButton = null!;
    private NotificationIcon _repurchaseCounterBadge = null!;

    // One of them, or none.
    private StoreLayoutGridContent? _repurchaseContent;
    private StoreQualifiedListing? _repurchaseListing;
    private bool inPurchase;

    /// <summary>
    /// The comparison binds tighter than ??, so the cost of the content decides where there is one.
    /// The listing is asked only without it, and with neither the answer is false.
    /// </summary>
    private bool UsesCoupon => _repurchaseContent?.offer?.cost?.IsCoupon ?? _repurchaseListing?.UsedCoupon == true;

    private int Coupons => !UsesCoupon ? 0 : _repurchaseContent?.offer?.cost?.amount ?? _repurchaseListing?.Listing.offer.coupons ?? 0;

    private Cost? RepurchaseCost => UsesCoupon ? null : _repurchaseContent is { } content ? content.offer?.cost?.ToGameCost() : _repurchaseListing?.Listing.ToInGameCost();

    private bool CanBuyAgain => _continuationOverride is null && (_repurchaseContent is { } content
        // Other kinds are bought from whoever offers them. Less than none left means that there is no limit.
        ? content is { action_type: "offerV2", offer: { } offer } && (UsesCoupon ? Coupons > 0 : offer.purchase_avail != 0)
        : _repurchaseListing?.HasAdditionalUsesOfLastPurchaseType == true);

    private void LabelRepurchase()
    {
        _repurchaseButton.SetKey(UsesCoupon ? "store_free_pull_again_button" : "BuyAgain", RepurchaseCost);
        _repurchaseCounterBadge.SetCount(Coupons);
    }

    private void PurchaseItemAgain()
    {
        if (inPurchase || !CanBuyAgain) return;
        PurchasePopupPanel.Build().Cost(RepurchaseCost).Goods(_repurchaseContent is { } content ? StoreContentPrefab.NameOf(content) : _repurchaseListing?.Listing.Name()).OnCompletion(() => BuyAgain().Forget()).Show();
    }

    private async Task BuyAgain()
    {
        // The popup is confirmed some time after the check in PurchaseItemAgain, so the flag is
        // tested again. It is set before the first await, and cleared also when the flow throws.
        if (inPurchase) return;
        inPurchase = true;
        try
        {
            IPlayerStoreView store = _repurchaseListing is { } again ? again.Store : new StoreContentPrefab.PlayerStoreV2Adapter("");
            IPlayerListingView listing = _repurchaseListing is { } same ? same.Listing : new StoreContentPrefab.PlayerListingV2Adapter(_repurchaseContent?.symbol ?? "");
            await new PurchaseFlow(store, listing, ShowNext, UsesCoupon).ExecuteAsync();
        }
        finally { inPurchase = false; }
    }

    private void ShowNext(Rewards.EphemeralResponse brought)
    {
        // The player may have left while the purchase ran, and OnExit has then already dropped the
        // content and the listing.
        if (!isEntered) return;
        // Both count the purchase before StartPurchaseDisplay, because LabelRepurchase and later
        // CanBuyAgain read from them.
        _repurchaseListing?.ConsumePurchaseLocally();
        _repurchaseContent?.offer?.CountPurchase();
        _purchaseResults = brought.rewards?.loot ?? [];
        _cachedFullyFusedSymbols = null;
        _initialWait = WaitAfterPurchase;
        stage.Clear();
        stage.BuyAgain();
        StartPurchaseDisplay();
    }
}
