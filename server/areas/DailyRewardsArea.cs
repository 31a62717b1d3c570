namespace LocalServer.Areas;

/// <summary>The gift of the day.</summary>
internal static class DailyRewardsArea
{
    public static void Map(Routes routes)
    {
        routes.Every(TimeSpan.Zero, "gifts", (call, _) => DailyGifts.GoOn(call));
        routes.Post("daily_rewards/claim_today", DailyGifts.Claim);
        routes.Post("daily_rewards/refresh", Refresh);
        routes.Post("daily_rewards/seconds_until_next_reward", Refresh);
    }

    private static void Refresh(Call call)
    {
        DailyGifts.GoOn(call);
        call.Repeat(call.Character["daily_rewards_state"]!.AsObject(), "seconds_until_next_reward", "today_reward_day_index");
    }
}
