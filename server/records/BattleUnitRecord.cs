using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>One of the two ships of a battle.</summary>
internal sealed class BattleUnitRecord(JsonObject json) : WireRecord(json, call: null)
{
    private const string Numbers = "stats", OfCrew = "bonuses";

    private static readonly string[] _stats = ["attack", "attacks_per_second", "accuracy", "evasion", "crit_chance", "crit_bonus", "shield_regen"];

    /// <param name="ship">Somebody's, or one of the world's opponents.</param>
    /// <param name="charge">How long it takes to charge an action.</param>
    public BattleUnitRecord(JsonObject ship, string model, int seed, JsonNode charge) : this(new JsonObject
    {
        ["model"] = model,
        ["icon"] = (ship["ship_icon"] ?? ship["icon"])!.DeepClone(),
        ["max_shields"] = ship.Int("shields"),
        ["max_hull"] = ship["hull"]!.DeepClone(),
        ["seed"] = seed,
        [Numbers] = new JsonObject(_stats.Select(stat => KeyValuePair.Create(stat, (JsonNode?)ship[stat]!.DeepClone())).Prepend(new("charge_duration", charge.DeepClone()))),
        ["actions"] = ship["actions"]!.DeepClone(),
    })
    {
    }

    public int MaxShields => Json.Int("max_shields");
    public long MaxHull { get => Json.Long("max_hull"); set => Set("max_hull", value); }

    /// <summary>With which the battle begins. A ship that doesn't say so is whole.</summary>
    public long Hull { get => Json.ContainsKey("hull") ? Json.Long("hull") : MaxHull; set => Set("hull", value); }

    /// <summary>Of the chances of its shots.</summary>
    public int Seed => Json.Int("seed");

    public int Attack => Stats.Int("attack");
    public int ShieldRegen => Stats.Int("shield_regen");

    /// <summary>With what the equipment of the crew adds to it.</summary>
    public int CriticalBonus => Stats.Int("crit_bonus") + Json[OfCrew].Int("crit_bonus", 0);

    /// <summary>What the equipment of the crew adds to each of the ship's numbers.</summary>
    public JsonObject Bonuses { set => Set(OfCrew, value); }

    public IReadOnlyList<ActionRecord> Actions => [.. Json["actions"].Objects().Select(action => new ActionRecord(action))];

    private JsonObject Stats => Json[Numbers]!.AsObject();

    public void Add(ActionRecord action) => Json["actions"]!.AsArray().Add(action.Json.DeepClone());

    /// <summary>Raises one of its numbers by a share.</summary>
    public void Strengthen(string stat, decimal share)
    {
        var record = Json.ContainsKey(stat) ? Json : Stats;
        record[stat] = (int)(record.Long(stat) * (1 + share));
    }
}
