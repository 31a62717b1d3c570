namespace Game.Activities;

/// <summary>Counts what can be claimed. <see cref="Hud.HuddyBadger.BadgesUpdated"/> says when to ask again.</summary>
public static class ActivitiesBadger
{
    /// <summary>Tasks of the day, and the monthly card. The day's gift counts where it lies.</summary>
    public static int DailyCount => CountClaimable(static activity => activity is { IsDaily: true, IsDailyReward: false }) + (IsMonthlyCardReady ? 1 : 0);

    public static int AchievementCount => CountClaimable(static activity => activity.IsAchievement);

    public static int SeasonCount => Character.Get.seasonManager.GetNotificationCount();

    public static int TotalCount => DailyCount + AchievementCount + SeasonCount;

    private static bool IsMonthlyCardReady =>
        (MonthlyOffer.Currency.Right ?? Account.Instance.entitlements.FindOwnedDetailed("monthly_card_daily_renew")) is { IsGranted: true };

    private static int CountClaimable(Func<DailyActivity, bool> counts)
    {
        var count = 0;
        foreach (var activity in Character.Get.dailyActivities)
            if (activity is not null && activity.Claimable && counts(activity)) count++;
        return count;
    }
}
