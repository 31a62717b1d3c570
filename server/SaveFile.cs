using System.Text.Json;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The one file that holds all players. A crash leaves the old state or the new one.</summary>
sealed class SaveFile(string? folder, Action<string> log)
{
    readonly string? _path = folder is null ? null : Path.Combine(folder, "players.json");

    public JsonObject Load()
    {
        if (!File.Exists(_path))
            return [];
        try
        {
            using var file = File.OpenRead(_path);
            return JsonNode.Parse(file)!.AsObject();
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or NullReferenceException)
        {
            var kept = $"{_path}.unreadable";
            File.Move(_path, kept, overwrite: true);
            log($"Saved players can't be read and start anew. The file is kept as {kept}: {e.Message}");
            return [];
        }
    }

    public void Save(JsonObject state)
    {
        if (_path is null)
            return;
        Directory.CreateDirectory(folder!);
        var next = _path + ".next";
        using (var file = File.Create(next))
        using (var writer = new Utf8JsonWriter(file))
            state.WriteTo(writer);
        File.Move(next, _path, overwrite: true);
    }
}
