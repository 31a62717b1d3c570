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
    public static ContestantRecord Make(GauntletRulesRecord rules, CrewRecord member, bool isSelected = false) =>
        new(member, Ranges(member.Skills, 1), BaseCritChance + rules.ChancePerTrait * rules.Traits.Count(trait => CrewSkills.HasTrait(member, trait)), isSelected);

    /// <summary>Makes one of the player's own as tired as this. 0 is rested, and back on their feet.</summary>
    public static void Tire(World world, PlayerState player, ContestantRecord contestant, int tiredness)
    {
        // Who has left the ship since then plays on as they were.
        var skills = CrewRecord.Of(player.Character).FirstOrDefault(member => member.Id == contestant.CrewId)?.Skills
            ?? CrewSkills.At(world, world.Find("crew", contestant.Symbol)!, contestant.Rarity, contestant.Level);
        contestant.Tiredness = tiredness;
        contestant.Skills = Ranges(skills, ShareOf(tiredness));
    }

    /// <summary>What is left of the strength of somebody as tired as this.</summary>
    public static double ShareOf(int tiredness) => Math.Max(LeastShare, 1 - LossPerWin * tiredness / Effort);

    /// <summary>The middle of what somebody rolls with both skills of the contest, which is how strong they are in it.</summary>
    public static double Strength(GauntletRulesRecord rules, ContestantRecord contestant) =>
        new[] { rules.Skills.First, rules.Skills.Second }.Select(skill => Range(contestant, skill)).Sum(range => (range.Min + range.Max) / 2.0);

    /// <summary>Rolls in turns with both skills. A critical one is the best that somebody can do.</summary>
    public static ContestRolls Roll(GauntletRulesRecord rules, ContestantRecord contestant, Random chance)
    {
        var (rolls, criticals) = (new int[Rolls], new bool[Rolls]);
        for (var i = 0; i < Rolls; i++)
        {
            var (_, min, max) = Range(contestant, i % 2 == 0 ? rules.Skills.First : rules.Skills.Second);
            criticals[i] = max > 0 && chance.Next(100) < contestant.CriticalChance;
            rolls[i] = criticals[i] ? max : chance.Next(min, max + 1);
        }
        return new(rolls, criticals);
    }

    /// <summary>Nothing for those who don't have the skill.</summary>
    private static SkillRange Range(ContestantRecord contestant, string skill) => contestant.Skills.FirstOrDefault(each => each.Skill == skill);

    private static IEnumerable<SkillRange> Ranges(JsonNode skills, double share) => skills.AsObject()
        .Select(skill => new SkillRange(skill.Key, (int)Math.Ceiling(skill.Value!.Int("range_min") * share), (int)Math.Ceiling(skill.Value!.Int("range_max") * share)))
        .OrderByDescending(range => range.Max);
}
