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
        if (place.Name.Length == 0)
            throw new GameError(400, "This place is on nobody's charts yet");
        call.Player.Hidden[Heading] = place.Symbol;
        call.HasChanges = true;
        // The client asks for no arrival within a system.
        if (place.System == call.Player.Position.System)
            MoveTo(call, place);
        call.Show(call.Character, "destination", place.Position.Json);
    }

    private static void Arrive(Call call)
    {
        var place = Find(call);
        // The reply may have been lost, so whoever is there may ask again.
        if ((string?)call.Player.Hidden[Heading] != place.Symbol && call.Player.Position.Place != place.Symbol)
            throw new GameError(400, "The ship has not set out for this place");
        MoveTo(call, place);
    }

    private static void MoveTo(Call call, LocationRecord place)
    {
        call.Player.Hidden.Remove(Heading);
        call.HasChanges = true;
        call.Player.Move(call, place.Position);
        place.Visited = true;
        MeetFaction(call, place.System);
    }

    /// <summary>Who comes to a faction's home gets to know it.</summary>
    private static void MeetFaction(Call call, string system)
    {
        foreach (var faction in FactionRecord.Of(call.Player, call).Where(faction => faction.HomeSystem == system && !faction.IsDiscovered))
            faction.IsDiscovered = true;
    }

    private static LocationRecord Find(Call call) =>
        ChartsRecord.Of(call).Places.FirstOrDefault(place => place.Symbol == call.Text("place")) ?? throw new GameError(400, "There is no such place");
}
