using Leaderboard;

/// <summary>A place in a ranking and who holds it: a captain, or a fleet or squadron of which only the name is known.</summary>
/// <param name="Rank">From 1 on; below that there is no rank yet.</param>
public sealed record RankingPlace(int Rank, string? Name)
{
    public RankingPlace(int rank, IPlayerDisplayInfo captain) : this(rank, captain.DisplayName) => Captain = captain;

    public IPlayerDisplayInfo? Captain { get; }

    /// <summary>What the ranking counts, as it is to be read. Without it there is only the rank.</summary>
    public string? Points { get; init; }

    /// <summary>Whether it is the player's own, or that of his fleet or squadron.</summary>
    public bool IsOwn { get; init; }

    /// <summary>The colour of the row, for rankings that have colours of their own.</summary>
    public Color? Tone { get; init; }

    /// <summary>Tells more about who holds the place. Without it the row can't be pressed.</summary>
    public Action? OnPressed { get; init; }
}
