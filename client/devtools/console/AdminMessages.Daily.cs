/// <remarks>Daily activities, daily rewards and seasons.</remarks>
public static partial class AdminMessages
{
    public static NetMsg.Builder GiveDailyActivityProgress(long dailyActivityID, int amount) =>
        Get("give_da_progress").Param("id", dailyActivityID).Param("amount", amount);

    /// <summary>
    /// The flag goes out as the text of bool.ToString, "True" or "False" with a capital, where
    /// GiveItem writes its flags as "1" and "0".
    /// </summary>
    public static NetMsg.Builder ResetDailyActivities(int delay, bool all) => Get("reset_daily_activities").Param("delay", delay).Param("all", all.ToString());

    /// <summary>
    /// Year, month and day are passed on as text, so "3" and "03" give different requests.
    /// </summary>
    public static NetMsg.Builder DailyRewardsOverride(string year, string month, string day) =>
        Get("set_daily_reward_override").Param("year", year).Param("month", month).Param("day", day);

    public static NetMsg.Builder DailyRewardsIncrementOverride() => Get("increment_daily_reward_override");

    public static NetMsg.Builder ResetSeason(int seasonID) => Get("reset_current_season").Param("id", seasonID);
}
