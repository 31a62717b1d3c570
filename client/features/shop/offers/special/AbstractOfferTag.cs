/*
 * Fills the part of an offer's tag that its subclasses share: titles, coupon count, time left, and
 * a purchase button with its price. Setup shows an active listing as one that can be bought, and
 * hands any other to CoolDown, which locks the button and says why. The timer calls CoolDown too
 * when it ends, so a tag in sight locks itself without another Setup.
 */
using Core.Platform.SDK.Payments;
using Game.Shop;

namespace Game.Offers;

/// <summary>The tag of an offer: what it is, what it costs, and how long it is to be had.</summary>
public abstract class AbstractOfferTag : AbstractListingDisplay
{
    private Text _titleTxt = null!;
    private Text _subTitleTxt = null!;
    private ShopListingInfoToggle _infoToggle = null!;
    private SceneObject timerRow = null!;
    private Text timerLabel = null!;
    private Game.Activities.TimerDisplay _timerDisplay = null!;
    private Button _purchaseButton = null!;
    private Text _purchaseButtonLabel = null!;
    private SceneObject price = null!;
    private WebSprite _currencyIcon = null!;
    private Text _costTxt = null!;
    private NotificationIcon _couponCount = null!;

    protected override void Setup(PlayerStoreView store, PlayerListingView listing)
    {
        _titleTxt.SetDynamicTextFromListingArrayValue(listing.offer.titles, 0, listing.GlimmeriteObtain());
        _subTitleTxt.SetDynamicTextFromListingArrayValue(listing.offer.titles, 1, listing.BonusGlimmerite());
        _infoToggle.Setup(store, listing);
        _couponCount.SetCount(listing.active ? listing.offer.coupons : 0);
        var end = Timestamp.FromDateTime(listing.endTime);
        timerRow.SetActive(listing.active && end.IsIncomplete);
        // The row's own state decides, so an active listing whose end isn't ahead gets no timer,
        // and one left from an earlier listing is cleared.
        if (timerRow.ActiveSelf) _timerDisplay.Set(end, CoolDown, clearOnComplete: true);
        else _timerDisplay.Clear();
        timerLabel.Key = "OffersStays";
        if (!listing.active)
        {
            // CoolDown hides the timer row, so ShowReturn has to come after it.
            CoolDown();
            if (listing.IsCoolingDown && end.IsIncomplete) ShowReturn(end);
            return;
        }
        _purchaseButton.Interactable = true;
        _purchaseButtonLabel.SetTextLocalized("Purchase");
        price.SetActive(true);
        listing.PopulatePriceDisplay(_currencyIcon, _costTxt);
    }

    protected override void OnDisabled()
    {
        _timerDisplay.Clear();
        base.OnDisabled();
    }

    private void ShowReturn(Timestamp opening)
    {
        timerRow.SetActive(true);
        timerLabel.Key = "ShopAgain";
        _timerDisplay.Set(opening);
    }

    private void CoolDown()
    {
        _purchaseButton.Interactable = false;
        // The first match wins: nothing remaining reads "ShopYours" even when inactive. With 2
        // left, an inactive listing that isn't cooling down reads "ShopSoldOut", and an active one
        // whose timer has just ended reads "PurchaseCoolingDown".
        _purchaseButtonLabel.SetTextLocalized(Listing is { purchasesRemain: 0 } ? "ShopYours" : Listing is { active: false, IsCoolingDown: false } ? "ShopSoldOut" : "PurchaseCoolingDown");
        price.SetActive(false);
        timerRow.SetActive(false);
    }
}
