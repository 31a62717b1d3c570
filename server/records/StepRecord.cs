/*
 * Wraps JSON objects that pair points with rewards, read from an array by All and gathered into a
 * new one by List.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What so many points of an event bring.</summary>
internal sealed class StepRecord(JsonObject json) : WireRecord(json, call: null)
{
    public StepRecord(int points, JsonArray rewards) : this(new JsonObject { ["points"] = points, ["rewards"] = rewards })
    {
    }

    public int Points => Json.Int("points");
    public IEnumerable<JsonObject> Rewards => Json["rewards"].Objects();

    public static IReadOnlyList<StepRecord> All(JsonNode? steps) => [.. steps.Objects().Select(step => new StepRecord(step))];

    /// <summary>
    /// Nodes go in without a DeepClone here, so none may still have a parent.
    /// </summary>
    public static JsonArray List(IEnumerable<StepRecord> steps) => new([.. steps.Select(step => step.Json)]);
}
