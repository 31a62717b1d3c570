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
    public static JsonObject Open(World world, PlayerState player, DateTimeOffset now)
    {
        var begin = DailyReset.Next(now) - _length;
        var day = All(world).Find(each => each.Text("symbol") == SymbolOf(world, player, begin));
        return day is null ? Closed(world, begin, "There is no gauntlet today", "Rest your crew for the next one.")
            : now >= begin + _length - _lastCall ? Closed(world, begin, "The last hour has begun", "Whoever is in plays it out. Rest your crew for the next gauntlet.")
            : Make(world, day, NumberOf(begin), begin + _wait, begin + _length);
    }

    /// <summary>One that can be joined until an hour before its end.</summary>
    public static JsonObject Make(World world, JsonObject day, int id, DateTimeOffset begin, DateTimeOffset end)
    {
        var rules = world["gauntlet"];
        return new()
        {
            ["gauntlet_id"] = id,
            ["bracket_id"] = $"{id}_1",
            ["rank"] = 0,
            ["score"] = 0,
            ["state"] = GauntletRun.Open,
            ["seconds_to_next_opponent_refresh"] = Moment.CountDown(begin),
            // Until it begins, that is what everybody waits for.
            ["seconds_to_next_crew_refresh"] = Moment.CountDown(begin),
            ["seconds_to_end"] = Moment.CountDown(end),
            ["seconds_to_join"] = Moment.CountDown(end - _lastCall),
            ["refresh_cost"] = rules["refresh_cost"]!.DeepClone(),
            ["revive_cost"] = rules["revive_cost"]!.DeepClone(),
            ["revive_and_save_cost"] = rules["revive_and_save_cost"]!.DeepClone(),
            ["contest_data"] = new JsonObject
            {
                ["featured_skill"] = day.Text("featured_skill"),
                ["primary_skill"] = day.Text("featured_skill"),
                ["secondary_skill"] = day.Text("featured_skill") == "command_skill" ? "diplomacy_skill" : "command_skill",
                ["selected_crew"] = null,
                ["traits"] = day["traits"]!.DeepClone(),
                ["ranked_rewards"] = rules["ranked_rewards"]!.DeepClone(),
                ["contest_rewards"] = rules["contest_rewards"]!.DeepClone(),
                ["crit_chance_per_trait"] = rules.Int("crit_chance_per_trait"),
            },
            ["consecutive_wins"] = 0,
            ["jackpot_crew"] = day.Text("jackpot_crew"),
            ["opponents"] = new JsonArray(),
            ["unavailable_msg"] = null,
            ["unavailable_desc_msg"] = null,
        };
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

    private static JsonObject Closed(World world, DateTimeOffset begin, string title, string text)
    {
        var none = Make(world, All(world)[0], NumberOf(begin), begin, begin + _length);
        (none["state"], none["unavailable_msg"], none["unavailable_desc_msg"]) = (GauntletRun.Closed, title, text);
        return none;
    }

    private static int NumberOf(DateTimeOffset day) => (int)(day - DateTimeOffset.UnixEpoch).TotalDays;

    private static string Key(DateTimeOffset day) => Moment.Date(day)[..10];
}
