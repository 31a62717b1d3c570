using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

public class WorldTests
{
    private readonly World _world = new();

    [Fact]
    public void Names_in_the_data_refer_to_what_exists()
    {
        var systems = _world["places"]["systems"]!.AsArray();
        var places = _world["places"]["places"]!.AsArray();
        var factions = _world["factions"].AsArray();
        var quests = _world["quests"].AsArray();

        AssertKnown(places, systems.Select(s => s!["default_place"]), quests.Select(q => q!["place"]).OfType<JsonNode>());
        AssertKnown(systems, places.Select(p => p!["system"]), factions.Select(f => f!["home_system"]));
        AssertKnown(factions, systems.Select(s => s!["faction"]));
        AssertKnown(quests, _world["missions"].AsArray().SelectMany(m => m!["quests"]!.AsArray()).Select(q => q!["symbol"]));
        AssertKnown(_world["crew"].AsArray(), factions.Select(f => f!["representative"]));
        AssertKnown(_world["items"].AsArray(), _world["ships"].AsArray().Select(s => s!["schematic"]));
        AssertKnown(_world["items"].AsArray(), _world["items"].AsArray().SelectMany(i => i!["recipe"]?.AsObject() ?? []).Select(part => JsonValue.Create(part.Key)));
        AssertKnown(_world["ships"].AsArray(), _world["items"].AsArray().Select(i => i!["ship"]).OfType<JsonNode>());

        var traits = _world["config"]["trait_names"]!.AsObject().Select(t => t.Key);
        Assert.Empty(_world["crew"].AsArray().SelectMany(c => c!["traits"]!.AsArray()).Select(t => (string)t!).Except(traits));
    }

    [Fact]
    public void Archetypes_have_ids_of_their_own()
    {
        var ids = new[] { "crew", "items", "ships", "archetypes" }.SelectMany(file => _world[file].AsArray()).Select(a => (int)a!["id"]!);
        Assert.Empty(ids.GroupBy(id => id).Where(same => same.Count() > 1).Select(same => same.Key));
    }

    private static void AssertKnown(JsonArray records, params IEnumerable<JsonNode?>[] symbols) =>
        Assert.Empty(symbols.SelectMany(s => s).Select(s => (string)s!).Except(records.Select(r => (string)r!["symbol"]!)));
}
