using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>One of those who stand in the way.</summary>
internal sealed class ContestRecord(JsonObject json) : WireRecord(json, call: null)
{
    /// <summary>Counts from 1 within its encounter.</summary>
    public int Number => Json.Int("desc_id");

    /// <summary>One of <see cref="DecisionState"/>.</summary>
    public string State { get => Json.Text("state"); set => Set("state", value); }

    /// <summary>One or two.</summary>
    public IEnumerable<string> Skills => Json["skills"]!.AsObject().Select(skill => (string)skill.Value!).Where(skill => skill != "none");

    /// <summary>How likely a critical of theirs is, in percent. Only leaders have any.</summary>
    public int CriticalChance => Json.Int("boss_crit_chance");
    public bool IsLeader => CriticalChance > 0;
    public (int Min, int Max) LeaderRange => (Json.Int("boss_min_prof"), Json.Int("boss_max_prof"));

    /// <summary>How it stands, for clients that know the rest.</summary>
    public JsonObject Describe() => new() { ["desc_id"] = Number, ["state"] = State };
}
