using System.Globalization;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// A point in time inside the state. The client knows only counts of seconds, which would grow stale
/// in the saved file, so they are made when a reply is written.
/// </summary>
internal static class Moment
{
    private const string Until = "$seconds_until";
    private const string Since = "$seconds_since";
    private const string Behind = "$seconds_behind";
    private const string In = "$in";
    private const string Ago = "$ago";
    private const string At = "$at";
    private const string InPast = "$past";

    /// <summary>Reaches the client as the seconds left, 0 once it has passed.</summary>
    public static JsonObject CountDown(DateTimeOffset to) => new() { [Until] = to.ToUnixTimeMilliseconds() };

    /// <summary>Reaches the client as the seconds gone by.</summary>
    public static JsonObject CountUp(DateTimeOffset from) => new() { [Since] = from.ToUnixTimeMilliseconds() };

    /// <summary>Reaches the client as the seconds gone by below zero, as it reads the moments of some records.</summary>
    public static JsonObject Past(DateTimeOffset at) => new() { [Behind] = at.ToUnixTimeMilliseconds() };

    public static DateTimeOffset Read(JsonNode moment) =>
        DateTimeOffset.FromUnixTimeMilliseconds((long)(moment[Until] ?? moment[Since] ?? moment[Behind])!);

    /// <summary>The date itself, which some records want in place of a count.</summary>
    public static string Date(DateTimeOffset moment) => moment.UtcDateTime.ToString("yyyy-MM-ddTHH:mm:ss.fffZ", CultureInfo.InvariantCulture);

    /// <summary>The same without fractions of a second, for records whose dates the client reads in no other form.</summary>
    public static string WholeDate(DateTimeOffset moment) => moment.UtcDateTime.ToString("yyyy-MM-ddTHH:mm:ssZ", CultureInfo.InvariantCulture);

    public static DateTimeOffset ReadDate(string date) => DateTimeOffset.Parse(date, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal);

    /// <summary>The end of what still runs, or now. What the player gets more of lasts longer from there.</summary>
    public static DateTimeOffset EndOr(JsonNode? end, DateTimeOffset now) => end is not null && Read(end) is var moment && moment > now ? moment : now;

    /// <summary>A copy of the world's data, in which {"$in": seconds} stands for a moment that long from now, and {"$ago": seconds} for one before; {"$past": seconds} is the same for records that count below zero. {"$at": seconds} is the date itself, which some records want.</summary>
    public static JsonNode? FromData(JsonNode? node, DateTimeOffset now) => node switch
    {
        JsonObject moment when moment.ContainsKey(In) => CountDown(now.AddSeconds(moment.Int(In))),
        JsonObject moment when moment.ContainsKey(Ago) => CountUp(now.AddSeconds(-moment.Int(Ago))),
        JsonObject moment when moment.ContainsKey(InPast) => Past(now.AddSeconds(-moment.Int(InPast))),
        JsonObject date when date.ContainsKey(At) => Date(now.AddSeconds(date.Int(At))),
        JsonObject or JsonArray => node.CopyEach(now, FromData),
        _ => node?.DeepClone(),
    };

    /// <summary>What the client reads in place of a moment; null for any other record.</summary>
    public static long? SecondsFrom(JsonObject moment, DateTimeOffset now) =>
        moment.Count is 0 or > 2 ? null
        : moment.ContainsKey(Until) ? (long)Math.Max(0, Math.Ceiling((Read(moment) - now).TotalSeconds))
        : moment.ContainsKey(Since) ? (long)Math.Max(0, (now - Read(moment)).TotalSeconds)
        : moment.ContainsKey(Behind) ? (long)Math.Min(0, (Read(moment) - now).TotalSeconds)
        : null;
}
