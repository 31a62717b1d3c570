using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The state as clients read it.</summary>
internal static class Wire
{
    /// <summary>A copy with every moment as seconds from now, and with an id for every reward.</summary>
    public static JsonNode? Copy(JsonNode? node, DateTimeOffset now) => node switch
    {
        JsonObject record when Moment.SecondsFrom(record, now) is { } seconds => seconds,
        JsonObject record => WithId(record.CopyEach(now, Copy).AsObject()),
        JsonArray list => list.CopyEach(now, Copy),
        _ => node?.DeepClone(),
    };

    // Clients keep rewards in lists that they merge by id. Without one, a reward that is sent again would be there twice.
    private static JsonObject WithId(JsonObject record)
    {
        if (record["type"] is JsonValue type && !record.ContainsKey("id") && (record.ContainsKey("quantity") || record.ContainsKey("potential_rewards")))
            record["id"] = NumberOf($"{type} {record["symbol"]} {record["name"]}");
        return record;
    }

    // Rewards of one kind have one number, since clients show them as one. It lies above the ids in the data.
    private static int NumberOf(string kind) => kind.Aggregate(0, (number, letter) => number * 31 + letter) & int.MaxValue | 1 << 30;
}
