namespace LocalServer.Areas;

/// <summary>The adventures of events, in which the player hands items over.</summary>
internal static class GatherArea
{
    public static void Map(Routes routes) => routes.Post("gather/complete", Complete, "event_instance_id", "phase", "pool", "adventure");

    private static void Complete(Call call)
    {
        var running = call.Character["events"].Objects().FirstOrDefault(e => e.Int("instance_id") == call.Int("event_instance_id"));
        if (running is null || running.Int("opened_phase") != call.Int("phase"))
            throw new GameError(400, "This event is over");
        var pool = running["content"]?["gather_pools"].WithId(call.Int("pool"));
        var adventure = pool?["adventures"].WithId(call.Int("adventure")) ?? throw new GameError(400, "Nobody needs this any more");

        var demands = adventure["demands"].Objects().GroupBy(d => d.Int("archetype_id"), d => d.Int("count")).ToDictionary(same => same.Key, same => same.Sum());
        if (!demands.All(demand => Inventory.Has(call, demand.Key, demand.Value)))
            throw new GameError(400, "You don't have all of it");

        foreach (var (archetypeId, count) in demands)
            Inventory.Take(call, archetypeId, count);
        var rewards = pool![adventure.Is("golden_octopus") ? "golden_octopus_rewards" : "rewards"].Objects().ToList();
        Grants.Answer(call, rewards);
        call.Remove(adventure);
    }
}
