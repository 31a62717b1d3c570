/// <summary>Sorting a thousand crew members, as the lists of the crew screens do.</summary>
public static class CrewSorting
{
    private const int Count = 1000;

    private static readonly Comparison<OwnedCrew>[] _orders =
        [Crew.CompareByRarity, Crew.CompareByCoreSum, Crew.CompareByMaxRangeSum, Crew.CompareCrewByRarityThenXP];

    /// <summary>Milliseconds of the slowest order.</summary>
    public static double Measure()
    {
        var chance = new Random(1);
        var crew = Enumerable.Range(1, Count).Select(id => Make(id, chance)).ToList();
        Sort(crew, _orders[0]);
        return _orders.Max(order => Sort(crew, order));
    }

    private static double Sort(List<OwnedCrew> crew, Comparison<OwnedCrew> order)
    {
        var copy = crew.ToList();
        return Timing.Milliseconds(() => copy.Sort(order));
    }

    // Few different sums and rarities, so that most comparisons have to look at all values.
    private static OwnedCrew Make(int id, Random chance)
    {
        var crew = new OwnedCrew { id = id, symbol = $"officer_{id}", maxRarity = 5, rarity = chance.Next(4, 6), xp = chance.Next(3) };
        foreach (var skill in Enum.GetNames<Skill>().Skip(1)) crew._skills[skill] = new() { core = chance.Next(2), range_max = chance.Next(2) };
        return crew;
    }
}
