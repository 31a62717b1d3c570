using Engine;

namespace App;

/// <summary>
/// Keeps the folder of saved things for the program that was there first. A second one plays on a copy, which goes when it ends:
/// two of them would undo each other's changes, and lose the player's sign-in.
/// </summary>
internal sealed class GameFolder : IDisposable
{
    private readonly FileStream? _lock;

    public GameFolder()
    {
        Directory.CreateDirectory(Files.DataFolder);
        try { _lock = new(Files.Data("running.lock"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None); }
        catch (IOException)
        {
            Log.Warning("The game is running already. What happens in this window is not kept.");
            Files.DataFolder = Copy(Files.DataFolder);
        }
    }

    public bool IsCopy => _lock is null;

    public void Dispose()
    {
        if (IsCopy) Directory.Delete(Files.DataFolder, recursive: true);
        else _lock!.Dispose();
    }

    private static string Copy(string folder)
    {
        // The copy is readable by this user only, as it holds the sign-in.
        var copy = Directory.CreateTempSubdirectory("halden-reach-").FullName;
        foreach (var name in new[] { "preferences.json", "secrets.json", "server/players.json" })
        {
            var (from, to) = (Path.Combine(folder, name), Path.Combine(copy, name));
            Directory.CreateDirectory(Path.GetDirectoryName(to)!);
            if (File.Exists(from)) File.Copy(from, to);
        }
        return copy;
    }
}
