using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Something that a player may do, or have once for nothing.</summary>
internal sealed class RightRecord(JsonObject json) : WireRecord(json, call: null)
{
    /// <param name="about">What it is about, where there are several of a kind.</param>
    /// <param name="end">Null when it lasts.</param>
    public RightRecord(string symbol, string? about, string state, DateTimeOffset? end = null, params IEnumerable<JsonNode> history) : this(new JsonObject
    {
        ["symbol"] = symbol,
        ["specialized"] = about,
        ["state"] = state,
        ["cwinSecsTillOpen"] = 0,
        ["cwinSecsTillClose"] = end is { } moment ? Moment.CountDown(moment) : 0,
        ["history"] = new JsonArray([.. history]),
    })
    {
    }

    public string Symbol => Json.Text("symbol");
    public string About => Json.Text("specialized", "");

    /// <summary>One of <see cref="RightState"/>, which is also the list that it stands in.</summary>
    public string State { get => Json.Text("state"); set => Set("state", value); }

    public DateTimeOffset? End { get => MomentOf("cwinSecsTillClose"); set => Set("cwinSecsTillClose", value is { } moment ? Moment.CountDown(moment) : 0); }

    /// <summary>Of a monthly card: the day that it has come to, counted from 1, and what each one brings.</summary>
    public int Day { get => History.Int("ecount"); set => History["ecount"] = value; }
    public int Share => History.Int("obtain");

    private JsonNode History => Json["history"]![0]!;

    /// <summary>What is known of a right that has been given once.</summary>
    public static JsonObject Once() => new() { ["ecount"] = 1 };

    /// <param name="share">What each day of a monthly card brings.</param>
    public static JsonObject FirstDay(int share, string picture) => new() { ["ecount"] = 1, ["obtain"] = share, ["reward_image"] = picture };

    public bool Is(string symbol, string about) => Symbol == symbol && About == about;

    /// <summary>The same, for another list.</summary>
    public RightRecord Copy() => new(Json.DeepClone().AsObject());
}

internal static class RightState
{
    /// <summary>Waits for the player to make use of it.</summary>
    public const string Granted = "granted";
    public const string Claimed = "claimed";
}
