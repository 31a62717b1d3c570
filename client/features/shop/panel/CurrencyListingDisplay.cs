/*
 * Puts the amounts computed from a listing into its own texts: titles 0 and 1 for glimmerite and
 * its bonus, description 2 for VIP points.
 */
using Core.Platform.SDK.Payments;
using Game.Offers;

namespace Game.Shop;

/// <summary>Sells prisms and VIP points.</summary>
public sealed class CurrencyListingDisplay : AbstractShopListingDisplay
{
    private Text amountTxt = null!;
    private Text bonusTxt = null!;
    private Text _vipTxt = null!;

    protected override void Setup(PlayerStoreView store, PlayerListingView listing)
    {
        base.Setup(store, listing);
        amountTxt.SetDynamicTextFromListingArrayValue(listing.offer.titles, 0, listing.GlimmeriteObtain());
        bonusTxt.SetDynamicTextFromListingArrayValue(listing.offer.titles, 1, listing.BonusGlimmerite());
        // Comes after the text is set, so that a listing without a bonus ends up with the bonus
        // line hidden.
        if (listing.BonusGlimmerite() < 1) bonusTxt.Object.SetActive(false);
        _vipTxt.SetDynamicTextFromListingArrayValue(listing.offer.descriptions, 2, listing.VipObtain());
    }
}
