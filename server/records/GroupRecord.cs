using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A fleet, or a squadron of one. Both have one form.</summary>
internal abstract class GroupRecord(JsonObject json, Call? call) : WireRecord(json, call)
{
    public string Name { get => Json.Text("slabel", ""); set => Set("slabel", value); }

    /// <summary>One of <see cref="GroupEnrollment"/>.</summary>
    public string Enrollment { get => Json.Text("enrollment"); set => Set("enrollment", value); }

    public int Icon { get => Json.Int("nicon_index", 0); set => Set("nicon_index", value); }

    /// <summary>That a captain needs to come.</summary>
    public int MinLevel { get => Json.Int("nmin_level", 0); set => Set("nmin_level", value); }

    /// <summary>All levels of its starbase's rooms together.</summary>
    public int StarbaseLevel { get => Json.Int("nstarbase_level", 0); set => Set("nstarbase_level", value); }
}

/// <summary>Whom a group takes.</summary>
internal static class GroupEnrollment
{
    public const string Open = "OPEN";

    /// <summary>Those whom its leader has accepted.</summary>
    public const string Restricted = "RESTRICTED";

    public const string Closed = "CLOSED";
}
