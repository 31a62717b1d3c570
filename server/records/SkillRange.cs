using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The least and the most that somebody rolls with a skill.</summary>
internal readonly record struct SkillRange(string Skill, int Min, int Max)
{
    public SkillRange(JsonObject json) : this(json.Text("skill"), json.Int("min"), json.Int("max"))
    {
    }

    public static JsonArray List(IEnumerable<SkillRange> ranges) => new([.. ranges.Select(range => range.ToJson())]);

    public JsonObject ToJson() => new() { ["skill"] = Skill, ["min"] = Min, ["max"] = Max };
}
