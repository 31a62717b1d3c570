using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>
/// Journeys. A reply that names a destination makes the ship set out, so the destination is told once and not kept. Whoever breaks
/// off a journey to another system is still where it began.
/// </summary>
internal static class TravelArea
{
    private const string Heading = "heading";

    public static void Map(Routes routes)
    {
        routes.Get("player/navigate_to_place", Navigate, "place");
        routes.Get("player/arrive_at_place", Arrive, "place");
    }

    private static void Navigate(Call call)
    {
        var place = Find(call);
        if (place.Text("display_name").Length == 0)
            throw new GameError(400, "This place is on nobody's charts yet");
        call.Player.Hidden[Heading] = place.Text("symbol");
        call.HasChanges = true;
        // The client asks for no arrival within a system.
        if (place.Text("system") == call.Character["location"]!.Text("system"))
            MoveTo(call, place);
        call.Show(call.Character, "destination", Location(place));
    }

    private static void Arrive(Call call)
    {
        var place = Find(call);
        // The reply may have been lost, so whoever is there may ask again.
        if ((string?)call.Player.Hidden[Heading] != place.Text("symbol") && call.Character["location"]!.Text("place") != place.Text("symbol"))
            throw new GameError(400, "The ship has not set out for this place");
        MoveTo(call, place);
    }

    private static void MoveTo(Call call, JsonObject place)
    {
        call.Player.Hidden.Remove(Heading);
        call.HasChanges = true;
        call.Set(call.Character, "location", Location(place));
        call.Set(place, "visited", true);
        MeetFaction(call, place.Text("system"));
    }

    /// <summary>Who comes to a faction's home gets to know it.</summary>
    private static void MeetFaction(Call call, string system)
    {
        foreach (var faction in FactionRecord.Of(call.Player, call).Where(faction => faction.HomeSystem == system && !faction.IsDiscovered))
            faction.IsDiscovered = true;
    }

    private static JsonObject Find(Call call) =>
        call.Character["navmap"]!["places"].Objects().FirstOrDefault(place => place.Text("symbol") == call.Text("place"))
        ?? throw new GameError(400, "There is no such place");

    private static JsonObject Location(JsonObject place) => new() { ["system"] = place.Text("system"), ["place"] = place.Text("symbol") };
}
