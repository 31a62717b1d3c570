using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The cadets have a challenge for each day of the week.</summary>
internal static class Cadets
{
    /// <summary>Where the captain keeps the week.</summary>
    public const string Schedule = "cadet_schedule";

    /// <summary>The week as it stands: today's challenge ends when tomorrow's begins.</summary>
    public static JsonObject ScheduleFor(World world, DateTimeOffset now)
    {
        var week = world["cadets"].Objects().ToList();
        var today = (int)now.UtcDateTime.DayOfWeek;
        var midnight = Moment.CountDown(DailyReset.Next(now));
        return new()
        {
            ["day"] = today,
            ["schedule"] = new JsonArray([.. week.Select(challenge => new JsonObject { ["day"] = challenge.Int("day"), ["mission"] = challenge.Int("id") })]),
            ["missions"] = new JsonArray([.. week.Select(challenge => new JsonObject(challenge.Where(field => field.Key != "day").Select(field => KeyValuePair.Create(field.Key, field.Value?.DeepClone()))))]),
            ["current"] = On(today),
            ["ends_in"] = midnight,
            ["next"] = On((today + 1) % 7),
            ["next_starts_in"] = midnight.DeepClone(),
        };

        int On(int day) => week.Find(challenge => challenge.Int("day") == day)!.Int("id");
    }

    /// <summary>Refuses a challenge on any but its own day, unless a developer has chosen it.</summary>
    public static void Check(Call call, int mission)
    {
        var isChosen = call.Has("cadet_overridden") && Rights.IsDeveloper(call.Player);
        if (!isChosen && ScheduleFor(call.World, call.Now).Int("current") != mission)
            throw new GameError(400, "This challenge isn't open");
    }
}
