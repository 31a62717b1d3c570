using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// Energy that can be claimed at some hours of the player's day, once in each; a film gives some in between. Days end at midnight UTC,
/// and each has all the hours whole: they move only then, so whoever travels has each of them once, too.
/// </summary>
internal static class FreeEnergy
{
    /// <summary>The task that shows it, by whose id the client knows it.</summary>
    public const int Task = -1;

    private const string Latest = "seconds_from_last_boost_claim";
    private const string Film = "video_ad_quellon_boost_reward";
    private const string Windows = "boost_windows";
    private const string Offset = "utc_offset";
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

    /// <summary>The player's clock is so many minutes ahead of UTC. His hours go by it from tomorrow on, or at once if he has never had any.</summary>
    public static void Follow(Call call, int offset)
    {
        if (call.Player.Hidden.Int(Offset, 0) == offset)
            return;
        call.Remember(Offset, offset);
        if (call.Character[Latest] is not JsonObject)
            call.Set(call.Character, Windows, Hours(call.World, call.Player));
    }

    /// <summary>Has a developer live elsewhere at once, until he signs in again: the further east, the earlier the hours come.</summary>
    /// <param name="by">How many minutes further east; null for a place whose clocks are so many minutes ahead of UTC.</param>
    public static void Move(Call call, int? by, int offset)
    {
        call.Remember(Offset, by is { } more ? (call.Player.Hidden.Int(Offset, 0) + more) % (Day / 60) : offset);
        call.Set(call.Character, Windows, Hours(call.World, call.Player));
    }

    /// <summary>The hours of a day that begins at midnight UTC. What would go on beyond its end comes after its beginning.</summary>
    public static JsonArray Hours(World world, PlayerState player)
    {
        var offset = player.Hidden.Int(Offset, 0) * 60L;
        return new([.. world["start"]["character"]![Windows].Objects().Select(window =>
        {
            var (moved, start) = (window.DeepClone().AsObject(), (int)window["window"]![0]!);
            var length = (int)window["window"]![1]! - start;
            var begin = (int)(((start - offset) % Day + Day) % Day);
            if (begin + length > Day)
                begin = 0;
            moved["window"] = new JsonArray(begin, begin + length);
            return moved;
        }).OrderBy(window => (int)window["window"]![0]!)]);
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
