using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Somebody who stands in a gauntlet.</summary>
internal sealed class ContestantRecord : WireRecord
{
    public ContestantRecord(JsonObject json) : base(json, call: null) => IsUntold = true;

    /// <summary>A rested crew member.</summary>
    /// <param name="criticalChance">In percent.</param>
    public ContestantRecord(CrewRecord member, IEnumerable<SkillRange> skills, int criticalChance, bool isSelected) : this(new JsonObject
    {
        ["crew_id"] = member.Id,
        ["archetype_symbol"] = member.Symbol,
        ["skills"] = ListOf(skills),
        ["debuff"] = 0,
        ["rarity"] = member.Rarity,
        ["level"] = member.Level,
        ["disabled"] = false,
        ["crit_chance"] = criticalChance,
        ["selected"] = isSelected,
    })
    {
    }

    public int CrewId => Json.Int("crew_id");
    public string Symbol => Json.Text("archetype_symbol");
    public int Rarity => Json.Int("rarity");
    public int Level => Json.Int("level");
    public int CriticalChance => Json.Int("crit_chance");

    /// <summary>What they roll now that they are as tired as this.</summary>
    public IEnumerable<SkillRange> Skills
    {
        get => Json["skills"].Objects().Select(range => new SkillRange(range.Text("skill"), range.Int("min"), range.Int("max")));
        set => Set("skills", ListOf(value));
    }

    public int Tiredness { get => Json.Int("debuff"); set => Set("debuff", value); }

    /// <summary>Has lost, and can't play until everybody has rested.</summary>
    public bool IsOut { get => Json.Is("disabled"); set => Set("disabled", value); }

    private static JsonArray ListOf(IEnumerable<SkillRange> skills) => new([.. skills.Select(range => new JsonObject { ["skill"] = range.Skill, ["min"] = range.Min, ["max"] = range.Max })]);
}

/// <summary>The least and the most that somebody rolls with a skill.</summary>
internal readonly record struct SkillRange(string Skill, int Min, int Max);
