using System.Text.Json.Nodes;

namespace LocalServer;

internal static class JsonHelp
{
    /// <summary>The object under a key, made when it is missing.</summary>
    public static JsonObject Child(this JsonObject parent, string key)
    {
        if (parent[key] is not JsonObject child)
            parent[key] = child = [];
        return child;
    }

    /// <summary>The records of a list; none when there is no list.</summary>
    public static IEnumerable<JsonObject> Objects(this JsonNode? list) => list?.AsArray().Select(record => record!.AsObject()) ?? [];

    public static JsonObject? WithId(this JsonNode? list, int id) => list.Objects().FirstOrDefault(record => record["id"]?.GetValue<int>() == id);

    public static string Text(this JsonObject record, string key) => record[key]!.GetValue<string>();

    public static int Int(this JsonObject record, string key) => record[key]!.GetValue<int>();
}
