/// <summary>
/// Describes the navigation area of FleetHubPanel entirely through its base arguments.
/// </summary>
public sealed class FleetArea() : NavigationArea("FleetHubPanel", "gf_fleets", "fleet");
