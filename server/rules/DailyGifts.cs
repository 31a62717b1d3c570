using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A gift for each day on which the captain looks in. With each month a new calendar begins, whose first gift is a crew member.</summary>
internal static class DailyGifts
{
    private const string State = "daily_rewards_state";
    private const string Next = "seconds_until_next_reward";
    private const string Today = "today_reward_day_index";
    private const string Month = "gift_month";
    private const string DaysAhead = "gift_days_ahead";

    public static void GoOn(Call call)
    {
        var day = call.Now.AddDays(call.Player.Hidden.Int(DaysAhead, 0));
        if (call.Character[State] is null || call.Player.Hidden.Text(Month, "") != MonthOf(day))
        {
            var isLate = call.Character[State] is { } old && Moment.Read(old[Next]!) > call.Now;
            call.Set(call.Character, State, Calendar(call.World, day, isLate ? DailyReset.Next(call.Now) : call.Now, today: 0));
            call.Remember(Month, MonthOf(day));
        }
        // A clock that went wrong is not to cost the player a day.
        else if (Moment.Read(call.Character[State]![Next]!) > DailyReset.Next(call.Now))
        {
            call.Set(call.Character[State]!.AsObject(), Next, Moment.CountDown(DailyReset.Next(call.Now)));
        }
    }

    public static void Claim(Call call)
    {
        GoOn(call);
        var state = call.Character[State]!.AsObject();
        var (today, days) = (state.Int(Today), state["reward_days"]!.AsArray());
        // The last one only shows how the next month begins.
        if (Moment.Read(state[Next]!) > call.Now || today >= days.Count - 1)
            throw new GameError(400, "Today's gift is yours already. Come back tomorrow");
        var gifts = days[today]!["rewards"].Objects().Select(gift => new RewardRecord(gift).Copy()).ToList();
        var doubledAt = days[today]!.Int("double_at_vip");
        if (doubledAt > 0 && call.Account.Int("vip_level") >= doubledAt)
            gifts[0].Quantity *= 2;
        call.Set(state, Next, Moment.CountDown(DailyReset.Next(call.Now)));
        call.Set(state, Today, today + 1);
        call.Did("daily_rewards");
        Grants.Answer(call, gifts.Select(gift => gift.Json));
    }

    /// <summary>Has another day be today, for developers. On those before it in its month they have looked in.</summary>
    public static void SetToday(Call call, DateOnly day)
    {
        var moment = new DateTimeOffset(day, default, TimeSpan.Zero);
        call.Remember(DaysAhead, day.DayNumber - DateOnly.FromDateTime(call.Now.UtcDateTime).DayNumber);
        call.Remember(Month, MonthOf(moment));
        call.Set(call.Character, State, Calendar(call.World, moment, call.Now, today: day.Day - 1));
    }

    /// <summary>Has the next gift be there now, for developers.</summary>
    public static void SkipToTomorrow(Call call)
    {
        call.Remember(DaysAhead, call.Player.Hidden.Int(DaysAhead, 0) + 1);
        call.Set(call.Character[State]!.AsObject(), Next, Moment.CountDown(call.Now));
        GoOn(call);
    }

    /// <summary>Who has looked in on most days, and not yet today.</summary>
    public static void FillVeteran(World world, PlayerState player, DateTimeOffset now)
    {
        player.Character[State] = Calendar(world, now, now, today: Math.Max(12, now.Day - 1));
        player.Hidden[Month] = MonthOf(now);
    }

    private static string MonthOf(DateTimeOffset now) => $"{now.UtcDateTime:yyyy-MM}";

    private static JsonObject Calendar(World world, DateTimeOffset now, DateTimeOffset next, int today)
    {
        var gifts = world["gifts"].AsObject();
        var (month, daily, guests) = (now.UtcDateTime, gifts["days"]!.AsArray(), gifts["guests"].Texts().ToList());
        var length = DateTime.DaysInMonth(month.Year, month.Month);
        var days = new JsonArray();
        for (var day = 0; day <= length; day++)
        {
            var gift = day == 0 || day == length
                ? Offers.Crew(world, world.Find("crew", guests[(month.Month - 1 + (day == 0 ? 0 : 1)) % guests.Count])!)
                : Offers.Of(world, daily[day - 1]!.Text("symbol"), daily[day - 1]!.Int("quantity"));
            days.Add(new JsonObject
            {
                ["id"] = day + 1,
                ["symbol"] = $"day_{day + 1}",
                ["double_at_vip"] = day == 0 || day == length ? 0 : daily[day - 1].Int("double_at_vip", 0),
                ["rewards"] = new JsonArray(gift, Offers.Money(Seasons.Points, gifts.Int("season_points")), Offers.Money("ism_subcoin", gifts.Int("coins"))),
            });
        }
        return new()
        {
            [Next] = Moment.CountDown(next),
            [Today] = today,
            ["season_points_per_day"] = gifts.Int("season_points"),
            ["ism_subcoin_per_day"] = gifts.Int("coins"),
            ["reward_days"] = days,
        };
    }
}
