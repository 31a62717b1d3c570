/*
 * Adds to the common tag the lines that tell of an offer, each with a picture or a tick, and the
 * controls for turning to its neighbours. A press only passes a step of -1 or 1 to the delegate
 * from SetStoreNavigation, and whoever gave it chooses the next offer.
 */
using Core.Platform.SDK.Payments;

namespace Game.Offers;

/// <summary>The tag of what is offered to everybody for a while, in up to four lines.</summary>
public sealed class SpecialOfferListingDisplay : AbstractOfferTag, IListingWithNavigation
{
    private const int FirstLine = 2;

    private readonly List<Text> _bonusTxt = [];
    private readonly List<WebSprite> _images = [];
    private readonly List<Image> ticks = [];
    private SceneObject _navigationControls = null!;
    private PipDisplay _pipDisplay = null!;
    private VisitNeighbor? _neighborNavigator;

    public void SetStoreNavigation(int index, VisitNeighbor navigator)
    {
        _neighborNavigator = navigator;
        // Store must be set by now: SpecialOfferStoreDisplay calls the tag's Set before this.
        _navigationControls.SetActive(Store!.listings.Count > 1);
        _pipDisplay.Set(Store.listings.Count, index);
    }

    protected override void Setup(PlayerStoreView store, PlayerListingView listing)
    {
        base.Setup(store, listing);
        foreach (var (index, line) in _bonusTxt.Index())
        {
            line.SetDynamicTextFromListingArrayValue(listing.offer.descriptions, FirstLine + index, listing.VipObtain());
            line.Object.Parent!.SetActive(line.Value.Length > 0);
            // The first picture is that of the offer itself.
            _images[index].SetDefaultImageFromListingArray(listing, 1 + index);
            ticks[index].Object.SetActive(listing.DefaultImage(1 + index) is null);
        }
    }

    private void OnPrevious() => _neighborNavigator?.Invoke(-1);

    private void OnNext() => _neighborNavigator?.Invoke(1);
}
