/*
 * Shows one CrewSource as a label and a button, both worded by a prefix plus the source text of
 * its place. A press goes through the unlock display back to CrewRoutingDisplay.Go.
 */
namespace Game;

/// <summary>One way to a crew member.</summary>
public sealed class RouteButton : Component
{
    private const string LabelKey = "CrewInfoPopupRouteLabel";
    private const string ButtonKey = "CrewInfoPopupRouteButton";

    private readonly Text label = null!;
    private readonly Button button = null!;
    private readonly FeatureUnlockDisplay unlockDisplay = null!;

    public void SetSource(CrewSource source, CrewRoutingDisplay display)
    {
        var (place, key) = (source.Place, source.Place.Source!.Value.Text);
        label.Key = LabelKey + key;
        button.Object.SetActive(place.Exists);
        // The label stays without its button, and the unlock display keeps what it had.
        if (!place.Exists) return;
        // A lock stands where the caption would.
        if (place.IsLocked) button.Text = "";
        else button.Key = ButtonKey + key;
        unlockDisplay.SetFeatureUnlock(place.Feature, () => display.Go(source));
    }
}
