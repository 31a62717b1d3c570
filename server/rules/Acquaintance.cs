using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Somebody in one of the lists that a player keeps of other captains.</summary>
/// <param name="Sender">The account of whoever has asked the other.</param>
internal sealed record Acquaintance(int Captain, DateTimeOffset Since, long Sender)
{
    public Acquaintance(JsonObject json) : this(json.Int("captain"), DateTimeOffset.FromUnixTimeMilliseconds(json.Long("created")), json.Long("sender"))
    {
    }

    public JsonObject ToJson() => new() { ["captain"] = Captain, ["created"] = Since.ToUnixTimeMilliseconds(), ["sender"] = Sender };
}
