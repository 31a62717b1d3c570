namespace LocalServer.Areas;

/// <summary>Who is at the same place.</summary>
internal static class LocationArea
{
    public static void Map(Routes routes)
    {
        routes.Get("location/players/*", call => call.Repeat(call.Account, "locationInfo"));
        routes.Every(TimeSpan.FromSeconds(40), "visitors", Visitors.ComeOrGo);
    }
}
