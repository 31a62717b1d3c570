using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Which systems a captain can reach. More open with his level; until then nobody knows their places.</summary>
internal static class Charts
{
    /// <param name="before">The charts that the captain has had, for what he did there.</param>
    public static JsonObject For(World world, int level, JsonNode? before = null)
    {
        var systems = world["places"]["systems"]!.DeepClone().AsArray();
        var places = world["places"]["places"]!.DeepClone().AsArray();
        foreach (var system in systems.Objects())
            system["active"] = IsOpen(world, system.Text("symbol"), level);
        foreach (var place in places.Objects())
        {
            if (!IsOpen(world, place.Text("system"), level))
                place["display_name"] = "";
            if (before?["places"].WithId(place.Int("id"))?["visited"] is { } visited)
                place["visited"] = visited.DeepClone();
        }
        return new() { ["id"] = 1, ["places"] = places, ["systems"] = systems };
    }

    /// <summary>Opens what the captain's level has come to.</summary>
    public static void Open(Call call)
    {
        var (charts, level) = (call.Character["navmap"]!, call.Player.Level);
        foreach (var system in charts["systems"].Objects().Where(system => !system.Is("active") && IsOpen(call.World, system.Text("symbol"), level)))
        {
            call.Set(system, "active", true);
            foreach (var place in charts["places"].Objects().Where(place => place.Text("system") == system.Text("symbol")))
                call.Set(place, "display_name", call.World["places"]["places"].WithId(place.Int("id"))!.Text("display_name"));
        }
    }

    /// <summary>Tells the captain of a place, and opens its system whatever his level is.</summary>
    public static void Reveal(Call call, string symbol)
    {
        var known = call.World["places"]["places"].Objects().FirstOrDefault(place => place.Text("symbol") == symbol) ?? throw new GameError(400, "There is no such place");
        var charts = call.Character["navmap"]!;
        call.Set(charts["places"].WithId(known.Int("id"))!, "display_name", known.Text("display_name"));
        call.Set(charts["systems"].Objects().First(system => system.Text("symbol") == known.Text("system")), "active", true);
    }

    private static bool IsOpen(World world, string system, int level) => level >= world["places"]["opens_at_level"].Int(system, 0);
}
