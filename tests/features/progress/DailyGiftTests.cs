namespace Tests.Features.Progress;

public class DailyGiftTests : GameTest
{
    [Fact]
    public void EachDayBringsOneGiftTwiceAsMuchFromItsVipLevelOn()
    {
        // No new month is to begin meanwhile.
        var today = Time.GetUtcNow();
        LeapTo(today.AddDays(DateTime.DaysInMonth(today.Year, today.Month) + 1 - today.Day));
        LoadConfig();
        LoadPlayer();
        var state = Character.Get.dailyRewardsState!;
        Assert.Equal((0, true), (state.nextRewardDayIndex, state.CanClaimRewardForToday));
        // The month, and one day that shows how the next begins.
        Assert.Equal(DateTime.DaysInMonth(Time.GetUtcNow().Year, Time.GetUtcNow().Month) + 1, state.rewardDays.Length);

        Assert.Equal(1, Claim());
        Assert.Equal((1, false), (state.nextRewardDayIndex, state.CanClaimRewardForToday));
        Assert.Null(Claim());

        Server.Edit(player =>
        {
            player.Account["vip_level"] = 3;
            player.Character["daily_rewards_state"]!["reward_days"]![1]!["double_at_vip"] = 3;
            player.Character["daily_rewards_state"]!["reward_days"]![2]!["double_at_vip"] = 4;
        });
        foreach (var factor in new[] { 2, 1 })
        {
            Time.Leap(TimeSpan.FromDays(1));
            LoadPlayer();
            var promised = state.RewardForToday!.quantity;
            Assert.Equal(promised * factor, Claim());
        }
    }

    /// <summary>How much the day has brought, or null when nothing was left of it.</summary>
    private static int? Claim()
    {
        var reply = Run(DailyRewardsMessages.ClaimToday().SendAsync(lockUI: false));
        return reply.IsError ? null : Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(reply).rewards!.loot![0].quantity;
    }
}
