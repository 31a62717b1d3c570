using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Enemies that an event's voyage waits for.</summary>
internal sealed class EncounterRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    /// <summary>One of <see cref="DecisionState"/>.</summary>
    public string State { get => Json.Text("state"); set => Set("state", value); }
    public bool IsOpen => State == DecisionState.Open;

    public IEnumerable<string> Traits => Json["traits"].Texts();

    public IReadOnlyList<ContestRecord> Contests => [.. Json["contests_data"].Objects().Select(contest => new ContestRecord(contest))];

    /// <summary>By which the points of the next victory are multiplied.</summary>
    public double Multiplier { get => Json.Number("encounter_vp_multiplier"); set => Set("encounter_vp_multiplier", value); }

    /// <summary>What it costs to bring somebody back.</summary>
    public JsonObject RevivePrice => Json["revive_cost"]!.AsObject();

    public void SetState(int contest, string state)
    {
        var contests = Contests.Select(known => new ContestRecord(known.Json.DeepClone().AsObject())).ToList();
        contests.First(known => known.Number == contest).State = state;
        Set("contests_data", new JsonArray([.. contests.Select(known => known.Json)]));
    }

    /// <summary>What the enemies bring in a skill. Those who come later bring more.</summary>
    public (int Min, int Max) RangeOf(string skill, int contest) =>
        (Json["skills"]![skill]!.Int("min_prof"), Json["skills"]![skill]!.Int("max_prof") + Json.Int("increment_prof") * contest);
}
