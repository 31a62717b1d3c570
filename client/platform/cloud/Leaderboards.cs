namespace Skyvault;

/// <summary>A leaderboard, by the game's own name and by the one of the games service.</summary>
public sealed record Leaderboard(string InternalId, string PlatformId);

public static class Leaderboards
{
    public static Leaderboard pvp_rank_bestscore { get; } = new("pvp_rank_bestscore", CloudIDs.LeaderboardIDs.pvp_rank_bestscore);
}
