using Core.Platform.SDK.Payments;

namespace Game.Offers;

/// <summary>The tag of what is offered to everybody for a while, in up to four lines.</summary>
public sealed class SpecialOfferListingDisplay : AbstractOfferTag, IListingWithNavigation
{
    private const int FirstLine = 2;

    private readonly List<Text> _bonusTxt = [];
    private SceneObject _navigationControls = null!;
    private PipDisplay _pipDisplay = null!;
    private VisitNeighbor? _neighborNavigator;

    public void SetStoreNavigation(int index, VisitNeighbor navigator)
    {
        _neighborNavigator = navigator;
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
        }
    }

    private void OnPrevious() => _neighborNavigator?.Invoke(-1);

    private void OnNext() => _neighborNavigator?.Invoke(1);
}
