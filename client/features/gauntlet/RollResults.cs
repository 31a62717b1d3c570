/// <summary>The rolls of both in a contest, and how far their sums have come.</summary>
public sealed class RollResults(IReadOnlyList<int> playerRolls, IReadOnlyList<int> opponentRolls, IReadOnlyList<bool> playerCritRolls, IReadOnlyList<bool> opponentCritRolls)
{
    public int maxTotal { get; } = Math.Max(1, Math.Max(playerRolls.Sum(), opponentRolls.Sum()));

    /// <summary>After some rolls: both sums, and their shares of the greater one at the end.</summary>
    public float[] getVerticalBarSizes(int stage)
    {
        var (own, other) = (playerRolls.Take(stage).Sum(), opponentRolls.Take(stage).Sum());
        return [own, other, (float)own / maxTotal, (float)other / maxTotal];
    }

    internal (bool IsCritical, bool IsTheirsCritical) Land(int index, ContestRoll own, ContestRoll other)
    {
        var criticals = (playerCritRolls.ElementAtOrDefault(index), opponentCritRolls.ElementAtOrDefault(index));
        own.Land(playerRolls.ElementAtOrDefault(index), criticals.Item1);
        other.Land(opponentRolls.ElementAtOrDefault(index), criticals.Item2);
        return criticals;
    }
}
