/// <summary>How lists of rewards become what screens show.</summary>
public partial class Reward
{
    /// <summary>The place of the reward in lists: the smallest number comes first.</summary>
    public int CoolFactor => jackpot ? 0 : Coolness.CalculateCoolFactor(symbol, type, itemType, rarity);

    /// <summary>Jackpots stay apart, also from others like them.</summary>
    public bool Unstackable => jackpot;

    /// <summary>Adds the reward, or in place of a box what may be in it.</summary>
    public static void Explode(Reward reward, List<Reward> to)
    {
        if (reward.type != Type.loot) to.Add(reward);
        else reward.potentialRewards?.ForEach(content => Explode(content, to));
    }

    /// <summary>
    /// The coolest first, boxes opened, one reward for all that are alike. How many it stands for is in the dictionary;
    /// its own quantity stays.
    /// </summary>
    public static Reward[] FlattenAndSort(IReadOnlyList<Reward>? rewards, out Dictionary<Reward, int> deduplicated)
    {
        deduplicated = new(new StackableComparer());
        List<Reward> all = [];
        foreach (var reward in rewards ?? []) Explode(reward, all);
        foreach (var reward in all) deduplicated[reward] = deduplicated.GetValueOrDefault(reward) + reward.quantity;

        Reward[] sorted = [.. deduplicated.Keys];
        Array.Sort(sorted, SortByCoolness);
        return sorted;
    }

    public static Reward? FindCoolest(IEnumerable<Reward> rewards) => rewards.MinBy(reward => reward.CoolFactor);

    public static int SortByCoolness(Reward a, Reward b)
    {
        var order = a.CoolFactor.CompareTo(b.CoolFactor);
        if (order == 0) order = a.rarity.CompareTo(b.rarity);
        return order != 0 ? order : string.CompareOrdinal(a.name, b.name);
    }

    /// <summary>Tells which rewards can be shown as one.</summary>
    public sealed class StackableComparer : IEqualityComparer<Reward>
    {
        // A jackpot equals itself, or its quantity could not be looked up.
        public bool Equals(Reward? x, Reward? y) => ReferenceEquals(x, y)
            || x is { Unstackable: false } && y is { Unstackable: false } && x.type == y.type && x.id == y.id && x.symbol == y.symbol;

        public int GetHashCode(Reward reward) => reward.id;
    }
}
