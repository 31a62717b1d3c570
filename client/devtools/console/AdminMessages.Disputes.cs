/// <remarks>Disputes.</remarks>
public static partial class AdminMessages
{
    public static void StartDispute(string dispute, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("start_dispute", success, error).Param("dispute", dispute).Send();

    public static void GiveDisputePoints(string dispute, string faction, int points, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("give_dispute_points", success, error).Param("dispute", dispute).Param("faction", faction).Param("points", points).Send();

    public static void CompleteDisputeMissions(string dispute, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("complete_dispute_missions", success, error).Param("dispute", dispute).Send();

    public static void SetDisputeLeaderboardScore(string dispute, int score, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("set_dispute_leaderboard", success, error).Param("dispute", dispute).Param("score", score).Send();

    public static void SkipDispute(string dispute, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("skip_dispute", success, error).Param("dispute", dispute).Send();
}
