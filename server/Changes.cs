using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// What one action changed, in the shape of a reply: each changed value at its place below its wire type,
/// with the ids of the records on the way, because the client merges by them.
/// </summary>
internal sealed class Changes(DateTimeOffset now)
{
    private readonly JsonObject _updated = [];
    private readonly JsonObject _deleted = [];
    private readonly JsonObject _ephemeral = [];

    public void Value(JsonObject record, string key, JsonNode? value) =>
        Mirror(_updated, record).AsObject()[key] = Wire.Copy(value, now);

    public void Added(JsonArray list, JsonNode element) =>
        Mirror(_updated, list).AsArray().Add(Wire.Copy(element, now));

    public void Deleted(JsonObject record) => Mirror(_deleted, record);

    public void Ephemeral(string key, JsonNode? value) => _ephemeral[key] = Wire.Copy(value, now);

    public JsonArray ToReply()
    {
        var reply = new JsonArray();
        foreach (var (action, records) in new[] { ("update", _updated), ("delete", _deleted), ("ephemeral", _ephemeral) })
        {
            if (records.Count == 0)
                continue;
            records.Insert(0, "action", action);
            reply.Add(records);
        }
        return reply;
    }

    // The node of the reply that stands for a node of the state, made on the way down from the wire type.
    private static JsonNode Mirror(JsonObject reply, JsonNode node)
    {
        if (PlayerState.IsRoot(node))
            return Member(reply, node.GetPropertyName(), node);
        var parent = Mirror(reply, node.Parent!);
        if (parent is JsonObject record)
            return Member(record, node.GetPropertyName(), node);

        if (node["id"] is not { } id)
            throw new InvalidOperationException($"{node.GetPath()} has no id to be merged by. Set its whole list instead.");
        var list = parent.AsArray();
        var same = list.FirstOrDefault(e => JsonNode.DeepEquals(e!["id"], id));
        if (same is null)
            list.Add(same = new JsonObject { ["id"] = id.DeepClone() });
        return same;
    }

    private static JsonNode Member(JsonObject parent, string key, JsonNode original)
    {
        if (parent[key] is { } member)
            return member;
        if (original is JsonArray)
            return parent[key] = new JsonArray();
        var record = new JsonObject();
        if (original["id"] is { } id)
            record["id"] = id.DeepClone();
        return parent[key] = record;
    }
}
