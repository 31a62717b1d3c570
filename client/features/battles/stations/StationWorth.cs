namespace BattleStations;

/// <summary>What somebody is worth at a battle station. The greater comes first.</summary>
/// <param name="KnowsWork">Equipment counts only where its wearer knows the work.</param>
/// <param name="Help">How much it helps in a battle, in points of evasion.</param>
public readonly record struct StationWorth(bool KnowsWork, float Help, float Knowledge) : IComparable<StationWorth>
{
    private const float Clearly = 2;

    public int CompareTo(StationWorth other) => (KnowsWork, Help, Knowledge).CompareTo((other.KnowsWork, other.Help, other.Knowledge));

    /// <summary>Whether the difference can be felt in a battle.</summary>
    public bool IsClearlyAbove(StationWorth other) => KnowsWork == other.KnowsWork ? Help > other.Help + Clearly : KnowsWork;
}
