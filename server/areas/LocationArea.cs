/*
 * Answers which systems and places the world data holds, by symbol alone, and has visitors come or
 * go every 40 seconds. Both lists end in List, which takes the symbol of each record and answers
 * under "result".
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Who is at the same place.</summary>
internal static class LocationArea
{
    public static void Map(Routes routes)
    {
        routes.Get("location/players/*", VisitorRecord.Repeat);
        routes.Get("admin/list_systems", call => List(call, call.World["places"]["systems"].Objects()));
        routes.Get("admin/give_place", call => Charts.Reveal(call, call.Text("place")), "place");
        routes.Get("admin/list_places_in_system", ListPlaces, "system");
        routes.Every(TimeSpan.FromSeconds(40), "visitors", Visitors.ComeOrGo);
    }

    private static void ListPlaces(Call call)
    {
        // A system without places and an unknown one look the same here: both leave the list empty
        // and end in the 400 below.
        var places = call.World["places"]["places"].Objects().Where(place => place.Text("system") == call.Text("system")).ToList();
        if (places.Count == 0) throw new DeveloperError(400, "There is no such system");
        List(call, places);
    }

    private static void List(Call call, IEnumerable<JsonObject> records) =>
        call.Ephemeral("result", new JsonArray([.. records.Select(record => (JsonNode)record.Text("symbol"))]));
}
