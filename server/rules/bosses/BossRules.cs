using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What world/bosses.json says of all battles against bosses.</summary>
internal sealed class BossRules(World world)
{
    private readonly JsonNode _json = world["bosses"];

    /// <summary>For how long a boss can be fought.</summary>
    public int Seconds => _json.Int("seconds");

    public JsonObject AccessCost => _json["access_cost"]!.AsObject();
    public int AttackCost => _json.Int("attack_cost");

    public IEnumerable<BossTierPlan> Tiers => _json["difficulties"].Objects().Select(tier => new BossTierPlan(tier));

    /// <summary>The shares of the hull that must be gone for rewards to all, in percent.</summary>
    public IEnumerable<JsonNode> Destruction => _json["destruction"]!.AsArray().Select(least => least!);

    /// <summary>Those of the chain of crew: see <see cref="BossChain"/>.</summary>
    public JsonObject Chain => _json["chain"]!.AsObject();
}
