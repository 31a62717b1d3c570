namespace LocalServer.Areas;

/// <summary>The market between players.</summary>
internal static class MarketplaceArea
{
    public static void Map(Routes routes) =>
        routes.Get("marketplace/refresh_total_claimables", call => call.Repeat(call.Character, "total_marketplace_claimables"));
}
