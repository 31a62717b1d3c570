namespace LocalServer.Areas;

/// <summary>The shop of a season, which is closed.</summary>
internal static class SeasonalEventShopArea
{
    public static void Map(Routes routes) => routes.Get("seasonal_event_shop/refresh", _ => { });
}
