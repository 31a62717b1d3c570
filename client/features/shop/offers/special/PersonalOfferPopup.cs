using Core.Platform.SDK.Payments;
using Game.Hud;

namespace Game.Offers;

/// <summary>What is offered to this captain alone lasts less than a day: it comes by itself once, when there is nothing else to tell.</summary>
public sealed class PersonalOfferPopup(StoreService stores) : IHudPopupProvider
{
    public int Priority => int.MaxValue;
    public bool HasPopupToShow => Next is not null;

    /// <summary>Whether the captain has seen it by now.</summary>
    public bool WasShown { get; set; }

    private PlayerListingView? Next => WasShown ? null : stores.AdaptiveOffer?.listings.Find(StoreService.IsWithinReach);

    public IPanelFuture? TryToOpenPopup() => Next is { } offer ? stores.OpenSpecialOfferPanel(stores.AdaptiveOffer!, offer) : null;
}
