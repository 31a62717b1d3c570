using System.Text.Json;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// The one file that holds all players, and the one before it. A crash leaves the old state or the new one. Where nothing can be
/// read or written, the game goes on without being kept.
/// </summary>
internal sealed class SaveFile : IDisposable
{
    /// <summary>Why nothing is kept: another program has the folder, or it can't be used.</summary>
    public const string Folder = "folder";

    /// <summary>Why nothing is kept: writing fails at present.</summary>
    public const string Disk = "disk";

    private const int MostTries = 20;

    private readonly string? _path;
    private readonly string _before = "";
    private readonly Action<string> _log;
    private readonly Lock _turn = new();
    // Held as long as the server runs: two of them would undo each other's changes.
    private FileStream? _lock;
    private byte[]? _next;
    private bool _forgets;
    private Task _writing = Task.CompletedTask;
    private bool _isWriting;
    private volatile bool _hasFailed;

    public SaveFile(string? folder, Action<string> log)
    {
        _log = log;
        if (folder is null)
            return;
        _path = Path.Combine(folder, "players.json");
        _before = _path + ".before";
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

    /// <summary>Why nothing is kept at present, or null. Who wanted no file lacks none.</summary>
    public string? Trouble => _path is null ? null : _lock is null ? Folder : _hasFailed ? Disk : null;

    /// <summary>The file, when a newer version of the game has written it. Nothing in it is read or changed.</summary>
    public string? Newer { get; private set; }

    /// <summary>The folder in which the players lie, or null when none are kept.</summary>
    public string? Home => Path.GetDirectoryName(_path);

    /// <summary>What is left of the saved players, when none of them could be read.</summary>
    public string? Damaged { get; private set; }

    public JsonObject Load()
    {
        if (_path is null)
            return [];
        try
        {
            var state = Read(_path) ?? Read(_before);
            // Nobody has begun anew since.
            if (state is null || state["players"]!.AsObject().Count == 0)
                Damaged = new[] { _path, _before }.Select(NameAside).FirstOrDefault(File.Exists);
            else if (VersionOf(state) > SaveSteps.Version)
            {
                Newer = _path;
                _lock?.Dispose();
                _lock = null;
                state = null;
            }
            return state ?? [];
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // What can't be read must not be written over either.
            _lock?.Dispose();
            _lock = null;
            _log($"This game won't be kept: {e.Message}");
            return [];
        }
    }

    /// <summary>Comes back at once. The disk gets the latest state as soon as it is done with the one before.</summary>
    /// <param name="forgets">Whether something was deleted for ever, so that no earlier state may be left either.</param>
    public void Save(JsonObject state, bool forgets = false)
    {
        if (_lock is null)
            return;
        var text = JsonSerializer.SerializeToUtf8Bytes(state);
        lock (_turn)
        {
            _next = text;
            _forgets |= forgets;
            if (!_isWriting)
                _writing = Task.Run(WriteAll);
            _isWriting = true;
        }
    }

    public void Dispose()
    {
        _writing.Wait();
        _lock?.Dispose();
    }

    private static string NameAside(string path) => $"{path}.unreadable";

    private static int VersionOf(JsonObject state) => state["players"]!.AsObject().Select(player => new PlayerState(player.Value!.AsObject()).Version).DefaultIfEmpty().Max();

    /// <summary>The state in a file. One that makes no sense is kept aside, and the answer is null as for one that doesn't exist.</summary>
    private JsonObject? Read(string path)
    {
        if (!File.Exists(path))
            return null;
        try
        {
            using var file = File.OpenRead(path);
            var state = JsonNode.Parse(file)!.AsObject();
            _ = VersionOf(state);
            return state;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or NullReferenceException)
        {
            if (_lock is null)
                return null;
            var kept = NameAside(path);
            File.Move(path, kept, overwrite: true);
            _log($"Saved players can't be read. The file is kept as {kept}: {e.Message}");
            return null;
        }
    }

    private void WriteAll()
    {
        while (true)
        {
            byte[] text;
            bool forgets;
            lock (_turn)
            {
                _isWriting = _next is not null;
                if (_next is null)
                    return;
                (text, _next, forgets, _forgets) = (_next, null, _forgets, false);
            }
            Write(text, forgets);
        }
    }

    private void Write(byte[] text, bool forgets)
    {
        try
        {
            var next = _path + ".next";
            using (var file = File.Create(next))
            {
                file.Write(text);
                // Or a power cut could leave an empty file under the name.
                file.Flush(flushToDisk: true);
            }
            for (var tries = 1; !TryReplace(next, isLast: tries == MostTries); tries++)
                Thread.Sleep(50);
            if (forgets)
                File.Delete(_before);
            _hasFailed = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            if (!_hasFailed)
                _log($"The game can't be saved at present: {e.Message}");
            _hasFailed = true;
            lock (_turn)
                _forgets |= forgets;
        }
    }

    // On Windows a virus scanner or a backup may hold the file for a moment.
    private bool TryReplace(string next, bool isLast)
    {
        try
        {
            if (File.Exists(_path))
                File.Replace(next, _path, _before);
            else
                File.Move(next, _path!);
            return true;
        }
        catch (Exception e) when (!isLast && (e is IOException or UnauthorizedAccessException))
        {
            return false;
        }
    }
}
