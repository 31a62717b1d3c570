using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// The gauntlets, one for each day, made of world/gauntlet.json. Captains may join from midnight UTC on. It begins soon after that, and the
/// last hour is for those who are in it.
/// </summary>
internal static class GauntletDays
{
    /// <summary>What developers have changed: by the day, the gauntlet's symbol, or nothing for none.</summary>
    private const string Changes = "gauntlet_days";

    private static readonly TimeSpan _length = TimeSpan.FromDays(1), _wait = TimeSpan.FromMinutes(5), _lastCall = TimeSpan.FromHours(1);

    /// <summary>What a captain who isn't in it finds at a moment.</summary>
    public static GauntletRecord Open(World world, PlayerState player, DateTimeOffset now)
    {
        var begin = DailyReset.Next(now) - _length;
        var day = Find(world, SymbolOf(world, player, begin));
        return day is null ? Closed(world, begin, "There is no gauntlet today", "Rest your crew for the next one.")
            : now >= begin + _length - _lastCall ? Closed(world, begin, "The last hour has begun", "Whoever is in plays it out. Rest your crew for the next gauntlet.")
            : Make(world, day, NumberOf(begin), begin + _wait, begin + _length);
    }

    /// <summary>One that can be joined until an hour before its end.</summary>
    public static GauntletRecord Make(World world, JsonObject day, int id, DateTimeOffset begin, DateTimeOffset end) => new(id, day, world["gauntlet"], begin, end, end - _lastCall);

    public static JsonObject? Find(World world, string symbol) => All(world).Find(day => day.Text("symbol") == symbol);

    /// <summary>The symbol of the one that follows today's.</summary>
    public static string Next(World world, PlayerState player, DateTimeOffset now)
    {
        var today = All(world).FindIndex(day => day.Text("symbol") == SymbolOf(world, player, now));
        return All(world)[(today + 1) % All(world).Count].Text("symbol");
    }

    public static List<JsonObject> All(World world) => [.. world["gauntlet"]["days"].Objects()];

    /// <summary>Has some days bring a gauntlet, for developers: that of the calendar when none is named.</summary>
    public static void Fill(Call call, DateTimeOffset first, int days, string? symbol = null)
    {
        for (var i = 0; i < days; i++)
        {
            if (symbol is null)
                call.Forget(Changes, Key(first.AddDays(i)));
            else
                call.Remember(Changes, Key(first.AddDays(i)), symbol);
        }
    }

    /// <summary>Takes the gauntlet of a day away, for developers.</summary>
    public static void Clear(Call call, DateTimeOffset day) => call.Remember(Changes, Key(day), "");

    /// <summary>The symbol of a day's gauntlet; empty when there is none.</summary>
    public static string SymbolOf(World world, PlayerState player, DateTimeOffset day) =>
        (string?)player.Hidden[Changes]?[Key(day)] ?? All(world)[NumberOf(day) % All(world).Count].Text("symbol");

    private static GauntletRecord Closed(World world, DateTimeOffset begin, string title, string text)
    {
        var none = Make(world, All(world)[0], NumberOf(begin), begin, begin + _length);
        none.Close(title, text);
        return none;
    }

    private static int NumberOf(DateTimeOffset day) => (int)(day - DateTimeOffset.UnixEpoch).TotalDays;

    private static string Key(DateTimeOffset day) => Moment.Date(day)[..10];
}
