using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Where somebody is: a place and its system.</summary>
internal sealed class PositionRecord(JsonObject json) : WireRecord(json, call: null)
{
    public PositionRecord(string system, string place) : this(new JsonObject { ["system"] = system, ["place"] = place })
    {
    }

    public string System => Json.Text("system");
    public string Place => Json.Text("place");
}
