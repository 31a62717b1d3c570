using CorvaneEngine;

/// <summary>The rewards for coming back day after day.</summary>
public sealed class DailyRewardsState : ISerializable
{
    private const string Note = "QVM.DAILY.AVAIL";

    /// <summary>The time until today's reward, complete when it can be claimed.</summary>
    public Timestamp timeUntilNextReward;
    public int nextRewardDayIndex;
    public RewardDay[] rewardDays = [];
    public int seasonPointsPerDay;
    public int ismSubcoinPerDay;

    public bool HasNextReward => nextRewardDayIndex < rewardDays.Length;
    public bool CanClaimRewardForToday => timeUntilNextReward.IsComplete;

    public Reward? RewardForToday => RewardOfToday(0);
    public Reward? SeasonPointsRewardForToday => RewardOfToday(1);
    public Reward? IsmSubcoinRewardForToday => RewardOfToday(2);

    public void Serialize(IStreamSerializer s)
    {
        var hasTime = s.SerializeTimestamp("seconds_until_next_reward", ref timeUntilNextReward);
        s.Serialize("today_reward_day_index", ref nextRewardDayIndex);
        s.SerializeArray("reward_days", ref rewardDays);
        s.Serialize("season_points_per_day", ref seasonPointsPerDay);
        s.Serialize("ism_subcoin_per_day", ref ismSubcoinPerDay);
        if (hasTime) UpdateNotifications();
    }

    /// <summary>Tells the player, in the game or out of it, when the next reward is ready.</summary>
    public void UpdateNotifications()
    {
        Notification.instance.RemoveScheduledLocalNotification(Note);
        Notification.instance.CancelInGameNotification(Note);
        if (!timeUntilNextReward.IsIncomplete) return;
        var delay = TimeSpan.FromSeconds(timeUntilNextReward.SecondsFromNow);
        NotificationDef.TryNotify("daily_avail_1", delay);
        NotificationDef.TryNotify("daily_avail_2", delay, Notification.instance.ShowToast);
    }

    private Reward? RewardOfToday(int place) => rewardDays.ElementAtOrDefault(nextRewardDayIndex)?.rewardPreviews.ElementAtOrDefault(place);

    public sealed class RewardDay : ISerializable
    {
        public string? symbol;
        public int id;
        /// <summary>The VIP level from which the reward counts twice.</summary>
        public int doubleAtVip;
        /// <summary>The reward of the day, and perhaps season points and coins of the market.</summary>
        public List<Reward> rewardPreviews = [];

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("id", ref id);
            s.Serialize("symbol", ref symbol);
            s.Serialize("double_at_vip", ref doubleAtVip);
            s.SerializeList("rewards", ref rewardPreviews);
        }
    }
}
