using System.Reflection;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// The data that is the same for every player, read on first use. "items" is world/items.json together with all files of
/// world/items/, so that each feature can have a file of its own. Never change it: copy.
/// </summary>
public sealed class World
{
    private const string Folder = "world/";

    private static readonly Assembly _assembly = typeof(World).Assembly;

    // Inside the program, where no file of an earlier build is left behind.
    private static readonly ILookup<string, string> _files = _assembly.GetManifestResourceNames()
        .Where(name => name.StartsWith(Folder, StringComparison.Ordinal))
        .Order(StringComparer.Ordinal)
        .ToLookup(name => name[Folder.Length..^".json".Length].Split('/')[0]);

    private readonly Dictionary<string, JsonNode> _data = [];

    public static IEnumerable<string> Names => _files.Select(files => files.Key);

    public JsonNode this[string name]
    {
        get
        {
            if (!_data.TryGetValue(name, out var data))
                _data[name] = data = Join(_files[name].Select(file => (file, Read(file))));
            return data;
        }
    }

    /// <summary>One archetype of a list, or null.</summary>
    public JsonObject? Find(string name, string symbol) => this[name].Objects().FirstOrDefault(a => a.Text("symbol") == symbol);

    /// <summary>Objects are joined key by key and lists one after the other. Any other value stands in one file only.</summary>
    public static JsonNode Join(IEnumerable<(string File, JsonNode Data)> parts)
    {
        JsonNode? whole = null;
        foreach (var (file, data) in parts)
        {
            if (whole is null)
                whole = data;
            else
                Join(whole, data, file);
        }
        return whole ?? throw new FileNotFoundException("The world has no such data");
    }

    private static void Join(JsonNode? whole, JsonNode? part, string file)
    {
        switch (whole, part)
        {
            case (JsonObject record, JsonObject more):
                foreach (var (key, value) in more.ToList())
                {
                    if (record.ContainsKey(key))
                    {
                        Join(record[key], value, $"{file}: {key}");
                        continue;
                    }
                    more.Remove(key);
                    record[key] = value;
                }
                break;
            case (JsonArray list, JsonArray more):
                foreach (var element in more.ToList())
                {
                    more.Remove(element);
                    list.Add(element);
                }
                break;
            default:
                throw new InvalidDataException($"{file} has a value in another file already");
        }
    }

    private static JsonNode Read(string file)
    {
        using var stream = _assembly.GetManifestResourceStream(file)!;
        return JsonNode.Parse(stream)!;
    }
}
