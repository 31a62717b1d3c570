using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A goal that fleets have every day, as world/fleetgoals.json has it.</summary>
internal sealed class FleetGoalPlan(JsonObject json)
{
    public int Id => json.Int("id");
    public string Name => json.Text("name");
    public string Description => json.Text("description");

    /// <summary>The deed that it counts, and how many of it are everybody's share.</summary>
    public string Category => json.Text("category");
    public int Each => json.Int("each");

    /// <summary>Where the client leads for it, its place in the list, and the feature that has to be open.</summary>
    public string Area => json.Text("area");
    public int Order => json.Int("sort_priority");
    public string? Feature => (string?)json["feature"];

    /// <summary>What each step brings, with the quantities.</summary>
    public IReadOnlyList<JsonObject> Rewards => [.. json["rewards"].Objects()];

    public static IEnumerable<FleetGoalPlan> All(World world) => world["fleetgoals"].Objects().Select(goal => new FleetGoalPlan(goal));
}
