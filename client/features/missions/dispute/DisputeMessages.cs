/// <summary>
/// Builds the requests about disputes but sends none: the caller has to send the builder it gets.
/// The leaderboard is fetched with Get; accepting and resolving use Post.
/// </summary>
public static class DisputeMessages
{
    public static NetMsg.Builder Leaderboard(int disputeId, int maxEntries) => NetMsg.Get("dispute/leaderboard").Param("id", disputeId).Param("max", maxEntries);

    public static NetMsg.Builder Accept(int disputeId) => NetMsg.Post("dispute/accept").Param("id", disputeId);

    /// <summary>Begins the mission that decides the dispute for a faction.</summary>
    public static NetMsg.Builder StartResolution(int disputeId, int missionId) =>
        NetMsg.Post("dispute/start_resolution").Param("id", disputeId).Param("mission_id", missionId);
}
