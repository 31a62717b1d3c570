using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>One of those who stand in the way.</summary>
internal sealed class ContestRecord(JsonObject json) : WireRecord(json, call: null)
{
    private const string None = "none";

    /// <param name="skills">One or two.</param>
    public ContestRecord(int number, IReadOnlyList<string> skills) : this(new JsonObject
    {
        ["desc_id"] = number,
        ["skills"] = new JsonObject { ["primary_skill"] = skills[0], ["secondary_skill"] = skills.ElementAtOrDefault(1) ?? None },
    })
    {
    }

    /// <summary>Counts from 1 within its encounter.</summary>
    public int Number => Json.Int("desc_id");

    public JsonNode Icon { set => Set("icon", value); }
    public string Text { set => Set("narrative_reference", value); }
    public string Name { set => Set("title_reference", value); }

    /// <summary>One of <see cref="DecisionState"/>.</summary>
    public string State { get => Json.Text("state"); set => Set("state", value); }

    /// <summary>One or two.</summary>
    public IEnumerable<string> Skills => Json["skills"]!.AsObject().Select(skill => (string)skill.Value!).Where(skill => skill != None);

    /// <summary>How likely a critical of theirs is, in percent. Only leaders have any.</summary>
    public int CriticalChance { get => Json.Int("boss_crit_chance"); set => Set("boss_crit_chance", value); }
    public bool IsLeader => CriticalChance > 0;
    public (int Min, int Max) LeaderRange
    {
        get => (Json.Int("boss_min_prof"), Json.Int("boss_max_prof"));
        set
        {
            Set("boss_min_prof", value.Min);
            Set("boss_max_prof", value.Max);
        }
    }

    /// <summary>How it stands, for clients that know the rest.</summary>
    public JsonObject Describe() => new() { ["desc_id"] = Number, ["state"] = State };
}
