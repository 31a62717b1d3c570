using System.Text.Json;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// The one file that holds all players. A crash leaves the old state or the new one. Where nothing can be written, the game
/// goes on without being kept.
/// </summary>
internal sealed class SaveFile : IDisposable
{
    private readonly string? _path;
    private readonly Action<string> _log;
    // The lock is held as long as the server runs: two servers would undo each other's changes.
    private readonly FileStream? _lock;
    private bool _hasFailed;

    public SaveFile(string? folder, Action<string> log)
    {
        _log = log;
        if (folder is null)
            return;
        _path = Path.Combine(folder, "players.json");
        try
        {
            Directory.CreateDirectory(folder);
            _lock = new FileStream(Path.Combine(folder, "players.lock"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            log($"This game won't be kept: {e.Message}");
        }
    }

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
            if (_lock is null)
                return [];
            var kept = $"{_path}.unreadable";
            File.Move(_path, kept, overwrite: true);
            _log($"Saved players can't be read and start anew. The file is kept as {kept}: {e.Message}");
            return [];
        }
    }

    public void Save(JsonObject state)
    {
        if (_lock is null)
            return;
        try
        {
            var next = _path + ".next";
            using (var file = File.Create(next))
            using (var writer = new Utf8JsonWriter(file))
                state.WriteTo(writer);
            File.Move(next, _path!, overwrite: true);
            _hasFailed = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            if (!_hasFailed)
                _log($"The game can't be saved at present: {e.Message}");
            _hasFailed = true;
        }
    }

    public void Dispose() => _lock?.Dispose();
}
