using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Something on a voyage that was no chance.</summary>
/// <param name="Kind">One of <see cref="NoteKind"/>.</param>
/// <param name="Symbol">That of a decision, or for how many minutes it is so.</param>
/// <param name="At">When the captain has done it, which may be long after the last line; null for what belongs to its line.</param>
internal sealed record VoyageNote(int Line, string Kind, string? Symbol = null, DateTimeOffset? At = null)
{
    public VoyageNote(JsonObject json) : this(json.Int("line"), json.Text("kind"), (string?)json["symbol"], json["at"] is { } at ? DateTimeOffset.FromUnixTimeSeconds((long)at) : null)
    {
    }

    public bool IsDecision => Kind is NoteKind.Dilemma or NoteKind.Encounter;

    public JsonObject ToJson()
    {
        var json = new JsonObject { ["line"] = Line, ["kind"] = Kind, ["symbol"] = Symbol };
        if (At is { } at)
            json["at"] = at.ToUnixTimeSeconds();
        return json;
    }
}

/// <summary>What the world's story has words for, and the two kinds of decisions.</summary>
internal static class NoteKind
{
    public const string Dilemma = "dilemma";
    public const string Encounter = "encounter";

    /// <summary>They may bring something home of the captain's choice.</summary>
    public const string Choice = "choice";

    /// <summary>The antimatter lasts until they need the captain again, and will not.</summary>
    public const string Lasts = "lasts";
    public const string RunsDry = "runs_dry";

    public const string Failed = "failed";
    public const string Revived = "revived";
    public const string Recalled = "recalled";
    public const string Home = "home";
}
