using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Gives every player the things of the new day at midnight UTC.</summary>
internal static class DailyReset
{
    private const string Due = "next_daily_activity_reset";

    public static DateTimeOffset Next(DateTimeOffset now) => new(now.UtcDateTime.Date.AddDays(1), TimeSpan.Zero);

    public static void RunIfDue(Call call)
    {
        // One that is further off was set by a clock that went wrong.
        var left = Moment.Read(call.Character[Due]!) - call.Now;
        if (left > TimeSpan.Zero && left <= TimeSpan.FromDays(1))
            return;
        foreach (var (record, key, value) in Values(call.World, call.Player, call.Now))
            call.Set(record, key, value);
        Tasks.Update(call);
    }

    /// <summary>Has the day end at another moment, for developers.</summary>
    public static void Postpone(Call call, DateTimeOffset end) => call.Set(call.Character, Due, Moment.CountDown(end));

    public static IEnumerable<(JsonObject Record, string Key, JsonNode Value)> Values(World world, PlayerState player, DateTimeOffset now)
    {
        var next = Next(now);
        yield return (player.Character, Due, Moment.CountDown(next));
        yield return (player.Account, ReplicatorRecord.Count, 0);
        foreach (var exchange in ExchangeRecord.Of(player))
            yield return (exchange, ExchangeRecord.Count, 0);
        // The client announces the free energy of one day at a time, and plans the next day when it hears of the hours again.
        yield return (player.Character, "boost_windows", FreeEnergy.Hours(world, player));
        yield return (player.Character, "video_ad_quellon_boost_reward", FreeEnergy.FilmReward(world));
        yield return (player.Character, Cadets.Schedule, Cadets.ScheduleFor(world, now));
        foreach (var (pool, size) in new[] { ("cadet_tickets", 3), ("pvp_tickets", 5), ("event_tickets", Vip.Value(world, player, "event_tickets")) })
        {
            yield return (player.Character, pool, new JsonObject
            {
                ["current"] = Math.Max(size, player.Character[pool].Int("current", 0)),
                ["max"] = size,
                ["spend_in"] = 0,
                ["reset_in"] = Moment.CountDown(next),
            });
        }
    }
}
