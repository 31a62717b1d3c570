/// <summary>Other goods at the Night Market.</summary>
internal static partial class ServerNews
{
    [News("SEASON_SHOP.REFRESH")]
    private static void OnNightMarket() => Ask("seasonal_event_shop/refresh");
}
