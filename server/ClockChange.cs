using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// A machine's clock that was years off, and was set right. What was noted by it would lie years away: the next event, gift or season.
/// Nothing that a player has lasts for longer than <see cref="_longest"/>, so whatever lies around the last moment that he has seen moves
/// along with the clock, and so does all that would still lie years away otherwise. What was under way before the clock went wrong goes on.
/// After a smaller change all dates stand, but energy and its like, which grow from a moment on, lose nothing.
/// </summary>
internal static class ClockChange
{
    private const string SetBack = "clock_set_back";

    private static readonly TimeSpan _longest = TimeSpan.FromDays(45);

    /// <summary>The keys of the moments from which something grows.</summary>
    private static readonly HashSet<string> _growth = [Energy.Basis, Reserve.Basis, Regrowth.Basis];

    /// <summary>To be asked before anything else looks at the time.</summary>
    /// <param name="latest">The last moment at which the player's world moved.</param>
    public static void Follow(PlayerState player, DateTimeOffset latest, DateTimeOffset now)
    {
        var leap = now - latest;
        var isSmall = leap.Duration() <= 2 * _longest;
        if (leap < TimeSpan.Zero && !isSmall)
            player.Hidden[SetBack] = -leap.TotalDays;
        // Time that goes by while the player is away moves nothing, unless it takes back a clock that had been set to the past.
        else if (player.Hidden[SetBack] is { } before && leap.TotalDays > 0.9 * (double)before)
            player.Hidden.Remove(SetBack);
        else if (leap >= TimeSpan.Zero)
            return;
        Move(player, latest, leap, onlyGrowth: isSmall);
    }

    /// <summary>Moves what lies around a moment in a player's world.</summary>
    public static void Move(PlayerState player, DateTimeOffset around, TimeSpan by, bool onlyGrowth = false)
    {
        foreach (var record in player.Others.Append(player.Account).Append(player.Character).Append(player.Hidden))
            Move(record, around, by, onlyGrowth);
    }

    private static void Move(JsonNode? node, DateTimeOffset around, TimeSpan by, bool onlyGrowth)
    {
        if (node is JsonObject record)
        {
            foreach (var (key, value) in record.ToList())
            {
                var stands = onlyGrowth && !_growth.Contains(key);
                if (!stands && value is JsonValue single && Moved(key, single, around, by) is { } moved)
                    record[key] = moved;
                else
                    Move(value, around, by, stands);
            }
        }
        else if (node is JsonArray list)
        {
            for (var i = 0; i < list.Count; i++)
            {
                if (!onlyGrowth && list[i] is JsonValue single && Moved("", single, around, by) is { } moved)
                    list[i] = moved;
                else
                    Move(list[i], around, by, onlyGrowth);
            }
        }
    }

    /// <summary>The moment in its own form: a date, milliseconds, or seconds, which only the key tells from other numbers. Null for what isn't one, or lies elsewhere.</summary>
    private static JsonNode? Moved(string key, JsonValue value, DateTimeOffset around, TimeSpan by)
    {
        if (value.GetValueKind() == JsonValueKind.String)
        {
            var text = (string)value!;
            return text is [_, _, _, _, '-', _, _, '-', _, _, 'T', .., 'Z'] && DateTimeOffset.TryParse(text, CultureInfo.InvariantCulture, out var date) && Moves((date - around).TotalMilliseconds)
                ? text.Contains('.') ? Moment.Date(date + by) : Moment.WholeDate(date + by) : null;
        }
        if (value.GetValueKind() != JsonValueKind.Number || !long.TryParse(value.ToJsonString(), CultureInfo.InvariantCulture, out var number))
            return null;
        if (Moves(number - around.ToUnixTimeMilliseconds()))
            return number + (long)by.TotalMilliseconds;
        return (key.EndsWith("_at") || key == "epoch_time") && Moves((number - around.ToUnixTimeSeconds()) * 1000d) ? number + (long)by.TotalSeconds : null;

        bool Moves(double distance) => Math.Abs(distance) <= _longest.TotalMilliseconds || distance < 0 && distance > (by + _longest).TotalMilliseconds;
    }
}
