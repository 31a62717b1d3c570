public sealed class FleetHomeButton() : HomeButton(HomeArea.Doors, 60, "fleet", "HomeFleet", "gf_fleets", panel: "FleetHubPanel");
