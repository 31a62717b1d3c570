/// <summary>
/// Describes the arena's button among the doors of the home screen.
/// </summary>
public sealed class ArenaHomeButton() : HomeButton(HomeArea.Doors, 40, "arena", "HomeArena", "gf_pvp_ship_battle", panel: "PVPMatchPanel");
