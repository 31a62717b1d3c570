using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The cadets have a challenge for each day of the week.</summary>
internal static class Cadets
{
    /// <summary>Where the captain keeps the week.</summary>
    public const string Schedule = "cadet_schedule";

    private const string Day = "day", Mission = "id";

    /// <summary>The week as it stands: today's challenge ends when tomorrow's begins.</summary>
    public static JsonObject ScheduleFor(World world, DateTimeOffset now)
    {
        var week = world["cadets"].Objects().ToList();
        var today = Today(now);
        var midnight = Moment.CountDown(DailyReset.Next(now));
        return new()
        {
            [Day] = today,
            ["schedule"] = new JsonArray([.. week.Select(challenge => new JsonObject { [Day] = challenge.Int(Day), ["mission"] = challenge.Int(Mission) })]),
            ["missions"] = new JsonArray([.. week.Select(challenge => new JsonObject(challenge.Where(field => field.Key != Day).Select(field => KeyValuePair.Create(field.Key, field.Value?.DeepClone()))))]),
            ["current"] = On(world, today),
            ["ends_in"] = midnight,
            ["next"] = On(world, (today + 1) % 7),
            ["next_starts_in"] = midnight.DeepClone(),
        };
    }

    /// <summary>Refuses a challenge on any but its own day, unless a developer has chosen it.</summary>
    public static void Check(Call call, int mission)
    {
        var isChosen = call.Has("cadet_overridden") && Rights.IsDeveloper(call.Player);
        if (!isChosen && On(call.World, Today(call.Now)) != mission)
            throw new GameError(400, "This challenge isn't open");
    }

    private static int Today(DateTimeOffset now) => (int)now.UtcDateTime.DayOfWeek;

    /// <summary>The mission of a day, counted from Sunday.</summary>
    private static int On(World world, int day) => world["cadets"].Objects().First(challenge => challenge.Int(Day) == day).Int(Mission);
}
