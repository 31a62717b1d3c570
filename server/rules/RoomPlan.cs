using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A room of every fleet's starbase, as world/starbase.json has it.</summary>
internal sealed class RoomPlan(JsonObject json)
{
    private const string List = "rooms";

    public int Id => json.Int("id");
    public string Symbol => json.Text("symbol");
    public string Name => json.Text("name");
    public string Description => json.Text("description");
    public string Picture => json.Text("picture");

    /// <summary>The symbols of what it is built of.</summary>
    public IEnumerable<string> Needs => json["needs"].Texts();

    public IReadOnlyList<EffectPlan> Effects => [.. json["effects"].Objects().Select(effect => new EffectPlan(effect))];

    /// <summary>What a room that sorts what is left over makes of it, for each level; null for all others.</summary>
    public JsonNode? Crate => json["crate"];
    public bool IsReclaimer => Crate is not null;

    public static IReadOnlyList<RoomPlan> All(JsonNode station) => [.. station[List].Objects().Select(room => new RoomPlan(room))];

    public static RoomPlan Find(JsonNode station, int id) => new(station[List].WithId(id)!);
}
