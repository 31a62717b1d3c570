using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The orders of an event: people who need things, and give points for them.</summary>
internal static class GatherArea
{
    public static void Map(Routes routes)
    {
        routes.Post("gather/complete", Complete, "event_instance_id", "phase", "pool", "adventure");
        routes.Post("gather/refresh", Refresh, "event_instance_id", "phase", "pool");
    }

    private static void Complete(Call call)
    {
        var (running, pool) = FindPool(call);
        var order = pool["adventures"].WithId(call.Int("adventure")) ?? throw new GameError(400, "Nobody needs this any more");

        var demands = order["demands"].Objects().GroupBy(d => d.Int("archetype_id"), d => d.Int("count")).ToDictionary(same => same.Key, same => same.Sum());
        if (!demands.All(demand => Inventory.Has(call, demand.Key, demand.Value)))
            throw new GameError(400, "You don't have all of it");

        foreach (var (archetypeId, count) in demands)
            Inventory.Take(call, archetypeId, count);
        Grants.Answer(call, pool[order.Is("golden_octopus") ? "golden_octopus_rewards" : "rewards"].Objects().ToList());
        SupplyEvents.Replace(call, running, pool, order);
        call.Did("supply_order", with: order);
    }

    private static void Refresh(Call call)
    {
        var (running, pool) = FindPool(call);
        Wallet.Pay(call, running["content"]!["refresh_cost"]!.AsObject());
        foreach (var order in pool["adventures"].Objects().ToList())
            SupplyEvents.Replace(call, running, pool, order);
    }

    private static (JsonObject Running, JsonObject Pool) FindPool(Call call)
    {
        var running = SupplyEvents.Open(call).FirstOrDefault(running => running.Int("instance_id") == call.Int("event_instance_id") && running.Int("opened_phase") == call.Int("phase"))
            ?? throw new GameError(400, "This event is over");
        return (running, running["content"]!["gather_pools"].WithId(call.Int("pool")) ?? throw new GameError(400, "Nobody needs this any more"));
    }
}
