using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What a ship can do in a battle, or somebody at one of its stations.</summary>
internal sealed class ActionRecord(JsonObject json) : WireRecord(json, call: null)
{
    private const string Wait = "cooldown", FirstWait = "initial_cooldown", Lasts = "duration", Amount = "bonus_amount", Ability = "ability", Phases = "charge_phases";

    private static readonly string[] _more = ["status", Ability, "penalty", "limit", Phases];

    /// <summary>What one of the crew does. The times are in seconds.</summary>
    /// <param name="id">0 for somebody who isn't aboard.</param>
    /// <param name="kind">As the world's data has it, whose texts stay.</param>
    public ActionRecord(JsonObject archetype, int id, JsonObject kind, (int Wait, int FirstWait, int Lasts) usual, int bonus) : this(new JsonObject
    {
        ["name"] = kind.Text("name"),
        ["symbol"] = archetype.Text("symbol") + "_action",
        [Wait] = kind.Int(Wait, usual.Wait),
        [FirstWait] = kind.Int(FirstWait, usual.FirstWait),
        [Lasts] = kind.Int(Lasts, usual.Lasts),
        ["bonus_type"] = kind.Text("type"),
        [Amount] = bonus,
        ["icon"] = Records.Picture($"crew/{archetype.Text("symbol")}"),
        ["full_body"] = Records.Picture($"crew_full_body/{archetype.Text("symbol")}"),
        ["crew"] = id,
        ["crew_archetype_id"] = archetype.Int("id"),
    })
    {
    }

    public string Symbol => Json.Text("symbol");

    /// <summary>By how much it strengthens what it is about.</summary>
    public int Bonus { get => Json.Int(Amount, 0); set => Set(Amount, value); }

    public JsonNode Icon { set => Set("icon", value); }

    /// <summary>How often it can be used; below 1 as often as one likes.</summary>
    public int Limit => Json.Int("limit", 0);

    /// <summary>What its ability waits for, one of <see cref="ActionCondition"/>; null for an action that has none.</summary>
    public string? Condition => Json[Ability]?.Text("condition", "");

    /// <summary>How long it lasts at least, charged or not.</summary>
    public double Shortest => Json[Phases].Objects().Select(phase => phase[Lasts]).Append(Json[Lasts]).Min(Seconds);

    /// <summary>The most by which it strengthens anything, charged or not.</summary>
    public int MostBonus => Most(Json, Amount, Amount);

    /// <summary>Takes over what a kind of actions has beyond what all have.</summary>
    public void Add(JsonObject kind, Func<JsonNode, JsonNode> read)
    {
        foreach (var key in _more)
            if (kind[key] is { } more)
                Set(key, read(more));
    }

    /// <summary>Changes the times by those that somebody's home is known for.</summary>
    public void Change(JsonObject manner)
    {
        foreach (var time in (string[])[Wait, FirstWait, Lasts])
            Set(time, Json.Int(time) + manner.Int(time, 0));
    }

    public void SetTimes(int wait, int firstWait, int lasts)
    {
        Set(Wait, wait);
        Set(FirstWait, firstWait);
        Set(Lasts, lasts);
    }

    /// <summary>The most that it does with an ability, charged or not; 0 without it.</summary>
    /// <param name="type">One of <see cref="ActionAbility"/>.</param>
    public int AbilityOf(string type) => Json[Ability] is JsonObject ability && ability.Text("type") == type ? Most(ability, "amount", "ability_amount") : 0;

    private int Most(JsonObject of, string key, string ofPhase) => Json[Phases].Objects().Select(phase => phase.Int(ofPhase, 0)).Append(of.Int(key, 0)).Max();

    private static double Seconds(JsonNode? value) => value is null ? double.MaxValue : value.AsValue() is var number && number.TryGetValue<int>(out var whole) ? whole : number.GetValue<double>();
}

/// <summary>What actions do at once, as far as it can be checked.</summary>
internal static class ActionAbility
{
    public const string Boost = "Boost";
    public const string Attack = "DirectAttack";
    public const string CriticalBonus = "AddToCritBonus";
    public const string ShieldRegen = "AddToShieldRegen";
    public const string RepairShields = "RepairShield";
    public const string RepairHull = "RepairHull";
}

internal static class ActionCondition
{
    public const string AfterHit = "JustHitEnemy";
}
