/// <summary>What the player gets for coming back.</summary>
public static class DailyRewardsMessages
{
    public static void UpdateAll(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("daily_rewards/refresh", success, error);

    public static void UpdateSecondsUntilNextReward(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("daily_rewards/seconds_until_next_reward", success, error);

    /// <summary>The reply is a <see cref="Rewards.EphemeralResponse"/>.</summary>
    public static void ClaimToday(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("daily_rewards/claim_today", success, error);
}
