using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The gifts of a month, one for each day on which the captain looks in.</summary>
internal sealed class GiftCalendarRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string Key = "daily_rewards_state", Next = "seconds_until_next_reward", Day = "today_reward_day_index";

    /// <param name="today">The place of the next gift.</param>
    /// <param name="seasonPoints">What each day brings on top, as are the coins.</param>
    public GiftCalendarRecord(DateTimeOffset next, int today, int seasonPoints, int coins, IEnumerable<GiftDayRecord> days) : this(new JsonObject
    {
        [Next] = Moment.CountDown(next),
        [Day] = today,
        ["season_points_per_day"] = seasonPoints,
        ["ism_subcoin_per_day"] = coins,
        ["reward_days"] = new JsonArray([.. days.Select(day => day.Json)]),
    })
    {
    }

    /// <summary>When the next gift is there.</summary>
    public DateTimeOffset NextGift { get => MomentOf(Next)!.Value; set => Set(Next, Moment.CountDown(value)); }

    /// <summary>Its place.</summary>
    public int Today { get => Json.Int(Day); set => Set(Day, value); }

    public IReadOnlyList<GiftDayRecord> Days => [.. Json["reward_days"].Objects().Select(day => new GiftDayRecord(day))];

    /// <summary>Null before the first one.</summary>
    public static GiftCalendarRecord? Of(Call call) => call.Character[Key] is JsonObject calendar ? new(calendar, call) : null;

    public static void Set(Call call, GiftCalendarRecord calendar) => call.Set(call.Character, Key, calendar.Json);

    /// <summary>Gives it to somebody who signs in only after this.</summary>
    public static void Put(PlayerState player, GiftCalendarRecord calendar) => player.Character[Key] = calendar.Json;

    /// <summary>Answers when the next gift is there, and which one.</summary>
    public void Repeat() => Call.Repeat(Json, Next, Day);
}

internal sealed class GiftDayRecord(JsonObject json) : WireRecord(json, call: null)
{
    /// <param name="day">Counts from 1.</param>
    public GiftDayRecord(int day, int doubledAt, IEnumerable<JsonObject> gifts) : this(new JsonObject
    {
        ["id"] = day,
        ["symbol"] = $"day_{day}",
        ["double_at_vip"] = doubledAt,
        ["rewards"] = new JsonArray([.. gifts]),
    })
    {
    }

    /// <summary>The VIP level from which on there is twice as much of the first gift; 0 for none.</summary>
    public int DoubledAt => Json.Int("double_at_vip");

    public IEnumerable<RewardRecord> Gifts => Json["rewards"].Objects().Select(gift => new RewardRecord(gift));
}
