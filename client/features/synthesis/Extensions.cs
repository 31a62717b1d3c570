namespace Game.CrewCrafting;

public static class Extensions
{
    /// <summary>What share of crew members each rarity has. The first has the index 0.</summary>
    public static (int RarityIndex, float Share)[] ToRarityBreakdown(this IReadOnlyList<IDisplayableCrew> crew) =>
        [.. crew.GroupBy(member => member.MaxRarity).OrderBy(group => group.Key).Select(group => (group.Key - 1, (float)group.Count() / crew.Count))];
}
