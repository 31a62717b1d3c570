/*
 * Fills a stall from a listing and sells it. Setup writes the texts, image, buttons, awning and
 * timer that the template has; kinds of stall that show more override it and call it first.
 * Buttons come back through Purchase, which asks the player, runs a PurchaseFlow and ends in
 * AfterPurchase, where the shop panel shows the rewards.
 */
using Core.Platform.SDK.Payments;
using Game.Offers;

namespace Game.Shop;

/// <summary>A stall of the shop. What a kind of listing doesn't have, its template leaves out.</summary>
public abstract class AbstractShopListingDisplay : AbstractListingDisplay
{
    private static readonly Color[] _cloths = [.. new[] { "#C4503F", "#1F7F86", "#7A45B8", "#C98A2B" }.Select(static cloth => Color.Parse(cloth))];

    private readonly Awning? awning;
    private readonly WebSprite? _image;
    private readonly Text? _titleTxt;
    private readonly Text? _subtitleTxt;
    private readonly Text? _detailsTxt;
    private readonly SceneObject? timerRow;
    private readonly Text? timerLabel;
    private readonly Game.Activities.TimerDisplay? _timerDisplay;
    private readonly ShopListingButton? _purchaseButton;
    private readonly ShopListingButton? _secondaryPurchaseButton;
    private readonly ShopListingInfoToggle? _infoToggle;

    /// <summary>Asks where much goes at once, and buys.</summary>
    public override void Purchase(PlayerListingView listing)
    {
        if (Store is not { } store) return;
        // Read once, before the player is asked, so that the flow and the record of what was
        // bought agree.
        var isFree = listing.offer.coupons > 0;
        listing.AskToBuy()
            .OnCompletion(() => new PurchaseFlow(store, listing, rewards => AfterPurchase(store, rewards, new(store, listing, isFree)), isFree).ExecuteAsync().Forget()).Show();
    }

    protected override void Setup(PlayerStoreView store, PlayerListingView listing)
    {
        var offer = listing.offer;
        _image?.SetSmallImageFromListingArray(listing, 0);
        _titleTxt?.SetTextFromListingArray(offer.titles, 0);
        // Descriptions 2 and 3 belong to the stall itself. Entry 0 is the caption in
        // ShopListingButton, and entry 1 the text behind ShopListingInfoToggle.
        _subtitleTxt?.SetTextFromListingArray(offer.descriptions, 2);
        _detailsTxt?.SetTextFromListingArray(offer.descriptions, 3);
        ShowButton(_purchaseButton, listing, listing);
        // A listing without a secondary one passes null, which hides this button.
        ShowButton(_secondaryPurchaseButton, listing.SecondaryListing, listing);
        _infoToggle?.Setup(store, listing);
        // The colour follows the place among the primary listings: the fifth has index 4, and 4 %
        // 4 = 0 gives it the first cloth again. With an awning, the listing must be one of the
        // store's primary ones, or First throws.
        awning?.Color = _cloths[store.listings.Where(PlayerListingViewExtensions.IsPrimaryContent).Index().First(other => other.Item == listing).Index % _cloths.Length];
        ShowTime(listing);
    }

    /// <summary>
    /// Without a bought listing, as after the free daily pull, the results panel gets nothing to
    /// offer again.
    /// </summary>
    protected virtual void AfterPurchase(PlayerStoreView store, Rewards.EphemeralResponse rewards, StoreQualifiedListing? bought = null) =>
        UIMgr.Instance.EnsurePanel<ShopPanel>(panel => panel.ShowResultsAfterPurchase(store, rewards, bought));

    protected override void OnDisabled()
    {
        _timerDisplay?.Clear();
        base.OnDisabled();
    }

    private void ShowButton(ShopListingButton? button, PlayerListingView? listing, PlayerListingView place)
    {
        button?.Setup(Store!, listing);
        // The index is that of the stall's own listing among all of the store's listings, so both
        // buttons of a stall register with the same one.
        if (button is not null && listing is not null) RegisterTutorialId(listing, button.Object, Store!.listings.IndexOf(place));
    }

    /// <summary>Until the listing closes, or until it opens again. The store tells when that has happened.</summary>
    private void ShowTime(PlayerListingView listing)
    {
        var end = Timestamp.FromDateTime(listing.endTime);
        timerRow?.SetActive(end.IsIncomplete);
        timerLabel?.SetTextLocalized(listing.active ? "ShopLeft" : "ShopAgain");
        if (end.IsIncomplete) _timerDisplay?.Set(end);
        else _timerDisplay?.Clear();
    }
}
