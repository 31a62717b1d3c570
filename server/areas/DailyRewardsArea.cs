/*
 * Ties the gift of the day to its routes and leaves the rules to DailyGifts. GoOn runs as a
 * recurring job and once more in Refresh, so that the calendar is current when it is repeated to
 * the client.
 */
using System.Globalization;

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
        routes.Get("admin/set_daily_reward_override", SetToday, "year", "month", "day");
        routes.Get("admin/increment_daily_reward_override", DailyGifts.SkipToTomorrow);
    }

    private static void SetToday(Call call)
    {
        // The numbers are padded into year-month-day, so parsing also refuses days like 30
        // February.
        if (!DateOnly.TryParse($"{call.Int("year"):0000}-{call.Int("month"):00}-{call.Int("day"):00}", CultureInfo.InvariantCulture, out var day) || day.Year is < 2000 or > 2999)
            throw new DeveloperError(400, "There is no such day");
        DailyGifts.SetToday(call, day);
    }

    private static void Refresh(Call call)
    {
        DailyGifts.GoOn(call);
        GiftCalendarRecord.Of(call)!.Repeat();
    }
}
