namespace LocalServer.Areas;

/// <summary>Bosses that a fleet fights together.</summary>
internal static class FleetBossBattleArea
{
    public static void Map(Routes routes) =>
        routes.Get("fleet_boss_battles/refresh", call => call.Repeat(call.Player["fleet_boss_battles_root"], "env", "statuses", "groups"), "desc_id");
}
