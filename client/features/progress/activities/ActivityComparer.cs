/*
 * Sorts activities by a row of yes-or-no tests taken in turn: the first test on which two of them
 * differ decides. Where all tests agree, weight and then id settle it.
 */
namespace Game.Activities;

/// <summary>The order in which activities are listed.</summary>
public sealed class ActivityComparer : IComparer<DailyActivity>
{
    // What is true for one of two puts that one first.
    private static readonly Func<DailyActivity, bool>[] _first =
    [
        activity => activity.IsMonthly,
        activity => activity.IsDailyMeta,
        activity => activity is { IsDailyReward: true, Claimable: true },
        activity => activity.IsEnergyBoostWindow,
        activity => activity.Claimable,
        activity => !activity.AllRewardsClaimed,
    ];

    public static readonly ActivityComparer Instance = new();

    public int Compare(DailyActivity? x, DailyActivity? y)
    {
        // A null goes after an activity, since true.CompareTo(false) is 1; two nulls are equal.
        if (x is null || y is null) return (x is null).CompareTo(y is null);
        foreach (var isFirst in _first)
            if (isFirst(x) is var first && first != isFirst(y)) return first ? -1 : 1;
        // The operands are swapped for weight, so the heavier comes first; of equal weights the
        // lower id leads.
        return x.weight != y.weight ? y.weight.CompareTo(x.weight) : x.id.CompareTo(y.id);
    }
}
