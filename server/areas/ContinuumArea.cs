namespace LocalServer.Areas;

/// <summary>The mission that goes on without end.</summary>
internal static class ContinuumArea
{
    public static void Map(Routes routes)
    {
        routes.Get("continuum/containers", call => call.Repeat(call.Character, "continuum_containers"));
        routes.Get("mission/continuum_mission_info", call => call.Repeat(call.Character, "continuum_progress"));
    }
}
