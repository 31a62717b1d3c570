namespace Game;

/// <summary>One way to a crew member.</summary>
public sealed class RouteButton : Component
{
    // What has to be open for it.
    private static readonly Dictionary<string, string> _featureUnlocksByRoute = new()
    {
        ["crafting"] = "gf_crew_crafting",
        ["gauntlet"] = "gf_gauntlet",
        ["voyage"] = "gf_voyages",
        ["captains_bridge"] = "gf_fleet_boss_battles",
    };

    private readonly Text label = null!;
    private readonly Button button = null!;
    private readonly FeatureUnlockDisplay unlockDisplay = null!;

    public void SetSource(CrewSource source, CrewRoutingDisplay display)
    {
        label.Key = $"CrewRoute_{source.Key}";
        // Fusion begins with crew members whom the player chooses, so there is nothing to go to.
        button.Object.SetActive(source.Key != "fusion" && source.Panel is not null);
        unlockDisplay.SetFeatureUnlock(_featureUnlocksByRoute.GetValueOrDefault(source.Key, ""), () => display.Go(source));
    }
}
