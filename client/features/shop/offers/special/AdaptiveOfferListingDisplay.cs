using Core.Platform.SDK.Payments;

namespace Game.Offers;

/// <summary>The tag of what was packed for this captain alone, with everything that is in it.</summary>
public sealed class AdaptiveOfferListingDisplay : AbstractOfferTag
{
    private Text _bonusTxt = null!;
    private RewardScrollView _rewardsListRoot = null!;

    protected override void Setup(PlayerStoreView store, PlayerListingView listing)
    {
        base.Setup(store, listing);
        _bonusTxt.SetTextFromListingArray(listing.offer.descriptions, 2);
        _rewardsListRoot.Set(Account.Instance.adaptiveOffer.items, doAni: false, preview: false);
    }
}
