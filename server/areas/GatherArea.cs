/*
 * Lets the player fulfil the orders of a supply event or exchange them for a price. Both requests
 * find the event and its pool through FindPool, and SupplyEvents.Replace then puts new orders in
 * place of the old.
 */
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
        var order = pool.Orders.FirstOrDefault(order => order.Id == call.Int("adventure")) ?? throw new GameError(400, "Nobody needs this any more");

        // Demands for the same item are added up before the check. If an order asks for 2 and
        // again for 3 of an item, 5 are needed; checked one by one, a stock of 4 would pass both.
        var demands = order.Demands.GroupBy(demand => demand.Item, demand => demand.Count).ToDictionary(same => same.Key, same => same.Sum());
        if (!demands.All(demand => Inventory.Has(call, demand.Key, demand.Value)))
            throw new GameError(400, "You don't have all of it");

        foreach (var (archetypeId, count) in demands)
            Inventory.Take(call, archetypeId, count);
        // ToList works the rewards out now, while the order is still in the pool.
        Grants.Answer(call, pool.RewardsFor(order).ToList());
        SupplyEvents.Replace(call, running, pool, order);
        call.Did("supply_order", with: order);
    }

    private static void Refresh(Call call)
    {
        var (running, pool) = FindPool(call);
        // One price exchanges the whole pool, however many orders it has.
        Wallet.Pay(call, running.Supplies!.ExchangePrice);
        foreach (var order in pool.Orders)
            SupplyEvents.Replace(call, running, pool, order);
    }

    private static (EventRecord Running, OrderPoolRecord Pool) FindPool(Call call)
    {
        // The phase must be the one now open, so a client that still shows an earlier phase is
        // refused.
        var running = SupplyEvents.Open(call).FirstOrDefault(running => running.Instance == call.Int("event_instance_id") && running.OpenedPhase == call.Int("phase"))
            ?? throw new GameError(400, "This event is over");
        return (running, running.Supplies!.Pools.FirstOrDefault(pool => pool.Id == call.Int("pool")) ?? throw new GameError(400, "Nobody needs this any more"));
    }
}
