using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Between what somebody's throws in a skill lie.</summary>
internal sealed class SkillRangeRecord(JsonObject json) : WireRecord(json, call: null)
{
    public SkillRangeRecord(string skill, int min, int max) : this(new JsonObject { ["skill"] = skill, ["min"] = min, ["max"] = max })
    {
    }

    public int Min => Json.Int("min");
    public int Max => Json.Int("max");
}
