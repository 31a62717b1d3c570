namespace LocalServer.Areas;

/// <summary>Seasons. None has begun yet.</summary>
internal static class SeasonArea
{
    public static void Map(Routes routes) => routes.Get("season/refresh", _ => { }, "id");
}
