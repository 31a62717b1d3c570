/*
 * Carries the ranking entries, bound as one array under "leaderboard".
 */
using Leaderboard;

public sealed class GauntletLeaderBoard : ISerializable
{
    public LeaderboardEntry[] leaderboard = [];

    public void Serialize(IStreamSerializer s) => s.SerializeArray("leaderboard", ref leaderboard);
}
