/*
 * Walks a parsed JSON tree depth first: both Parse overloads end in Visit, which carries the path
 * down and fills one dictionary that the whole walk shares.
 */
using System.Collections;
using Core.Serialization.SmallerJSON;

/// <summary>Flattens parsed JSON into one dictionary, from paths such as "a.b.(elem)0" to the values at their ends.</summary>
public static class JSONUtil
{
    public static Dictionary<string, object?>? Parse(string text) => Parse(Json.Deserialize(text));

    public static Dictionary<string, object?>? Parse(object? parsed)
    {
        if (parsed is null)
        {
            Log.Error("Json string not parsed to dictionary");
            return null;
        }
        var leaves = new Dictionary<string, object?>();
        Visit("", parsed, leaves);
        return leaves;
    }

    /// <summary>
    /// The root path is empty and adds no dot: {"a":{"b":[5]}} passes "a" and "a.b" and stores 5
    /// under "a.b.(elem)0". An empty object or list leaves no entry.
    /// </summary>
    private static void Visit(string path, object? value, Dictionary<string, object?> leaves)
    {
        var prefix = path == "" ? "" : path + ".";
        if (value is IDictionary<string, object?> entries)
        {
            foreach (var (key, entry) in entries) Visit(prefix + key, entry, leaves);
        }
        else if (value is IList list)
        {
            for (var i = 0; i < list.Count; i++) Visit($"{prefix}(elem){i}", list[i], leaves);
        }
        else
        {
            leaves[path] = value;
        }
    }
}
