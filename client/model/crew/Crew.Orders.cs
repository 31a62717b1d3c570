using System.Runtime.CompilerServices;
using Game;

/// <summary>The orders in which screens list crew.</summary>
public partial class Crew
{
    /// <summary>The least advanced first.</summary>
    public static int CompareCrewByRarityThenXP(Crew c1, Crew c2) =>
        c1.rarity != c2.rarity ? c1.rarity.CompareTo(c2.rarity) : c1.xp.CompareTo(c2.xp);

    /// <summary>The rarest first.</summary>
    public static int CompareByRarity(ICrew c1, ICrew c2)
    {
        if (c1.MaxRarity != c2.MaxRarity) return c2.MaxRarity.CompareTo(c1.MaxRarity);
        if (c1.Rarity != c2.Rarity) return c2.Rarity.CompareTo(c1.Rarity);
        return c1.Exp != c2.Exp ? c2.Exp.CompareTo(c1.Exp) : string.CompareOrdinal(c2.Symbol, c1.Symbol);
    }

    /// <summary>The highest possible rolls first.</summary>
    public static int CompareByMaxRangeSum(Crew c1, Crew c2) =>
        c2.MaxRangeSum.CompareTo(c1.MaxRangeSum) is not 0 and var order ? order : CompareByRarity(c1, c2);

    /// <summary>The most skilled first.</summary>
    public static int CompareByCoreSum(ICrew c1, ICrew c2) =>
        CoreSum(c2).CompareTo(CoreSum(c1)) is not 0 and var order ? order : CompareByRarity(c1, c2);

    private int MaxRangeSum => Sum(_skills).RangeMax;

    private static int CoreSum(ICrew crew) => Sum(crew.BuffedSkillValues).Core;

    // Sorting a long list asks for thousands of sums at once, long before the runtime would make this fast by itself.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static (int Core, int RangeMax) Sum(IReadOnlyDictionary<string, SkillValue> values)
    {
        var (core, rangeMax) = (0, 0);
        if (values is Dictionary<string, SkillValue> dictionary)
        {
            foreach (var (_, value) in dictionary)
            {
                core += value.core;
                rangeMax += value.range_max;
            }
            return (core, rangeMax);
        }
        return (values.Values.Sum(value => value.core), values.Values.Sum(value => value.range_max));
    }
}
