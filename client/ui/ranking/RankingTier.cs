/// <summary>What some ranks or a number of points win.</summary>
/// <param name="Title">Which they are, such as "Top 10 %" or "5,000".</param>
public sealed record RankingTier(string Title, IReadOnlyList<Reward>? Rewards, TierState State)
{
    /// <summary>What is to be said below, such as the ranks that this means today.</summary>
    public string? Note { get; init; }
}

/// <summary>How the player stands to a tier.</summary>
public enum TierState
{
    /// <summary>Not reached, or of a ranking in which he has another place.</summary>
    Other,
    /// <summary>The one that his present rank would bring.</summary>
    Own,
    /// <summary>Reached, and the rewards are to be claimed.</summary>
    Claimable,
    Claimed,
}
