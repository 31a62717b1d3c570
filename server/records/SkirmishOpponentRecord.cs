using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>One of the row that a skirmish is fought against.</summary>
internal sealed class SkirmishOpponentRecord(JsonObject json) : WireRecord(json, call: null)
{
    public SkirmishOpponentRecord(JsonObject ship, int points) : this(new JsonObject { ["opponent"] = ship, ["vp"] = points })
    {
    }

    public JsonObject Ship => Json["opponent"]!.AsObject();

    /// <summary>What a victory brings in the event.</summary>
    public int Points => Json.Int("vp");
}
