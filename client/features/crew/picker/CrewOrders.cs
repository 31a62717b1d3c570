using Game;

/// <summary>What the orders of crew lists have in common. Negative puts the first one earlier.</summary>
public static class CrewOrders
{
    /// <summary>Those for whom there is no room come last.</summary>
    public static int OverflowLast(ICrewInstance a, ICrewInstance b) => a.InOverflow().CompareTo(b.InOverflow());

    public static int MostAdvancedFirst(ICrew a, ICrew b) =>
        b.MaxRarity.CompareTo(a.MaxRarity) is not 0 and var maximum ? maximum
        : b.Rarity.CompareTo(a.Rarity) is not 0 and var rarity ? rarity
        : b.Level.CompareTo(a.Level);

    /// <summary>How far a crew member is on the way to where it can get no better, from 0 to 1.</summary>
    public static float ImmortalityOf(ICrew crew) =>
        MathF.Min(1, crew.Level / 100f * (MathF.Sqrt((crew.Rarity + 1f) / (crew.MaxRarity + 1f)) * 0.95f) + 0.05f);
}
