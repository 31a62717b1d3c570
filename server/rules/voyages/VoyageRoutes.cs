using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Where the next voyage leads. Each asks for other skills, another ship and other people, and the next comes when a ship is home.</summary>
internal static class VoyageRoutes
{
    private const string Sailed = "voyages_sailed";

    /// <summary>The voyages that a player can begin.</summary>
    public static JsonArray Offers(World world, PlayerState player)
    {
        var offers = world["voyages"]["descriptions"]!.DeepClone().AsArray();
        foreach (var (key, value) in Route(world, player.Hidden.Int(Sailed, 0)))
            offers.Objects().First(VoyageRun.IsCommon)[key] = value;
        return offers;
    }

    public static void Change(Call call)
    {
        var sailed = call.Player.Hidden.Int(Sailed, 0) + 1;
        call.Remember(Sailed, sailed);
        var offer = call.Character["voyage_descriptions"].Objects().First(VoyageRun.IsCommon);
        foreach (var (key, value) in Route(call.World, sailed))
            call.Set(offer, key, value);
    }

    private static IEnumerable<(string Key, JsonNode? Value)> Route(World world, int sailed)
    {
        var routes = world["voyages"]["routes"]!.AsArray();
        var route = routes[sailed % routes.Count]!.AsObject();
        foreach (var key in new[] { "name", "ship_trait", "skills" })
            yield return (key, route[key]!.DeepClone());
        var seats = world["voyages"]["descriptions"].Objects().First(VoyageRun.IsCommon)["crew_slots"]!.DeepClone().AsArray();
        foreach (var (seat, trait) in seats.Objects().Zip(route["traits"].Texts()))
            seat["trait"] = trait;
        yield return ("crew_slots", seats);
    }
}
