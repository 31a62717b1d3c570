using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// How records are read. A value that must be there is asked for by its key alone, one that may be missing with what then counts in its
/// place; a flag that is missing is not set.
/// </summary>
internal static class JsonHelp
{
    /// <summary>The object under a key, made when it is missing.</summary>
    public static JsonObject Child(this JsonObject parent, string key)
    {
        if (parent[key] is not JsonObject child)
            parent[key] = child = [];
        return child;
    }

    public static string Text(this JsonNode record, string key) => record.Value(key).GetValue<string>();

    public static string Text(this JsonNode? record, string key, string missing) => record?[key]?.GetValue<string>() ?? missing;

    public static int Int(this JsonNode record, string key) => record.Value(key).GetValue<int>();

    public static int Int(this JsonNode? record, string key, int missing) => record?[key]?.GetValue<int>() ?? missing;

    /// <summary>Also reads what was set as a smaller number.</summary>
    public static long Long(this JsonNode record, string key) => record.Value(key).AsValue() is var value && value.TryGetValue<int>(out var small) ? small : value.GetValue<long>();

    public static double Number(this JsonNode record, string key) => record.Value(key).GetValue<double>();

    public static double Number(this JsonNode? record, string key, double missing) => record?[key]?.GetValue<double>() ?? missing;

    public static bool Is(this JsonNode? record, string key) => record?[key]?.GetValue<bool>() == true;

    /// <summary>The records of a list; none when there is no list.</summary>
    public static IEnumerable<JsonObject> Objects(this JsonNode? list) => list?.AsArray().Select(record => record!.AsObject()) ?? [];

    public static IEnumerable<int> Ints(this JsonNode? list) => list?.AsArray().Select(value => value!.GetValue<int>()) ?? [];

    public static IEnumerable<string> Texts(this JsonNode? list) => list?.AsArray().Select(value => value!.GetValue<string>()) ?? [];

    public static JsonObject? WithId(this JsonNode? list, int id) =>
        list is not null && World.TryFind(list, id, out var known) ? known : list.Objects().FirstOrDefault(record => record["id"]?.GetValue<int>() == id);

    /// <summary>A record or a list with a copy of each value in it. Whole captains are copied like this, so it spares what it can.</summary>
    public static JsonNode CopyEach(this JsonNode node, DateTimeOffset now, Func<JsonNode?, DateTimeOffset, JsonNode?> copy)
    {
        if (node is JsonArray list)
        {
            var elements = new JsonNode?[list.Count];
            for (var i = 0; i < elements.Length; i++)
                elements[i] = copy(list[i], now);
            return new JsonArray(elements);
        }
        var record = node.AsObject();
        var members = new KeyValuePair<string, JsonNode?>[record.Count];
        for (var i = 0; i < members.Length; i++)
        {
            var (key, value) = record.GetAt(i);
            members[i] = new(key, copy(value, now));
        }
        return new JsonObject(members);
    }

    private static JsonNode Value(this JsonNode record, string key) => record[key] ?? throw new KeyNotFoundException($"There is no {key} in {record.GetPath()}");
}
