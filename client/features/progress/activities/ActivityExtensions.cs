namespace Game.Activities;

internal static class ActivityExtensions
{
    /// <summary>Whether there is a place for it in the game. The day's gift has a screen of its own.</summary>
    public static bool Exists(this DailyActivity activity) => !activity.IsDailyReward || NavigationHelper.LeadsSomewhere("daily_rewards");
}
