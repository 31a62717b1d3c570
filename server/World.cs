using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json;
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

    // Read once for the whole program, however many servers run in it.
    private static readonly ConcurrentDictionary<string, Lazy<JsonNode>> _data = [];
    private static readonly ConditionalWeakTable<JsonNode, Index> _indices = [];

    public static IEnumerable<string> Names => _files.Select(files => files.Key);

    public JsonNode this[string name] => _data.GetOrAdd(name, static name => new(() => Load(name))).Value;

    /// <summary>One archetype of a list, or null.</summary>
    public JsonObject? Find(string name, string symbol) => _indices.TryGetValue(this[name], out var index) ? index.BySymbol.GetValueOrDefault(symbol) : null;

    /// <summary>Whether this is one of the world's own lists, and the record in it that has an id, or null.</summary>
    internal static bool TryFind(JsonNode list, int id, out JsonObject? record)
    {
        record = null;
        if (list.Parent is not null || !_indices.TryGetValue(list, out var index))
            return false;
        record = index.ById.GetValueOrDefault(id);
        return true;
    }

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

    private static JsonNode Load(string name)
    {
        var data = Join(_files[name].Select(file => (file, Read(file))));
        if (data is JsonArray list)
            _indices.Add(list, new(list));
        return data;
    }

    private static JsonNode Read(string file)
    {
        using var stream = _assembly.GetManifestResourceStream(file)!;
        return WithTexts(JsonNode.Parse(stream))!;
    }

    // What comes out of a file decodes a text each time that it is read.
    private static JsonNode? WithTexts(JsonNode? node)
    {
        switch (node)
        {
            case JsonObject record:
                for (var i = 0; i < record.Count; i++)
                {
                    if (record[i] is { } value && WithTexts(value) is var text && text != value)
                        record[i] = text;
                }
                break;
            case JsonArray list:
                for (var i = 0; i < list.Count; i++)
                {
                    if (list[i] is { } value && WithTexts(value) is var text && text != value)
                        list[i] = text;
                }
                break;
            case JsonValue when node.GetValueKind() == JsonValueKind.String:
                return JsonValue.Create((string)node!);
        }
        return node;
    }

    /// <summary>The records of a list, by what they are looked for.</summary>
    private sealed class Index
    {
        public Index(JsonArray list)
        {
            foreach (var record in list.OfType<JsonObject>())
            {
                if (record["id"] is JsonValue id && id.TryGetValue<int>(out var number))
                    ById.TryAdd(number, record);
                if (record["symbol"] is JsonValue symbol && symbol.TryGetValue<string>(out var text))
                    BySymbol.TryAdd(text, record);
            }
        }

        public Dictionary<int, JsonObject> ById { get; } = [];

        public Dictionary<string, JsonObject> BySymbol { get; } = [];
    }
}
