namespace App;

/// <summary>Helps with a name that was mistyped.</summary>
internal static class Names
{
    private const int Count = 6;

    /// <summary>Those that look most like a name that does not exist.</summary>
    public static string Like(string wanted, IEnumerable<string> names) =>
        string.Join(", ", names.Distinct().OrderByDescending(name => Likeness(wanted, name)).ThenBy(name => name).Take(Count));

    /// <summary>The share of pairs of letters that both have.</summary>
    private static double Likeness(string one, string other)
    {
        var (pairs, others) = (Pairs(one), Pairs(other));
        return pairs.Intersect(others).Count() / (double)Math.Max(1, pairs.Union(others).Count());
    }

    private static HashSet<string> Pairs(string name)
    {
        var letters = name.ToLowerInvariant();
        return [.. Enumerable.Range(0, Math.Max(0, letters.Length - 1)).Select(i => letters.Substring(i, 2))];
    }
}
