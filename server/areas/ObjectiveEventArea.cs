namespace LocalServer.Areas;

/// <summary>Events made of objectives. None is running yet.</summary>
internal static class ObjectiveEventArea
{
    public static void Map(Routes routes) => routes.Get("objective_event/refresh", _ => { }, "id");
}
