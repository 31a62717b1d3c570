using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A part of an event, which is about one kind of deeds.</summary>
internal sealed class EventPhaseRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    /// <summary>How long the points are counted, unless somebody has said otherwise.</summary>
    public const int CountingSeconds = 60;

    // Kept beside the moment of the end, of which the client gets only the seconds.
    private const string Counting = "$counting";

    public EventPhaseRecord(int id) : this(new JsonObject { ["id"] = id }) => IsUntold = true;

    public JsonNode? Image { get => Json["splash_image"]; set => Set("splash_image", value); }

    /// <summary>One of <see cref="PhaseStatus"/>.</summary>
    public string Status { get => Json.Text("status"); set => Set("status", value); }

    public DateTimeOffset End { get => Moment.Read(Json["seconds_to_end"]!); set => Set("seconds_to_end", Moment.CountDown(value)); }

    /// <summary>When everybody's points are known.</summary>
    public DateTimeOffset Counted => End.AddSeconds(Json["seconds_to_end"].Int(Counting, CountingSeconds));

    public IReadOnlyList<EventGoalRecord> Goals
    {
        get => [.. Json["goals"].Objects().Select(goal => new EventGoalRecord(goal, Owner) { IsUntold = IsUntold })];
        set => Set("goals", new JsonArray([.. value.Select(goal => goal.Json)]));
    }

    /// <summary>The faction for which most was done; null when nobody asked for help.</summary>
    public EventGoalRecord? Winner => Goals.Where(goal => goal.Thanks is not null).MaxBy(goal => goal.Points);

    /// <summary>Says how long the points are counted. No client hears of it.</summary>
    public void CountFor(int seconds)
    {
        var end = Json["seconds_to_end"]!.DeepClone();
        end[Counting] = seconds;
        Set("seconds_to_end", end);
    }
}

internal static class PhaseStatus
{
    /// <summary>Not over yet.</summary>
    public const string Pending = "pending";

    public const string Calculating = "calculating";
    public const string Complete = "complete";
}
