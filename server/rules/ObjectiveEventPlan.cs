using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>An event that sets objectives, as world/objectiveevents.json has it.</summary>
internal sealed class ObjectiveEventPlan(JsonObject json)
{
    public string Name => json.Text("name");
    public string Description => json.Text("description");
    public int MinLevel => json.Int("level_gate");
    public string Image => json.Text("image");

    /// <summary>The symbols of its objectives, and which are closed behind which others.</summary>
    public IEnumerable<string> Objectives => json["objectives"].Texts();
    public JsonNode Locks => json["prerequisites"]!;

    /// <summary>For whoever completes all of them, and for everybody who has taken part.</summary>
    public JsonNode Rewards => json["rewards"]!;
    public JsonNode Participation => new JsonArray(json["participation"]!.DeepClone());

    public static List<ObjectiveEventPlan> All(World world) => [.. world["objectiveevents"].Objects().Select(plan => new ObjectiveEventPlan(plan))];

    /// <summary>That of an event which the player has. Each begins with another objective.</summary>
    public static int PlaceOf(World world, ObjectiveEventRecord running) =>
        All(world).FindIndex(plan => ObjectiveArchetype.Find(world, plan.Objectives.First())!.Id == running.Archetypes.First());
}
