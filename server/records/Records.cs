using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What records of several kinds hold.</summary>
internal static class Records
{
    public static JsonObject Picture(string file) => new() { ["file"] = file };

    /// <summary>A part of a larger picture.</summary>
    public static JsonObject Picture(string part, string atlas) => new() { ["file"] = part, ["atlas_info"] = atlas };

    /// <summary>One of the game's icons.</summary>
    public static JsonObject Icon(string name) => Picture(name, "atlas_qvm_icons_info");
}
