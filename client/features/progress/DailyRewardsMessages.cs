/// <summary>What the player gets for coming back.</summary>
public static class DailyRewardsMessages
{
    public static NetMsg.Builder UpdateAll() => NetMsg.Post("daily_rewards/refresh");

    public static NetMsg.Builder UpdateSecondsUntilNextReward() => NetMsg.Post("daily_rewards/seconds_until_next_reward");

    /// <summary>The reply is a <see cref="Rewards.EphemeralResponse"/>.</summary>
    public static NetMsg.Builder ClaimToday() => NetMsg.Post("daily_rewards/claim_today");
}
