using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Where a common voyage leads, as the world's data has it.</summary>
internal sealed class VoyageWayPlan(JsonObject json)
{
    public string Symbol => json.Text("symbol");
    public string Name => json.Text("name");

    /// <summary>What it asks for: the main skills, the ship's trait, and that of whoever sits at each place.</summary>
    public JsonObject Skills => json["skills"]!.DeepClone().AsObject();
    public string ShipTrait => json.Text("ship_trait");
    public IEnumerable<string> Traits => json["traits"].Texts();

    /// <summary>What can be found only there, and of what the captain takes one at home.</summary>
    public IEnumerable<JsonObject> Finds => json["finds"].Objects();
    public JsonNode Choice => json["choice"]!;

    /// <summary>What is told only there; null for nothing.</summary>
    public JsonNode? Watches => json["watches"];

    public static List<VoyageWayPlan> All(World world) => [.. world["voyages"]["routes"].Objects().Select(way => new VoyageWayPlan(way))];
}
