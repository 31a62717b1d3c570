using Engine;

namespace App;

/// <summary>
/// Keeps the folder of saved things for the program that was there first. A second one plays on a copy, which goes when it ends:
/// two of them would undo each other's changes, and lose the player's sign-in. So does one that can't use the folder.
/// </summary>
internal sealed class GameFolder : IDisposable
{
    private const string Players = "server/players.json";

    private readonly FileStream? _lock;
    private readonly PassingFolder? _copy;

    public GameFolder()
    {
        try
        {
            Directory.CreateDirectory(Files.DataFolder);
            // Without its players the server would forget who has signed in.
            if (File.Exists(Files.Data(Players))) File.OpenRead(Files.Data(Players)).Dispose();
            _lock = new(Files.Data("running.lock"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"What happens in this window is not kept: {e.Message}");
            _copy = new();
            Copy(Files.DataFolder, _copy.Path);
            Files.DataFolder = _copy.Path;
        }
    }

    public bool IsCopy => _lock is null;

    /// <summary>Whether somebody has played with this folder.</summary>
    public static bool HasPlayers => File.Exists(Files.Data(Players));

    public void Dispose()
    {
        _lock?.Dispose();
        _copy?.Dispose();
    }

    private static void Copy(string folder, string copy)
    {
        foreach (var name in new[] { "preferences.json", "secrets.json", Players })
        {
            var (from, to) = (Path.Combine(folder, name), Path.Combine(copy, name));
            Directory.CreateDirectory(Path.GetDirectoryName(to)!);
            try
            {
                if (File.Exists(from)) File.Copy(from, to);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"The copy begins without {name}: {e.Message}");
            }
        }
    }
}
