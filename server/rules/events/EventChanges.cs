using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What a moment changes in an event.</summary>
internal sealed class EventChanges(EventRecord running)
{
    public List<(EventGoalRecord Goal, int Points)> Goals { get; } = [];
    public List<(EventPhaseRecord Phase, string Status)> Phases { get; } = [];

    /// <summary>The phase that opens, with its kind and what it is about.</summary>
    public (int Place, string Kind, JsonObject Content)? Opening { get; set; }

    public void Apply()
    {
        foreach (var (goal, points) in Goals)
            goal.Points = points;
        foreach (var (phase, status) in Phases)
            phase.Status = status;
        if (Opening is not var (place, kind, content))
            return;
        running.OpenedPhase = place;
        running.SetContent(kind, content);
    }
}
