/*
 * Turns a listing into a button with its caption, price, number of coupons and look. A stall calls
 * Setup for its main and its secondary listing. Buy passes the listing kept from there to the
 * stall above it in the scene, whose Purchase asks the player and buys.
 */
using Core.Platform.SDK.Payments;
using Game.Extensions;
using Game.Offers;

namespace Game.Shop;

/// <summary>Buys a listing. One that can't be had says why, and shows no price.</summary>
public sealed class ShopListingButton : Component
{
    private Button _button = null!;
    private Text _label = null!;
    private WebSprite _currencyIcon = null!;
    private Text _costTxt = null!;
    private SceneObject price = null!;
    private NotificationIcon _couponCount = null!;
    private PlayerListingView? _listing;

    public void Setup(PlayerStoreView store, PlayerListingView? listing)
    {
        _listing = listing;
        Object.SetActive(listing is not null);
        if (listing is null) return;
        var canBuy = listing.active && listing.IsPurchaseClickAction();
        // Coupons count only for what can be bought: a closed listing with two coupons is not free
        // and shows no number.
        var isFree = canBuy && listing.offer.coupons > 0;
        _button.Interactable = canBuy;
        _couponCount.SetCount(isFree ? listing.offer.coupons : 0);
        var caption = listing.offer.descriptions.TextFromListingArray(0) ?? "";
        // The first reason that holds is shown: the level it opens at, then nothing left to buy,
        // then a pause, and sold out for the rest. A listing with no purchases left that is also
        // cooling down therefore reads ShopYours.
        _label.Value = isFree ? LanguageManager.Get("ShopForFree", caption) : canBuy ? caption
            : listing.OpensAtLevel() is { } level ? LanguageManager.Get("ShopOpensAtLevel", level)
            : LanguageManager.Get(listing.purchasesRemain == 0 ? "ShopYours" : listing.IsCoolingDown ? "ShopClosed" : "ShopSoldOut");
        price.SetActive(canBuy && !isFree);
        // The price is filled only where it is seen, which the line above has just decided.
        if (price.ActiveSelf) listing.PopulatePriceDisplay(_currencyIcon, _costTxt);
        // There may be more for free: only the first is what the eye is led to.
        _button.SetMain(isFree && !ShopPanel.OffersLegend && store.listings.Find(other => other.active && other.offer.coupons > 0) == listing);
    }

    private void Buy()
    {
        if (_listing is not null) Object.GetInParents<AbstractListingDisplay>()?.Purchase(_listing);
    }
}
