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

    public static JsonObject? WithId(this JsonNode? list, int id) =>
        list?.AsArray().FirstOrDefault(e => e!["id"]?.GetValue<int>() == id)?.AsObject();

    public static string Text(this JsonObject record, string key) => record[key]!.GetValue<string>();

    public static int Int(this JsonObject record, string key) => record[key]!.GetValue<int>();
}
