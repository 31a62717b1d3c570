using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How likely it is that somebody makes something special on top. The client shows the same number.</summary>
internal static class JackpotChance
{
    /// <param name="item">What is made, as the world's data has it.</param>
    /// <param name="boost">What is used up to help.</param>
    public static double Of(Call call, JsonObject item, CrewRecord member, ItemKind? boost)
    {
        var (config, special) = (call.World["config"]["craft_config"]!, new ItemKind(item).Specialty!);
        var favours = SupplyEvents.Open(call).FirstOrDefault()?.Supplies;
        var sets = special.Skills;
        var skill = sets.Max(set => set.Average(name => member.AbilityIn(name).Core)) * (favours?.FactorOf(member) ?? 1);

        var chance = skill <= 0 ? 0 : Math.Min(Rise(config["specialist_chance_formula"]!, skill / config.Int("specialist_challenge_rating")), config.Number("specialist_maximum_success_chance"));
        if (special.Traits is { Count: > 0 } traits)
        {
            chance += traits.Where(bonus => CrewSkills.HasTrait(member, bonus.Key)).Sum(bonus => (double)bonus.Value!);
            chance += HelpOf(call.World, boost, [.. sets.SelectMany(set => set)], member);
        }
        return Math.Clamp(Math.Clamp(chance, 0, 1) + (favours?.MoreChance ?? 0), 0, 1);
    }

    /// <summary>Whether something that could be used up makes a difference.</summary>
    public static bool IsRaisedBy(World world, ItemKind item, CrewRecord member, ItemKind boost) =>
        item.Specialty is { Traits.Count: > 0 } special && HelpOf(world, boost, [.. special.Skills.SelectMany(set => set)], member) > 0;

    private static double Rise(JsonNode formula, double x) => 1 / (1 + Math.Exp(-formula.Number("steepness") * (x - formula.Number("midpoint"))));

    // The first skill counts that is asked for and that the crew member has.
    private static double HelpOf(World world, ItemKind? boost, HashSet<string> asked, CrewRecord member)
    {
        foreach (var (id, help) in boost?.CraftingBonuses ?? [])
        {
            var skill = SkillStat.Find(world, id).Skill;
            if (asked.Contains(skill) && member.Skills[skill] is not null)
                return (double)help!;
        }
        return 0;
    }
}
