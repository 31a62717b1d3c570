/// <summary>A place that orbits a star of the map. A click asks whether to travel there.</summary>
public sealed class MapPlaces : Component
{
    private const float PointerRadius = 4.5f;

    private MapName? _name;

    public NavMap.Place place { get; private set; } = null!;

    /// <summary>
    /// Can be called again: the name is created once, then only refreshed. Without a panel no name
    /// is made and the calls on it are skipped, yet the place is still set, which Click depends on.
    /// An unknown place gets a generic label, shown fainter.
    /// </summary>
    public void Setup(NavMap.Place shown, SectorMapUIPanel? panel)
    {
        place = shown;
        var isKnown = !string.IsNullOrEmpty(place.displayName);
        _name ??= panel?.AddName("MapPlaceName", "", Transform.Position, 3.4f, 2);
        _name?.Thing = Get<RaycastClickable>();
        _name?.Set(isKnown ? place.displayName! : LanguageManager.Get("undiscoveredPOILabel"), isKnown, Character.Get.GetQuestsForPOI(place.symbol ?? "", true).Count);
    }

    public void Click()
    {
        if (SectorMapPanel.instance is not { } map) return;
        // The captain is already here, so the click closes the map instead of asking about travel.
        if (place.symbol == Character.Get.location.place) map.open = false;
        else TravelConfirmationPopup.Build().Destination(place).Show();
    }

    protected override void OnCreated()
    {
        Object.Add<SphereCollider>().Radius = PointerRadius;
        // Setup hands this component to the name, so that a click on the name counts as one on the
        // place.
        Object.Add<RaycastClickable>().filterName = "map_place";
    }
}
