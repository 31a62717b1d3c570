using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Something that is said in a chat, as it travels over the channels.</summary>
internal sealed class MessageRecord(JsonObject json) : WireRecord(json, call: null)
{
    /// <param name="text">In the player's language.</param>
    /// <param name="id">That of the captain who says it, with the account, the name and the picture.</param>
    public MessageRecord(TalkLine line, string text, int id, long kelmid, string name, JsonObject avatar) : this(new JsonObject
    {
        ["chatType"] = line.Kind,
        ["message"] = text,
        ["messageParams"] = new JsonArray(new JsonObject { ["id"] = id, ["display_name"] = name, ["crew_avatar"] = avatar.DeepClone() }.ToJsonString()),
        ["severity"] = line.Severity,
        ["sourceKelmid"] = kelmid,
        ["sourceName"] = name,
        ["destinationKelmid"] = line.To,
        ["timeSent"] = line.At.ToUnixTimeMilliseconds(),
    })
    {
    }
}
