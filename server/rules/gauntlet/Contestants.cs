using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The crew who stand against each other in a gauntlet: what they can roll, and how they get tired.</summary>
internal static class Contestants
{
    /// <summary>What one contest costs somebody who wins it. Screens show a quarter of it.</summary>
    public const int Effort = 4;

    private const int Rolls = 6;
    private const int BaseCritChance = 5;
    private const double LossPerWin = 0.1, LeastShare = 0.3;

    /// <summary>A rested crew member.</summary>
    public static JsonObject Make(JsonObject contest, CrewRecord member, bool isSelected = false) => new()
    {
        ["crew_id"] = member.Id,
        ["archetype_symbol"] = member.Symbol,
        ["skills"] = Ranges(member.Skills, 1),
        ["debuff"] = 0,
        ["rarity"] = member.Rarity,
        ["level"] = member.Level,
        ["disabled"] = false,
        ["crit_chance"] = BaseCritChance + contest.Int("crit_chance_per_trait") * contest["traits"].Texts().Count(trait => CrewSkills.HasTrait(member, trait)),
        ["selected"] = isSelected,
    };

    /// <summary>Makes one of the player's own as tired as this. 0 is rested, and back on their feet.</summary>
    public static void Tire(World world, PlayerState player, JsonObject contestant, int debuff)
    {
        // Who has left the ship since then plays on as they were.
        var skills = CrewRecord.Of(player.Character).FirstOrDefault(member => member.Id == contestant.Int("crew_id"))?.Skills
            ?? CrewSkills.At(world, world.Find("crew", contestant.Text("archetype_symbol"))!, contestant.Int("rarity"), contestant.Int("level"));
        contestant["debuff"] = debuff;
        contestant["skills"] = Ranges(skills, ShareOf(debuff));
    }

    /// <summary>What is left of the strength of somebody as tired as this.</summary>
    public static double ShareOf(int debuff) => Math.Max(LeastShare, 1 - LossPerWin * debuff / Effort);

    /// <summary>The middle of what somebody rolls with both skills of the contest, which is how strong they are in it.</summary>
    public static double Strength(JsonObject contest, JsonObject contestant) =>
        new[] { "primary_skill", "secondary_skill" }.Sum(skill => Range(contestant, contest.Text(skill)) is var (min, max) ? (min + max) / 2.0 : 0);

    /// <summary>Rolls in turns with both skills. A critical one is the best that somebody can do.</summary>
    public static (int[] Rolls, bool[] Criticals) Roll(JsonObject contest, JsonObject contestant, Random chance)
    {
        var (rolls, criticals) = (new int[Rolls], new bool[Rolls]);
        for (var i = 0; i < Rolls; i++)
        {
            var (min, max) = Range(contestant, contest.Text(i % 2 == 0 ? "primary_skill" : "secondary_skill"));
            criticals[i] = max > 0 && chance.Next(100) < contestant.Int("crit_chance");
            rolls[i] = criticals[i] ? max : chance.Next(min, max + 1);
        }
        return (rolls, criticals);
    }

    private static (int Min, int Max) Range(JsonObject contestant, string skill) =>
        contestant["skills"].Objects().FirstOrDefault(each => each.Text("skill") == skill) is { } range ? (range.Int("min"), range.Int("max")) : (0, 0);

    private static JsonArray Ranges(JsonNode skills, double share) => new([.. skills.AsObject()
        .Select(skill => new JsonObject
        {
            ["skill"] = skill.Key,
            ["min"] = (int)Math.Ceiling(skill.Value!.Int("range_min") * share),
            ["max"] = (int)Math.Ceiling(skill.Value!.Int("range_max") * share),
        })
        .OrderByDescending(range => range.Int("max"))]);
}
