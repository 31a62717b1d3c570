namespace LocalServer;

/// <summary>A danger, which is tested on what everybody aboard can do together. The further out, the more it takes.</summary>
/// <param name="Turn">Counts up from one danger to the next, so that none is told twice in a row.</param>
internal sealed record VoyageHazard(string Skill, bool IsPassed, long Turn)
{
    // Each line costs some antimatter, and a danger that nobody masters costs more.
    private const int CostOfLine = 1, CostOfFailure = 26;
    private const int LinesPerHazard = 4, FirstHazard = 2;

    // Of a hundred dangers, so many are for the first skill of the voyage, and so many for the second.
    private const int First = 35, Second = 25;

    /// <summary>What a line costs.</summary>
    public static int CostOf(VoyageRun run, int line) => CostOfLine + (At(run, line) is { IsPassed: false } ? CostOfFailure : 0);

    /// <summary>The danger that a line tells of, if it does.</summary>
    public static VoyageHazard? At(VoyageRun run, int line)
    {
        if (line % LinesPerHazard != FirstHazard || line % VoyageRun.LinesPerFind == 0)
            return null;
        var chance = new Random(run.Seed ^ line);
        var drawn = chance.Next(100);
        var skill = drawn < First ? run.Record.FirstSkill : drawn < First + Second ? run.Record.SecondSkill : CrewSkills.All[chance.Next(CrewSkills.All.Length)];
        var ability = run.Record.AbilityIn(skill);
        var rolled = ability.Core + chance.Next(ability.Min, ability.Max + 1);
        return new(skill, rolled >= DifficultyAt(line) * (0.8 + 0.4 * chance.NextDouble()), (long)run.Seed + line / LinesPerHazard);
    }

    private static double DifficultyAt(int line) => 250 * Math.Pow(line * VoyageRun.LineSeconds / 3600.0, 1.4);
}
