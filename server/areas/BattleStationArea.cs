/*
 * Passes requests to seat or remove crew on to Stations, which does the work; the roster for a
 * full sync is handed over as text and not split here.
 */
namespace LocalServer.Areas;

/// <summary>Seating the crew at the battle stations.</summary>
internal static class BattleStationArea
{
    public static void Map(Routes routes)
    {
        routes.Post("battle_stations/add_crew", call => Stations.Seat(call, call.Int("crew"), call.Int("index")), "crew", "index");
        routes.Post("battle_stations/remove_crew", call => Stations.Leave(call, call.Int("crew")), "crew");
        routes.Post("battle_stations/force_sync", call => Stations.SeatAll(call, call.Text("roster_ids")), "roster_ids");
    }
}
