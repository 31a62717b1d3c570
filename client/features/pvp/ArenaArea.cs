/// <summary>
/// Describes the arena as a navigation target, with the divisions panel.
/// </summary>
public sealed class ArenaArea() : NavigationArea("PvpDivisionsPanel", "gf_pvp_ship_battle", "pvp", "pvp_battle");
