/// <summary>What there is to do today.</summary>
public static class DailyActivityMessages
{
    /// <summary>Claims what a finished activity gives.</summary>
    public static NetMsg.Builder Complete(long activityID) => NetMsg.Post("daily_activity/complete").Param("id", activityID);

    public static NetMsg.Builder Refresh() => NetMsg.Get("daily_activity/refresh");

    /// <summary>Tells that the player has done something that counts once.</summary>
    public static NetMsg.Builder ProgressOneTime(long activityID) => NetMsg.Post("daily_activity/progress_one_time").Param("id", activityID);

    /// <summary>For having watched a video.</summary>
    public static NetMsg.Builder BoostQuellonsWithAd() => NetMsg.Post("daily_activity/boost_quellons_with_ad");
}
