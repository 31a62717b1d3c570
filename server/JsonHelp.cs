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

    private static JsonNode Value(this JsonNode record, string key) => record[key] ?? throw new KeyNotFoundException($"There is no {key} in {record.GetPath()}");
}
