using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The captain's bridges: buffs to raise, and the rewards that they unlock.</summary>
internal static class CaptainsBridgeArea
{
    public static void Map(Routes routes)
    {
        routes.Post("captains_bridge/upgrade_buff", Upgrade, "buff_id", "symbol");
        routes.Post("captains_bridge/claim_reward", call => Claim(call, [call.Int("reward_position")]), "reward_position", "symbol");
        routes.Post("captains_bridge/claim_all_rewards", call => Claim(call, [.. Open(Bridge(call))]), "symbol");
        routes.Post("captains_bridge/save_last_opened_bridge",
            call => call.Set(call.Character["character_preferences"]!.AsObject(), "last_opened_bridge", call.Text("symbol")), "symbol");
    }

    private static void Upgrade(Call call)
    {
        var bridge = Bridge(call);
        var buff = bridge["buffs"].WithId(call.Int("buff_id")) ?? throw new GameError(400, "There is no such buff");
        if (buff.Int("level") >= buff.Int("max_level"))
            throw new GameError(400, "The buff can't rise any further");
        foreach (var cost in buff["levels"]![buff.Int("level")]!["cost"].Objects())
            Inventory.Take(call, cost.Int("archetype_id"), cost.Int("count"));
        call.Set(buff, "level", buff.Int("level") + 1);
        Buffs.Update(call);
    }

    private static void Claim(Call call, List<int> positions)
    {
        var bridge = Bridge(call);
        if (positions.Count == 0 || positions.Except(Open(bridge)).Any())
            throw new GameError(400, "There is nothing to claim");
        var rewards = Rewards(bridge);
        Grants.Answer(call, positions.Select(at => rewards[at]!.AsObject()));
        call.Set(bridge, "claimed_rewards_positions", new JsonArray([.. bridge["claimed_rewards_positions"]!.AsArray().Select(p => p!.DeepClone()), .. positions.Select(p => (JsonNode)p)]));
    }

    // Each reward opens with its share of all buff levels.
    private static IEnumerable<int> Open(JsonObject bridge)
    {
        var buffs = bridge["buffs"].Objects().ToList();
        var (reached, most, count) = (buffs.Sum(b => b.Int("level")), buffs.Sum(b => b.Int("max_level")), Rewards(bridge).Count);
        var claimed = bridge["claimed_rewards_positions"].Ints().ToList();
        return Enumerable.Range(0, count).Where(at => reached * count >= (at + 1) * most && !claimed.Contains(at));
    }

    private static JsonArray Rewards(JsonObject bridge) =>
        bridge["rewards_per_level"]![$"{bridge.Int("level") - 1}"]?["rewards"]?.AsArray() ?? [];

    private static JsonObject Bridge(Call call) =>
        call.Player["captains_bridge_root"]["captain_bridges"]?[call.Text("symbol")]?.AsObject() ?? throw new GameError(400, "There is no such bridge");
}
