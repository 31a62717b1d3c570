using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>One of the captain's bridges, on the level that it has come to.</summary>
internal sealed class BridgeRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string Root = "captains_bridge_root", List = "captain_bridges", Upgrades = "buffs";

    /// <summary>One that no player has yet.</summary>
    public BridgeRecord(int id, string symbol, int levels) : this(new JsonObject { ["id"] = id, ["group_symbol"] = symbol, ["max_level"] = levels }) => IsUntold = true;

    public string Symbol => Json.Text("group_symbol");

    /// <summary>Counts from 1.</summary>
    public int Level { get => Json.Int("level"); set => Set("level", value); }
    public int MaxLevel => Json.Int("max_level");

    /// <summary>What the buffs of a level unlock together, one after the other.</summary>
    public IEnumerable<IEnumerable<JsonObject>> RewardsOfLevels
    {
        set => Set("rewards_per_level", new JsonObject(value.Select((rewards, level) => KeyValuePair.Create($"{level}", (JsonNode?)new JsonObject { ["rewards"] = new JsonArray([.. rewards]) }))));
    }

    /// <summary>That of the present level.</summary>
    public IReadOnlyList<JsonObject> Rewards => [.. Json["rewards_per_level"]![$"{Level - 1}"]?["rewards"].Objects() ?? []];

    /// <summary>The places of those that have been claimed.</summary>
    public IReadOnlyList<int> Claimed { get => [.. Json["claimed_rewards_positions"].Ints()]; set => Set("claimed_rewards_positions", new JsonArray([.. value.Select(at => (JsonNode)at)])); }

    public IReadOnlyList<BridgeBuffRecord> Buffs
    {
        get => [.. Json[Upgrades].Objects().Select(buff => new BridgeBuffRecord(buff, Owner) { IsUntold = IsUntold })];
        set => Set(Upgrades, new JsonArray([.. value.Select(buff => buff.Json)]));
    }

    public static IEnumerable<BridgeRecord> Of(PlayerState player, Call? call = null) => player[Root][List]?.AsObject().Select(bridge => new BridgeRecord(bridge.Value!.AsObject(), call)) ?? [];

    /// <summary>That of somebody who signs in only after this; null when he doesn't have it yet.</summary>
    public static BridgeRecord? Untold(PlayerState player, string symbol) => Sample(player, symbol) is { } bridge && bridge.ContainsKey(Upgrades) ? new(bridge) { IsUntold = true } : null;

    /// <summary>How far the data of a player in the middle of the game says he is; null for others.</summary>
    public static JsonObject? Sample(PlayerState player, string symbol) => player[Root][List]?[symbol]?.AsObject();

    /// <summary>Gives it to somebody who signs in only after this.</summary>
    public static void Put(PlayerState player, BridgeRecord bridge)
    {
        player[Root]["id"] = 8901;
        player[Root].Child(List)[bridge.Symbol] = bridge.Json;
    }
}

/// <summary>A buff of a bridge's present level, which rises by steps.</summary>
internal sealed class BridgeBuffRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    /// <param name="number">Its place among the buffs of its level.</param>
    public BridgeBuffRecord(int bridge, int level, int number) : this(new JsonObject { ["id"] = bridge * 1000 + level * 10 + number, ["bridge_id"] = bridge })
    {
    }

    public JsonObject Icon { set => Set("icon", value); }
    public string Name { set => Set("name", value); }
    public string Symbol { get => Json.Text("symbol"); set => Set("symbol", value); }

    /// <summary>The level of the bridge to which it belongs, counted from 0.</summary>
    public int BridgeLevel { set => Set("index", value); }

    /// <summary>How many steps have been taken, and at how many it is full.</summary>
    public int Level { get => Json.Int("level"); set => Set("level", value); }
    public int MaxLevel { get => Json.Int("max_level"); set => Set("max_level", value); }

    public IReadOnlyList<BridgeStepRecord> Steps
    {
        get => [.. Json["levels"].Objects().Select(step => new BridgeStepRecord(step))];
        set => Set("levels", new JsonArray([.. value.Select(step => step.Json)]));
    }
}

/// <summary>What a buff of a bridge does after a step, and what that takes.</summary>
internal sealed class BridgeStepRecord(JsonObject json) : WireRecord(json, call: null)
{
    public BridgeStepRecord(IEnumerable<BuffRecord> effects, IEnumerable<(int Item, int Count)> costs) : this(new JsonObject
    {
        ["buffs"] = BuffRecord.List(effects),
        ["cost"] = new JsonArray([.. costs.Select(cost => new JsonObject { ["archetype_id"] = cost.Item, ["count"] = cost.Count })]),
    })
    {
    }

    public IEnumerable<(int Item, int Count)> Costs => Json["cost"].Objects().Select(cost => (cost.Int("archetype_id"), cost.Int("count")));
}
