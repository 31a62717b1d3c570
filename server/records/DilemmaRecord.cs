using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A choice that a voyage waits for.</summary>
internal sealed class DilemmaRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public string Symbol => Json.Text("symbol");

    /// <summary>One of <see cref="DecisionState"/>.</summary>
    public string State { get => Json.Text("state"); set => Set("state", value); }
    public bool IsOpen => State == DecisionState.Open;

    /// <summary>Whether there is such an answer, and somebody aboard who can give it.</summary>
    public bool CanChoose(int answer) => Json["resolutions"].Objects().ElementAtOrDefault(answer) is { } known && !known.Is("locked");
}

/// <summary>How far a dilemma, an encounter or one of its contests is.</summary>
internal static class DecisionState
{
    public const string Open = "unresolved";
    public const string Resolved = "resolved";
    public const string Won = "succeed";
    public const string Lost = "failed";
}
