using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Something on the star map that the captain has looked at.</summary>
internal sealed class MapMarkRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string List = "navmap_pois", Type = "external_type", Marked = "external_id";

    private static readonly string[] _types = ["dispute", "mission", "quest", "shuttle"];

    /// <summary>Remembers that it was looked at. Once is enough.</summary>
    /// <param name="type">What the id is of: "dispute", "mission", "quest" or "shuttle".</param>
    public static void Visit(Call call, string type, int id)
    {
        if (!_types.Contains(type))
            throw new DeveloperError(400, "Nothing of this kind is on the star map");
        var marks = call.Character[List]!.AsArray();
        if (marks.Objects().Any(mark => mark.Text(Type) == type && mark.Int(Marked) == id))
            return;
        call.Add(marks, new() { ["id"] = call.Player.NextId(), [Type] = type, [Marked] = id, ["visited"] = true });
    }
}
