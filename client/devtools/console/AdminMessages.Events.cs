/// <remarks>Events.</remarks>
public static partial class AdminMessages
{
    public static void GiveIntel(int eventInstanceId, int amount, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("give_intel", success, error).Param("instance_id", eventInstanceId).Param("amount", amount).Send();

    public static void ScheduleEvent(string symbol, float delay, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("schedule_event", success, error).Param("symbol", symbol).Param("delay", delay).Send();

    public static void StartEventNow(int instanceId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("start_event_now", success, error).Param("instance_id", instanceId).Send();

    public static void EndEventNow(int instanceId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("end_event_now", success, error).Param("instance_id", instanceId).Send();

    public static void GiveEventVictoryPoints(int instanceId, int points, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("give_event_victory_points", success, error).Param("instance_id", instanceId).Param("points", points).Send();

    public static void GiveEventSquadPoints(int instanceId, int points, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("give_event_squad_points", success, error).Param("instance_id", instanceId).Param("points", points).Send();

    public static void GiveEventCommunalGoalPoints(int instanceId, string faction, int points, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("give_event_communal_goal_points", success, error).Param("instance_id", instanceId).Param("faction", faction).Param("points", points).Send();

    public static void GiveEventVotePoints(int instanceId, string symbol, int points, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("give_event_vote_points", success, error).Param("instance_id", instanceId).Param("symbol", symbol).Param("points", points).Send();

    public static void GiveEventVotePointsForPlayer(int instanceId, int points, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("give_event_vote_points", success, error).Param("instance_id", instanceId).Param("for_player", "true").Param("points", points).Send();

    public static void SetCrewDebuffs(int eventInstanceId, int crewId, int debuffs, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("set_debuffs", success, error).Param("instance_id", eventInstanceId).Param("crew", crewId).Param("debuffs", debuffs).Send();
}
