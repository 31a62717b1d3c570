using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A captain's bridge, as world/bridges.json has it.</summary>
internal sealed class BridgePlan(JsonObject json)
{
    private const string File = "bridges";

    public int Id => json.Int("id");
    public string Symbol => json.Text("symbol");
    public int Levels => json.Int("max_level");

    public IReadOnlyList<BridgeBuffPlan> Buffs => [.. json["buffs"].Objects().Select(buff => new BridgeBuffPlan(buff))];

    /// <summary>The symbols of what its steps take, the rarest last.</summary>
    public IEnumerable<string> Items => json["items"].Texts();

    /// <summary>What a level brings, more of it on each.</summary>
    public IEnumerable<RewardRecord> Rewards => json["rewards"].Objects().Select(reward => new RewardRecord(reward));

    /// <summary>Who comes at the end of the later levels, and from which on.</summary>
    public JsonObject Guest => json["crew"]!.AsObject();
    public int FirstGuest => Guest.Int("from_level");

    public static IEnumerable<BridgePlan> All(World world) => world[File].Objects().Select(bridge => new BridgePlan(bridge));

    public static BridgePlan Of(World world, BridgeRecord bridge) => new(world[File].WithId(bridge.Id)!);
}

/// <summary>A buff of a bridge, as the world's data has it.</summary>
internal sealed class BridgeBuffPlan(JsonObject json)
{
    public string Symbol => json.Text("symbol");
    public string Name => json.Text("name");
    public JsonObject Icon => Records.Icon(json.Text("icon"));

    /// <summary>Whether it goes on behind the last level.</summary>
    public bool IsUnlimited => json.Is("unlimited");

    public IEnumerable<EffectPlan> Effects => json["effects"].Objects().Select(effect => new EffectPlan(effect));
}
