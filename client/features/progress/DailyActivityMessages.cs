/// <summary>What there is to do today.</summary>
public static class DailyActivityMessages
{
    /// <summary>Claims what a finished activity gives.</summary>
    public static void Complete(long activityID, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("daily_activity/complete").Param("id", activityID).OnSuccess(success).OnError(error).Send();

    public static void Refresh(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Get("daily_activity/refresh", success, error);

    /// <summary>Tells that the player has done something that counts once.</summary>
    public static void ProgressOneTime(long activityID, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("daily_activity/progress_one_time").Param("id", activityID).OnSuccess(success).OnError(error).Send();

    /// <summary>For having watched a video.</summary>
    public static void BoostQuellonsWithAd(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("daily_activity/boost_quellons_with_ad", success, error);
}
