namespace LocalServer;

/// <summary>How likely it is that a shuttle comes back with something. The client shows the same number.</summary>
internal static class ShuttleChance
{
    public static double Of(Call call, ShuttleRecord shuttle, List<CrewRecord> crew, ItemKind? boost)
    {
        var config = call.World["config"]["shuttle_adventures"]!;
        var favoured = ShuttleEvents.HelpFor(call, shuttle.Adventure)?.CrewFactors;
        var skill = shuttle.Seats.Zip(crew).Sum(seat => Worth(call.World, seat.First, seat.Second, boost, config.Number("secondary_skill_percentage"))
            * favoured.Number(seat.Second.Symbol, 1));
        var challenge = Math.Max(1, shuttle.Adventure.Challenge * crew.Count + (boost?.ShuttleChallenge ?? 0));
        return 1 / (1 + Math.Exp(-config.Number("sigmoid_steepness") * (skill / challenge - config.Number("sigmoid_midpoint"))));
    }

    public static bool Suits(ShuttleSeatRecord seat, CrewRecord member) =>
        member.Level >= seat.Level && (seat.RequiredTrait == "" || CrewSkills.HasTrait(member, seat.RequiredTrait));

    /// <summary>By how much something raises a skill. Items name what they raise by numbers, whose meaning the settings tell.</summary>
    public static int Bonus(World world, ItemKind? boost, string skill) => boost?.Bonuses?.Where(bonus => SkillStat.Find(world, bonus.Key).Skill == skill)
        .Sum(bonus => (int)bonus.Value!) ?? 0;

    // The best group of skills counts, and in it the best skill whole.
    private static double Worth(World world, ShuttleSeatRecord seat, CrewRecord member, ItemKind? boost, double others)
    {
        var best = seat.Skills.Max(names =>
        {
            var values = names.Select(name => (double)member.AbilityIn(name).Core).OrderDescending().ToList();
            return values[0] + values.Skip(1).Sum() * others + names.Sum(name => Bonus(world, boost, name));
        });
        return best + seat.Traits.Where(bonus => CrewSkills.HasTrait(member, bonus.Trait)).Sum(bonus => bonus.Points);
    }
}
