/// <remarks>Disputes.</remarks>
public static partial class AdminMessages
{
    public static NetMsg.Builder StartDispute(string dispute) => Get("start_dispute").Param("dispute", dispute);

    /// <summary>
    /// Dispute and faction are both strings, so swapped ones compile and end up under each other's
    /// key.
    /// </summary>
    public static NetMsg.Builder GiveDisputePoints(string dispute, string faction, int points) =>
        Get("give_dispute_points").Param("dispute", dispute).Param("faction", faction).Param("points", points);

    public static NetMsg.Builder CompleteDisputeMissions(string dispute) => Get("complete_dispute_missions").Param("dispute", dispute);

    /// <summary>
    /// The action ends in "leaderboard", without the "score" of the method's name; the number
    /// travels in the parameter "score".
    /// </summary>
    public static NetMsg.Builder SetDisputeLeaderboardScore(string dispute, int score) => Get("set_dispute_leaderboard").Param("dispute", dispute).Param("score", score);

    public static NetMsg.Builder SkipDispute(string dispute) => Get("skip_dispute").Param("dispute", dispute);
}
