using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A place in a ranking of captains, or of their fleets or squadrons.</summary>
internal sealed class PlaceRecord(JsonObject json) : WireRecord(json, call: null)
{
    private const string Group = "squad_id";

    /// <param name="entry">A captain as lists show one.</param>
    public PlaceRecord(JsonObject entry, int rank, int score) : this(entry)
    {
        Set("rank", rank);
        Set("score", score);
    }

    public PlaceRecord(int group, string name, int rank, int score) : this(new() { [Group] = group, ["name"] = name }, rank, score)
    {
    }

    /// <summary>The captain, fleet or squadron.</summary>
    public int Who => Json.ContainsKey(Group) ? Json.Int(Group) : Id;

    public int Rank => Json.Int("rank");
    public int Score => Json.Int("score");
}
