using Core.Platform.SDK.Payments;

namespace Game.Offers;

/// <summary>Something that has been bought, as it was then, so that the player can have it once more.</summary>
/// <param name="UsedCoupon">Whether it was free. The next one is paid for in the same way.</param>
public sealed record StoreQualifiedListing(PlayerStoreView Store, PlayerListingView Listing, bool UsedCoupon)
{
    /// <summary>Whether there is another one to be had in the same way.</summary>
    public bool HasAdditionalUsesOfLastPurchaseType => (UsedCoupon ? Listing.offer.coupons : Listing.purchasesRemain) > 0;

    /// <summary>Nobody follows the store meanwhile, so what is left is counted here.</summary>
    public void ConsumePurchaseLocally()
    {
        if (UsedCoupon) Listing.offer.coupons--;
        else if (Listing.purchasesRemain < int.MaxValue) Listing.purchasesRemain--;
    }
}
