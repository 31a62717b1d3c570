using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>One shuttle of a mission.</summary>
internal sealed class ShuttleRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    /// <summary>One as a player gets it, from the world's data.</summary>
    public ShuttleRecord(ShuttleRecord template, int id) : this(template.Json.DeepClone().AsObject()) => Set("id", id);

    public ShuttleAdventureRecord Adventure => new(Json.Parent!.Parent!.AsObject(), Owner);

    public int FactionId { set => Set("faction_id", value); }

    /// <summary>One of <see cref="ShuttleState"/>.</summary>
    public string State { get => Json.Text("state"); set => Set("state", value); }

    /// <summary>Whether it has left and nobody has met its crew again.</summary>
    public bool IsAway => State is ShuttleState.InProcess or ShuttleState.Completed;

    /// <summary>When the offer or the flight is over.</summary>
    public DateTimeOffset End { get => Moment.Read(Json["expires_in"]!); set => Set("expires_in", Moment.CountDown(value)); }

    /// <summary>Hired, which takes none of the captain's bays.</summary>
    public bool IsRental { get => Json.Is("is_rental"); set => Set("is_rental", value); }

    public IReadOnlyList<ShuttleSeatRecord> Seats => [.. Json["slots"].Objects().Select(seat => new ShuttleSeatRecord(seat))];

    public JsonArray Rewards => Json["rewards"]!.AsArray();

    /// <summary>How likely it is to bring them. Those that were away before chances were kept have nothing to fear. No client hears of it.</summary>
    public double Chance { get => Json.Number("chance", 1); set => Set("chance", value); }

    /// <summary>Whether an event has counted it already, though nobody has met its crew. No client hears of it.</summary>
    public bool IsCounted { get => Json.Is("counted"); set => Set("counted", value); }

    /// <summary>What that event has given for it, for the captain to hear of when the crew are met.</summary>
    public JsonObject? Counted { get => Json["counted_points"] as JsonObject; set => Set("counted_points", value); }

    /// <summary>How many fifths more it brings, thanks to an item. No client hears of it.</summary>
    public int MoreRewards { get => Json.Int("reward_modifier", 0); set => Set("reward_modifier", value); }

    /// <summary>Answers how things stand.</summary>
    public void Repeat() => Call.Repeat(Json, "state", "expires_in");
}

/// <summary>How far a shuttle is.</summary>
internal static class ShuttleState
{
    /// <summary>On offer.</summary>
    public const string Revealed = "Revealed";

    public const string InProcess = "InProcess";
    public const string Completed = "Completed";
}
