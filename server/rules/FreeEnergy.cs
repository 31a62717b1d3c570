using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Energy that can be claimed at some hours of the day, once in each; a film gives some in between.</summary>
internal static class FreeEnergy
{
    /// <summary>The task that shows it, by whose id the client knows it.</summary>
    public const int Task = -1;

    private const string Latest = "seconds_from_last_boost_claim";
    private const string Film = "video_ad_quellon_boost_reward";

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
        var reward = call.Character[Film]!.AsObject();
        if (reward.Int("quantity") == 0 || Open(call) is not null)
            throw new GameError(400, "There is nothing to claim");
        Grants.Answer(call, reward);
        var none = reward.DeepClone();
        none["quantity"] = 0;
        call.Set(call.Character, Film, none);
    }

    public static JsonNode FilmReward(World world) => world["start"]["character"]![Film]!.DeepClone();

    /// <summary>The hours that are now, unless the player has claimed in them.</summary>
    private static JsonObject? Open(Call call)
    {
        var (midnight, second) = (DailyReset.Next(call.Now).AddDays(-1), call.Now.TimeOfDay.TotalSeconds);
        return call.Character["boost_windows"].Objects().FirstOrDefault(boost => boost["window"]![0]!.GetValue<int>() is var start
            && start <= second && second <= boost["window"]![1]!.GetValue<int>()
            && !(call.Character[Latest] is JsonObject claimed && Moment.Read(claimed) >= midnight.AddSeconds(start)));
    }
}
