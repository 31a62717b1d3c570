using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A captain's gauntlet. Clients have no ids to merge its parts by, so it changes as a whole: only copies of it are changed.</summary>
internal sealed class GauntletRecord : WireRecord
{
    private const string List = "gauntlets";

    public GauntletRecord(JsonObject json) : base(json, call: null) => IsUntold = true;

    /// <summary>One that can be joined.</summary>
    /// <param name="day">Which of the world's gauntlets it is.</param>
    /// <param name="rules">What all of them have in common.</param>
    public GauntletRecord(int id, JsonObject day, JsonNode rules, DateTimeOffset begin, DateTimeOffset end, DateTimeOffset lastCall) : this(new JsonObject
    {
        ["gauntlet_id"] = id,
        ["bracket_id"] = $"{id}_1",
        ["rank"] = 0,
        ["score"] = 0,
        ["state"] = GauntletStage.Open,
        ["seconds_to_next_opponent_refresh"] = Moment.CountDown(begin),
        // Until it begins, that is what everybody waits for.
        ["seconds_to_next_crew_refresh"] = Moment.CountDown(begin),
        ["seconds_to_end"] = Moment.CountDown(end),
        ["seconds_to_join"] = Moment.CountDown(lastCall),
        ["refresh_cost"] = rules["refresh_cost"]!.DeepClone(),
        ["revive_cost"] = rules["revive_cost"]!.DeepClone(),
        ["revive_and_save_cost"] = rules["revive_and_save_cost"]!.DeepClone(),
        ["contest_data"] = GauntletRulesRecord.Of(day, rules).Json,
        ["consecutive_wins"] = 0,
        ["jackpot_crew"] = day.Text("jackpot_crew"),
        ["opponents"] = new JsonArray(),
        ["unavailable_msg"] = null,
        ["unavailable_desc_msg"] = null,
    })
    {
    }

    /// <summary>That of the day's gauntlet. Others have the same one.</summary>
    public int Number => Json.Int("gauntlet_id");

    /// <summary>One of <see cref="GauntletStage"/>.</summary>
    public string State { get => Json.Text("state"); set => Set("state", value); }

    public int Rank { get => Json.Int("rank"); set => Set("rank", value); }
    public int Score { get => Json.Int("score"); set => Set("score", value); }

    /// <summary>The wins in a row.</summary>
    public int Streak { get => Json.Int("consecutive_wins"); set => Set("consecutive_wins", value); }

    public DateTimeOffset End { get => MomentOf("seconds_to_end")!.Value; set => Set("seconds_to_end", Moment.CountDown(value)); }

    /// <summary>Until when it can be joined.</summary>
    public DateTimeOffset LastCall => MomentOf("seconds_to_join")!.Value;

    /// <summary>When everybody is well again, and when others come.</summary>
    public DateTimeOffset NextRest { get => MomentOf("seconds_to_next_crew_refresh")!.Value; set => Set("seconds_to_next_crew_refresh", Moment.CountDown(value)); }
    public DateTimeOffset NextOpponents { set => Set("seconds_to_next_opponent_refresh", Moment.CountDown(value)); }

    /// <summary>The prices of other opponents, of letting somebody rest at once, and of that with the wins in a row.</summary>
    public JsonObject ExchangePrice => Json["refresh_cost"]!.AsObject();
    public JsonObject RevivePrice => Json["revive_cost"]!.AsObject();
    public JsonObject SavePrice => Json["revive_and_save_cost"]!.AsObject();

    public GauntletRulesRecord Rules => new(Json["contest_data"]!.AsObject());

    /// <summary>Who may come aboard as a prize.</summary>
    public string Jackpot => Json.Text("jackpot_crew");

    public IReadOnlyList<RivalRecord> Rivals
    {
        get => [.. Json["opponents"].Objects().Select(rival => new RivalRecord(rival))];
        set => Set("opponents", new JsonArray([.. value.Select(rival => rival.Json)]));
    }

    public static GauntletRecord? Of(PlayerState player) => player.Character[List].Objects().FirstOrDefault() is { } gauntlet ? new(gauntlet) : null;

    /// <summary>Gives it to somebody who signs in only after this.</summary>
    public static void Put(PlayerState player, GauntletRecord gauntlet) => player.Character[List] = new JsonArray(gauntlet.Json);

    public static void Set(Call call, GauntletRecord gauntlet) => call.Set(call.Character, List, new JsonArray(gauntlet.Json));

    public GauntletRecord Copy() => new(Json.DeepClone().AsObject());

    public void Close(string title, string text)
    {
        State = GauntletStage.Closed;
        Set("unavailable_msg", title);
        Set("unavailable_desc_msg", text);
    }

    public void Replace(RivalRecord old, RivalRecord other)
    {
        var rivals = Json["opponents"]!.AsArray();
        rivals[rivals.IndexOf(old.Json)] = other.Json;
    }
}

internal static class GauntletStage
{
    /// <summary>Can be joined.</summary>
    public const string Open = "NONE";

    /// <summary>Joined before it begins.</summary>
    public const string Waiting = "UNSTARTED";

    public const string Running = "STARTED";

    /// <summary>With nothing to collect.</summary>
    public const string Over = "ENDED";

    public const string Won = "ENDED_WITH_REWARDS";
    public const string Closed = "UNAVAILABLE";
}
