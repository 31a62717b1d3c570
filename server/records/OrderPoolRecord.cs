using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What one side of a supply event wants. An order that is filled or exchanged makes room for the next.</summary>
internal sealed class OrderPoolRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string List = "adventures";

    public OrderPoolRecord(int goal, JsonObject reward, JsonObject goldenReward) : this(new JsonObject
    {
        ["id"] = goal + 1,
        ["goal_index"] = goal,
        [List] = new JsonArray(),
        ["rewards"] = new JsonArray(reward),
        ["golden_octopus_rewards"] = new JsonArray(goldenReward),
    })
    {
    }

    /// <summary>The place of the goal to which its points go.</summary>
    public int Goal => Json.Int("goal_index");

    public IReadOnlyList<OrderRecord> Orders => [.. Json[List].Objects().Select(order => new OrderRecord(order, Owner))];

    public IEnumerable<JsonObject> RewardsFor(OrderRecord order) => Json[order.IsGolden ? "golden_octopus_rewards" : "rewards"].Objects();

    public void Add(OrderRecord order) => Add(List, order);
}
