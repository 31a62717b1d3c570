using System.Text.Json.Serialization;

namespace LocalServer;

/// <summary>One entry of a battle's log. Its keys are short, since there are thousands.</summary>
internal sealed record BattleEvent
{
    public const int Fire = 0, Hit = 1, ActionStart = 2, ShieldRegen = 4, RepairShield = 5, RepairHull = 6, HullRegen = 7, ForceCooldown = 8, Overcharge = 9, Reflection = 10;

    [JsonPropertyName("e")] public int Type { get; init; }
    [JsonPropertyName("t")] public float Time { get; init; }
    /// <summary>0 for the player, 1 for the enemy.</summary>
    [JsonPropertyName("a")] public int Actor { get; init; }
    /// <summary>The action that did it.</summary>
    [JsonPropertyName("i")] public int? Action { get; init; }
    [JsonPropertyName("n")] public int Suppressed { get; init; }
    /// <summary>The number of a shot, or of points when shields grow.</summary>
    [JsonPropertyName("s")] public int Number { get; init; }
    [JsonPropertyName("ht")] public int HitTarget { get; init; }
    [JsonPropertyName("hr")] public int HitRoll { get; init; }
    [JsonPropertyName("ct")] public int CritTarget { get; init; }
    [JsonPropertyName("cr")] public int CritRoll { get; init; }
    [JsonPropertyName("d")] public long Damage { get; init; }
    [JsonPropertyName("hd")] public long HullDamage { get; init; }
    [JsonPropertyName("sd")] public int Disrupted { get; init; }
    [JsonPropertyName("rd")] public long Reflected { get; init; }
    [JsonPropertyName("r")] public long Repaired { get; init; }
    [JsonPropertyName("h")] public long HullChange { get; init; }
}
