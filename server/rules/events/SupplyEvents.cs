using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Phases in which people ask for things that the captain finds or makes. Each faction has orders of its own.</summary>
internal sealed class SupplyEvents : EventContent
{
    private const int Offered = 4;
    private const int OrderPoints = 60, GoldenPoints = 400;

    public override string Kind => "gather";

    public override JsonObject Begin(World world, JsonObject running, JsonObject phase)
    {
        var pools = phase["goals"].Objects().Select((goal, place) =>
        {
            var faction = goal.Int("faction", -1);
            var pool = new JsonObject
            {
                ["id"] = place + 1,
                ["goal_index"] = place,
                ["adventures"] = new JsonArray(),
                ["rewards"] = new JsonArray(Points(running, OrderPoints, faction)),
                ["golden_octopus_rewards"] = new JsonArray(Points(running, GoldenPoints, faction)),
            };
            var first = running.Int("instance_id") * 1000 + phase.GetElementIndex() * 500 + place * 100 + 1;
            for (var i = 0; i < Offered; i++)
                pool["adventures"]!.AsArray().Add(Next(world, phase, pool, first + i));
            return pool;
        });
        return new()
        {
            ["content_type"] = Kind,
            ["gather_pools"] = new JsonArray([.. pools]),
            ["crew_bonuses"] = world.Find("events", running.Text("symbol"))!["crew_bonuses"]!.DeepClone(),
            ["craft_bonus"] = 0.05,
            ["refresh_cost"] = new JsonObject { ["currency"] = "PremiumEarnable", ["amount"] = 10 },
            ["supports_boosts"] = true,
        };
    }

    /// <summary>The events whose orders can be filled now.</summary>
    public static IEnumerable<JsonObject> Open(Call call) => GameEvents.Open(call, "gather");

    /// <summary>Takes an order off the list, and puts the next one there.</summary>
    public static void Replace(Call call, JsonObject running, JsonObject pool, JsonObject order)
    {
        var phase = call.World.Find("events", running.Text("symbol"))!["phases"]![running.Int("opened_phase")]!.AsObject();
        var next = Next(call.World, phase, pool, pool["adventures"].Objects().Max(other => other.Int("id")) + 1);
        call.Remove(order);
        call.Add(pool["adventures"]!.AsArray(), next);
    }

    // They come in turn, and none twice at a time.
    private static JsonObject Next(World world, JsonObject phase, JsonObject pool, int id)
    {
        var orders = phase["orders"]![pool.Int("goal_index")].Objects().ToList();
        var offered = pool["adventures"].Objects().Select(order => order.Text("name")).ToHashSet();
        var next = Enumerable.Range(id - 1, orders.Count).Select(at => orders[at % 100 % orders.Count]).First(order => !offered.Contains(order.Text("name")));
        return new()
        {
            ["id"] = id,
            ["name"] = next.Text("name"),
            ["description"] = next.Text("reason"),
            ["demands"] = new JsonArray([.. next["demands"]!.AsObject().Select(demand => new JsonObject { ["archetype_id"] = world.Find("items", demand.Key)!.Int("id"), ["count"] = (int)demand.Value! })]),
            ["golden_octopus"] = next.Is("golden"),
        };
    }
}
