using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A gift for each day on which the captain looks in. With each month a new calendar begins, whose first gift is a crew member.</summary>
internal static class DailyGifts
{
    private const string Month = "gift_month";
    private const string DaysAhead = "gift_days_ahead";

    public static void GoOn(Call call)
    {
        var day = call.Now.AddDays(call.Player.Hidden.Int(DaysAhead, 0));
        var calendar = GiftCalendarRecord.Of(call);
        if (calendar is null || call.Player.Hidden.Text(Month, "") != MonthOf(day))
        {
            GiftCalendarRecord.Set(call, Calendar(call.World, day, calendar?.NextGift > call.Now ? DailyReset.Next(call.Now) : call.Now, today: 0));
            call.Remember(Month, MonthOf(day));
        }
        // A clock that went wrong is not to cost the player a day.
        else if (calendar.NextGift > DailyReset.Next(call.Now))
        {
            calendar.NextGift = DailyReset.Next(call.Now);
        }
    }

    public static void Claim(Call call)
    {
        GoOn(call);
        var calendar = GiftCalendarRecord.Of(call)!;
        // The last one only shows how the next month begins.
        if (calendar.NextGift > call.Now || calendar.Today >= calendar.Days.Count - 1)
            throw new GameError(400, "Today's gift is yours already. Come back tomorrow");
        var day = calendar.Days[calendar.Today];
        var gifts = day.Gifts.Select(gift => gift.Copy()).ToList();
        if (day.DoubledAt > 0 && VipRecord.Of(call).Level >= day.DoubledAt)
            gifts[0].Quantity *= 2;
        calendar.NextGift = DailyReset.Next(call.Now);
        calendar.Today++;
        call.Did("daily_rewards");
        Grants.Answer(call, gifts.Select(gift => gift.Json));
    }

    /// <summary>Has another day be today, for developers. On those before it in its month they have looked in.</summary>
    public static void SetToday(Call call, DateOnly day)
    {
        var moment = new DateTimeOffset(day, default, TimeSpan.Zero);
        call.Remember(DaysAhead, day.DayNumber - DateOnly.FromDateTime(call.Now.UtcDateTime).DayNumber);
        call.Remember(Month, MonthOf(moment));
        GiftCalendarRecord.Set(call, Calendar(call.World, moment, call.Now, today: day.Day - 1));
    }

    /// <summary>Has the next gift be there now, for developers.</summary>
    public static void SkipToTomorrow(Call call)
    {
        call.Remember(DaysAhead, call.Player.Hidden.Int(DaysAhead, 0) + 1);
        GiftCalendarRecord.Of(call)!.NextGift = call.Now;
        GoOn(call);
    }

    /// <summary>Who has looked in on most days, and not yet today.</summary>
    public static void FillVeteran(World world, PlayerState player, DateTimeOffset now)
    {
        GiftCalendarRecord.Put(player, Calendar(world, now, now, today: Math.Max(12, now.Day - 1)));
        player.Hidden[Month] = MonthOf(now);
    }

    private static string MonthOf(DateTimeOffset now) => $"{now.UtcDateTime:yyyy-MM}";

    private static GiftCalendarRecord Calendar(World world, DateTimeOffset now, DateTimeOffset next, int today)
    {
        var gifts = world["gifts"].AsObject();
        var (month, daily, guests) = (now.UtcDateTime, gifts["days"]!.AsArray(), gifts["guests"].Texts().ToList());
        var length = DateTime.DaysInMonth(month.Year, month.Month);
        var days = new List<GiftDayRecord>();
        for (var day = 0; day <= length; day++)
        {
            var gift = day == 0 || day == length
                ? Offers.Crew(world, world.Find("crew", guests[(month.Month - 1 + (day == 0 ? 0 : 1)) % guests.Count])!)
                : Offers.Of(world, daily[day - 1]!);
            var doubledAt = day == 0 || day == length ? 0 : daily[day - 1].Int("double_at_vip", 0);
            days.Add(new(day + 1, doubledAt, [gift, Offers.Money(Seasons.Points, gifts.Int("season_points"))!, Offers.Money("ism_subcoin", gifts.Int("coins"))!]));
        }
        return new(next, today, gifts.Int("season_points"), gifts.Int("coins"), days);
    }
}
