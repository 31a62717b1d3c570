using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Phases in which people ask for things that the captain finds or makes. Each faction has orders of its own.</summary>
internal sealed class SupplyEvents : EventContent
{
    private const int Offered = 4;
    private const int OrderPoints = 60, GoldenPoints = 400;

    public override string Kind => EventKind.Supplies;

    public override JsonObject Begin(World world, EventRecord running, JsonObject phase)
    {
        var pools = new PhasePlan(phase).Goals.Select((goal, place) =>
        {
            var pool = new OrderPoolRecord(place, Points(running, OrderPoints, goal.FactionId), Points(running, GoldenPoints, goal.FactionId));
            var first = running.Instance * 1000 + phase.GetElementIndex() * 500 + place * 100 + 1;
            for (var i = 0; i < Offered; i++)
                pool.Add(Next(world, phase, pool, first + i));
            return pool;
        });
        return new SuppliesRecord([])
        {
            Pools = pools,
            CrewFactors = EventPlan.Of(world, running).CrewFactors,
            MoreChance = 0.05,
            ExchangePrice = Wallet.Price("PremiumEarnable", 10),
            TakesBoosts = true,
        };
    }

    /// <summary>The events whose orders can be filled now.</summary>
    public static IEnumerable<EventRecord> Open(Call call) => GameEvents.Open(call, EventKind.Supplies);

    /// <summary>Takes an order off the list, and puts the next one there.</summary>
    public static void Replace(Call call, EventRecord running, OrderPoolRecord pool, OrderRecord order)
    {
        var phase = EventPlan.Of(call.World, running).Phases[running.OpenedPhase].Json;
        var next = Next(call.World, phase, pool, pool.Orders.Max(other => other.Id) + 1);
        order.Remove();
        pool.Add(next);
    }

    // They come in turn, and none twice at a time.
    private static OrderRecord Next(World world, JsonObject phase, OrderPoolRecord pool, int id)
    {
        var orders = phase["orders"]![pool.Goal].Objects().ToList();
        var offered = pool.Orders.Select(order => order.Name).ToHashSet();
        var next = Enumerable.Range(id - 1, orders.Count).Select(at => orders[at % 100 % orders.Count]).First(order => !offered.Contains(order.Text("name")));
        return new(id, next.Text("name"), next.Text("reason"), next["demands"]!.AsObject().Select(demand => (ItemKind.Find(world, demand.Key)!.Id, (int)demand.Value!)), next.Is("golden"));
    }
}
