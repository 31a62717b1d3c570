namespace LocalServer.Areas;

/// <summary>The player's fleet and squad.</summary>
internal static class FleetArea
{
    public static void Map(Routes routes) =>
        routes.Get("fleet/refresh", call => call.Repeat(call.Account, "fleet", "squad"));
}
