using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What a number stands for by which items name what they raise: a part of a skill, such as its "core".</summary>
internal sealed class SkillStat(JsonObject json)
{
    public string Skill => json.Text("skill");
    public string Part => json.Text("stat");

    public static SkillStat Find(World world, string number) => new(world["config"]["stats_config"]!["stat_desc_by_id"]![number]!.AsObject());
}
