using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Energy that can be claimed at some hours of the day, once in each; a film gives some in between.</summary>
internal static class FreeEnergy
{
    /// <summary>The task that shows it, by whose id the client knows it.</summary>
    public const int Task = -1;

    private const string Latest = "seconds_from_last_boost_claim";
    private const string Film = "video_ad_quellon_boost_reward";
    private const string Windows = "boost_windows";
    private const string Moved = "free_energy_moved";
    private const int Day = 24 * 60 * 60;

    public static void Claim(Call call)
    {
        if (Open(call) is not { } window)
            throw new GameError(400, "There is nothing to claim");
        call.Set(call.Character, Latest, Moment.CountUp(call.Now));
        call.Set(call.Character, Film, FilmReward(call.World));
        Grants.Answer(call, window["reward"]!.AsObject());
    }

    /// <summary>One film before each of the hours.</summary>
    public static void ClaimForFilm(Call call)
    {
        var reward = new RewardRecord(call.Character[Film]!.AsObject());
        if (reward.Quantity == 0 || Open(call) is not null)
            throw new GameError(400, "There is nothing to claim");
        Grants.Answer(call, reward);
        call.Set(call.Character, Film, reward.Times(0).Json);
    }

    /// <summary>Has the hours that are now be claimed once more, for developers.</summary>
    public static void Reopen(Call call)
    {
        call.Set(call.Character, Latest, -1);
        call.Set(call.Character, Film, FilmReward(call.World));
    }

    /// <summary>Has a developer live elsewhere: the further east, the earlier the hours come.</summary>
    /// <param name="by">How many minutes further east; null for a place whose clocks are so many minutes before UTC.</param>
    public static void Move(Call call, int? by, int offset)
    {
        var home = (long)call.Game.Time.LocalTimeZone.GetUtcOffset(call.Now).TotalMinutes;
        var seconds = (by is { } more ? call.Player.Hidden.Int(Moved, 0) + 60L * more : 60 * (offset - home)) % Day;
        call.Remember(Moved, (int)seconds);
        var windows = call.World["start"]["character"]![Windows].Objects().Select(window =>
        {
            var (moved, start) = (window.DeepClone().AsObject(), (int)window["window"]![0]!);
            var begin = (int)((start - seconds + Day) % Day);
            moved["window"] = new JsonArray(begin, begin + (int)window["window"]![1]! - start);
            return moved;
        });
        call.Set(call.Character, Windows, new JsonArray([.. windows.OrderBy(window => (int)window["window"]![0]!)]));
    }

    public static JsonNode FilmReward(World world) => world["start"]["character"]![Film]!.DeepClone();

    /// <summary>The hours that are now, unless the player has claimed in them.</summary>
    private static JsonObject? Open(Call call)
    {
        var (midnight, second) = (DailyReset.Next(call.Now).AddDays(-1), call.Now.TimeOfDay.TotalSeconds);
        return call.Character[Windows].Objects().FirstOrDefault(boost => boost["window"]![0]!.GetValue<int>() is var start
            && start <= second && second <= boost["window"]![1]!.GetValue<int>()
            && !(call.Character[Latest] is JsonObject claimed && Moment.Read(claimed) >= midnight.AddSeconds(start)));
    }
}
