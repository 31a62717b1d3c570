using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Enemies that an event's voyage waits for.</summary>
internal sealed class EncounterRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string Least = "min_prof", Most = "max_prof";

    public EncounterRecord(int id) : this(new JsonObject { ["id"] = id, ["state"] = DecisionState.Open })
    {
    }

    /// <summary>One of <see cref="DecisionState"/>.</summary>
    public string State { get => Json.Text("state"); set => Set("state", value); }
    public bool IsOpen => State == DecisionState.Open;

    public IEnumerable<string> Traits { get => Json["traits"].Texts(); set => Set("traits", new JsonArray([.. value.Select(trait => JsonValue.Create(trait))])); }

    public IReadOnlyList<ContestRecord> Contests
    {
        get => [.. Json["contests_data"].Objects().Select(contest => new ContestRecord(contest))];
        set => Set("contests_data", new JsonArray([.. value.Select(contest => contest.Json)]));
    }

    public int Count { set => Set("contests_count", value); }

    /// <summary>The antimatter that a defeat costs.</summary>
    public int Penalty { set => Set("contest_antimatter_penalty", value); }

    /// <summary>By which the points of the next victory are multiplied.</summary>
    public double Multiplier { get => Json.Number("encounter_vp_multiplier"); set => Set("encounter_vp_multiplier", value); }

    /// <summary>What it costs to bring somebody back.</summary>
    public JsonObject RevivePrice { get => Json["revive_cost"]!.AsObject(); set => Set("revive_cost", value); }

    public void SetState(int contest, string state)
    {
        var contests = Contests.Select(known => new ContestRecord(known.Json.DeepClone().AsObject())).ToList();
        contests.First(known => known.Number == contest).State = state;
        Contests = contests;
    }

    /// <summary>How much more each contest's enemy brings than the one before.</summary>
    public int Growth { set => Set("increment_prof", value); }

    /// <summary>What the first of them brings in each skill.</summary>
    public IEnumerable<(string Skill, (int Min, int Max) Range)> Ranges
    {
        set => Set("skills", new JsonObject(value.Select(known => KeyValuePair.Create(known.Skill, (JsonNode?)new JsonObject { [Least] = known.Range.Min, [Most] = known.Range.Max }))));
    }

    /// <summary>What the enemies bring in a skill. Those who come later bring more.</summary>
    public (int Min, int Max) RangeOf(string skill, int contest) =>
        (Json["skills"]![skill]!.Int(Least), Json["skills"]![skill]!.Int(Most) + Json.Int("increment_prof") * contest);
}
