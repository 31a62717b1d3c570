/// <summary>Names the place where the ship is, beside what can be done there. On a journey there is nothing to do.</summary>
public sealed class LocationInfoPanel : Component
{
    private readonly Text txtOrbitalName = null!;
    private readonly Text system = null!;
    private readonly CanvasGroup buttonsCanvas = null!;

    protected override void OnCreated()
    {
        var captain = Character.Get;
        this.Follow(Show, captain.LocationChanged, captain.DestinationChanged, captain.NavMapChanged);
    }

    private void Show()
    {
        var captain = Character.Get;
        var isTravelling = !string.IsNullOrEmpty(captain.destination?.place) && captain.destination.place != captain.location.place;
        var shown = isTravelling ? captain.destination! : captain.location;
        var name = shown.FindPlace()?.displayName ?? "";
        txtOrbitalName.Value = isTravelling ? LanguageManager.Get("EnRoute") : name;
        system.Value = isTravelling ? name : shown.FindSystem()?.displayName ?? "";
        buttonsCanvas.Object.SetActive(!isTravelling);
    }
}
