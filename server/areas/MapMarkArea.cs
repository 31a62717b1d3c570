namespace LocalServer.Areas;

/// <summary>What calls the captain on the star map.</summary>
internal static class MapMarkArea
{
    public static void Map(Routes routes) =>
        routes.Post("nav_map_call_to_action/visit", call => MapMarkRecord.Visit(call, call.Text("bucket"), call.Int("external_id")), "bucket", "external_id");
}
