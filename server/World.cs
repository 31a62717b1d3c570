using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The data that is the same for every player, read from world/*.json on first use. Never change it: copy.</summary>
internal sealed class World
{
    private static readonly string _folder = Path.Combine(AppContext.BaseDirectory, "world");

    private readonly Dictionary<string, JsonNode> _files = [];

    /// <summary>A whole file, by its name without the ending.</summary>
    public JsonNode this[string file]
    {
        get
        {
            if (!_files.TryGetValue(file, out var data))
            {
                using var stream = File.OpenRead(Path.Combine(_folder, file + ".json"));
                _files[file] = data = JsonNode.Parse(stream)!;
            }
            return data;
        }
    }

    /// <summary>One archetype of a file that lists them, or null.</summary>
    public JsonObject? Find(string file, string symbol) =>
        this[file].AsArray().FirstOrDefault(a => a!["symbol"]!.GetValue<string>() == symbol)?.AsObject();
}
