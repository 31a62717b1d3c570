using Core.Platform.SDK.Payments;

namespace Game.Offers;

/// <summary>The tag of what was packed for this captain alone, with everything that is in it. Who doesn't want it needn't see it again.</summary>
public sealed class AdaptiveOfferListingDisplay : AbstractOfferTag
{
    private Text _bonusTxt = null!;
    private RewardScrollView _rewardsListRoot = null!;
    private Button declineBtn = null!;

    protected override void Setup(PlayerStoreView store, PlayerListingView listing)
    {
        base.Setup(store, listing);
        _bonusTxt.SetTextFromListingArray(listing.offer.descriptions, 2);
        _rewardsListRoot.Set(Account.Instance.adaptiveOffer.items, doAni: false, preview: false);
        declineBtn.Object.SetActive(listing.active);
    }

    private async void Decline()
    {
        if (!await ConfirmationPopupPanel.Build().TTitle("OfferDecline").TMessage("OfferDeclineText").TDeed("OfferDecline").ShowAsync()) return;
        if (ErrorPanel.TryHandleError(await AdaptiveOfferMessages.Decline().SendAsync(lockUI: true))) return;
        StoreService.RefreshAdaptiveOffer();
        UIMgr.Instance.ClosePanel<SpecialOfferMultiPanel>();
    }
}
