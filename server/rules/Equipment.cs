using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What crew members wear: four items for each rank, which suit their skills.</summary>
internal static class Equipment
{
    private const int LevelsPerRank = 10;

    private static readonly int[] _levels = [1, 4, 7, 10];

    /// <summary>The rank that a crew member has when it has worn all that the levels before offered.</summary>
    public static int RankAt(int level) => (level - 1) / LevelsPerRank;

    public static JsonArray Slots(World world, JsonObject archetype, int rank)
    {
        var skills = archetype["skills"]!.AsObject().Select(skill => skill.Key).ToArray();
        return new JsonArray([.. _levels.Select((level, slot) => new JsonObject
        {
            ["level"] = rank * LevelsPerRank + level,
            ["archetype"] = For(world, skills[slot % skills.Length]).Int("id"),
        })]);
    }

    private static JsonObject For(World world, string skill) => world["items"].Objects()
        .First(item => item.Text("type") == "Equipment" && SkillOf(world, item) == skill);

    private static string SkillOf(World world, JsonObject item) =>
        world["config"]["stats_config"]!["stat_desc_by_id"]![item["bonuses"]!.AsObject().First().Key]!.AsObject().Text("skill");
}
