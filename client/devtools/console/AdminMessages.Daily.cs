/// <remarks>Daily activities, daily rewards and seasons.</remarks>
public static partial class AdminMessages
{
    public static void GiveDailyActivityProgress(long dailyActivityID, int amount, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("give_da_progress", success, error).Param("id", dailyActivityID).Param("amount", amount).Send();

    public static void ResetDailyActivities(int delay, bool all, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("reset_daily_activities", success, error).Param("delay", delay).Param("all", all.ToString()).Send();

    public static void DailyRewardsOverride(string year, string month, string day, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("set_daily_reward_override", success, error).Param("year", year).Param("month", month).Param("day", day).Send();

    public static void DailyRewardsIncrementOverride(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("increment_daily_reward_override", success, error).Send();

    public static void ResetSeason(int seasonID, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("reset_current_season", success, error).Param("id", seasonID).Send();
}
