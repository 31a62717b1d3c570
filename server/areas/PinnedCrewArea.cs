namespace LocalServer.Areas;

/// <summary>Crew members whom the player keeps in view. There are none yet.</summary>
internal static class PinnedCrewArea
{
    public static void Map(Routes routes) => routes.Get("pinned_crew/refresh", _ => { });
}
