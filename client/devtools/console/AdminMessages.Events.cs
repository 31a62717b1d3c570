/// <remarks>Events.</remarks>
public static partial class AdminMessages
{
    /// <summary>
    /// The id travels as "instance_id", the same key that StartEventNow and EndEventNow use.
    /// </summary>
    public static NetMsg.Builder GiveIntel(int eventInstanceId, int amount) => Get("give_intel").Param("instance_id", eventInstanceId).Param("amount", amount);

    /// <summary>
    /// Names the event by its symbol, where StartEventNow takes an instance id. The delay is a
    /// float, so fractions such as 0.5 can be passed.
    /// </summary>
    public static NetMsg.Builder ScheduleEvent(string symbol, float delay) => Get("schedule_event").Param("symbol", symbol).Param("delay", delay);

    public static NetMsg.Builder StartEventNow(int instanceId) => Get("start_event_now").Param("instance_id", instanceId);

    public static NetMsg.Builder EndEventNow(int instanceId) => Get("end_event_now").Param("instance_id", instanceId);

    public static NetMsg.Builder GiveEventVictoryPoints(int instanceId, int points) =>
        Get("give_event_victory_points").Param("instance_id", instanceId).Param("points", points);

    public static NetMsg.Builder GiveEventSquadPoints(int instanceId, int points) =>
        Get("give_event_squad_points").Param("instance_id", instanceId).Param("points", points);

    public static NetMsg.Builder GiveEventCommunalGoalPoints(int instanceId, string faction, int points) =>
        Get("give_event_communal_goal_points").Param("instance_id", instanceId).Param("faction", faction).Param("points", points);

    /// <summary>
    /// Shares its action with GiveEventVotePointsForPlayer; the two requests differ in that this
    /// one carries "symbol" and the other "for_player".
    /// </summary>
    public static NetMsg.Builder GiveEventVotePoints(int instanceId, string symbol, int points) =>
        Get("give_event_vote_points").Param("instance_id", instanceId).Param("symbol", symbol).Param("points", points);

    /// <summary>
    /// Sends the text "true" as "for_player" in place of a symbol: (7, 50) gives instance_id 7,
    /// for_player true and points 50.
    /// </summary>
    public static NetMsg.Builder GiveEventVotePointsForPlayer(int instanceId, int points) =>
        Get("give_event_vote_points").Param("instance_id", instanceId).Param("for_player", "true").Param("points", points);

    public static NetMsg.Builder SetCrewDebuffs(int eventInstanceId, int crewId, int debuffs) =>
        Get("set_debuffs").Param("instance_id", eventInstanceId).Param("crew", crewId).Param("debuffs", debuffs);
}
