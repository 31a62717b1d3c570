/// <summary>The activities of the day, and the rewards for coming back.</summary>
public sealed partial class Character
{
    public Timestamp nextDailyActivityReset;
    public Timestamp nextStarbaseDonationReset;
    public List<DailyActivity> dailyActivities = [];
    public DailyRewardsState? dailyRewardsState;
    public ZarvoWheel? zarvo;
    public DailyFreePullState dailyFreePull = new();

    public Signal DailyActivitiesChanged { get; } = new();
    /// <summary>Raised when the activities of a new day have come.</summary>
    public Signal DailyActivitiesRefreshed { get; } = new();
    public Signal DailyRewardsStateChanged { get; } = new();
    public Signal<DailyRewardsState?> ClaimedDailyReward { get; } = new();

    public bool CanClaimTodaysDailyReward => dailyRewardsState is { CanClaimRewardForToday: true };

    /// <summary>Asks for the prize wheel, always anew, while the player waits. Null when that has failed, and the player has read why.</summary>
    /// <param name="forceRefresh">Brings other prizes before their time.</param>
    public async Task<ZarvoWheel?> FindOrFetchZarvo(bool forceRefresh) =>
        ErrorPanel.TryHandleError(await ZarvoMessages.View(forceRefresh).SendAsync(lockUI: true)) ? null : zarvo;

    public void DispatchClaimedDailyReward() => ClaimedDailyReward.Raise(dailyRewardsState);

    private void SerializeActivities(IStreamSerializer s)
    {
        s.SerializeTimestamp("next_daily_activity_reset", ref nextDailyActivityReset);
        s.SerializeTimestamp("next_starbase_donation_reset", ref nextStarbaseDonationReset);
        if (!s.SerializeList("daily_activities", ref dailyActivities)) return;
        DailyActivitiesChanged.Raise();
        if (_performingInitialHydration || s.Mode == ListMode.kReplace) DailyActivitiesRefreshed.Raise();
    }

    private void SerializeDailyRewards(IStreamSerializer s)
    {
        if (s.Serialize("daily_rewards_state", ref dailyRewardsState)) DailyRewardsStateChanged.Raise();
    }
}
