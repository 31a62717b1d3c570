using Engine;

namespace App;

/// <summary>A folder for saved things that goes when the program ends. One whose program was killed goes at the next start: it may hold a sign-in.</summary>
internal sealed class PassingFolder : IDisposable
{
    private const string Prefix = "halden-reach-";
    private const string Held = "held.lock";

    private readonly FileStream _lock;

    public PassingFolder()
    {
        for (var tries = 0; ; tries++)
        {
            // Readable by this user only.
            Path = Directory.CreateTempSubdirectory(Prefix).FullName;
            try
            {
                _lock = new(System.IO.Path.Combine(Path, Held), FileMode.CreateNew, FileAccess.Write, FileShare.None);
                break;
            }
            catch (IOException) when (tries < 3)
            {
                // Another game that begins at this moment is looking whether somebody holds it.
            }
        }
    }

    public string Path { get; }

    /// <summary>Removes the folders that no program holds.</summary>
    public static void RemoveAbandoned()
    {
        foreach (var folder in new DirectoryInfo(System.IO.Path.GetTempPath()).GetDirectories(Prefix + "*"))
        {
            try
            {
                // One without the file is just being made, or the file was the first to go.
                var file = new FileInfo(System.IO.Path.Combine(folder.FullName, Held));
                if (file.Exists) file.Open(FileMode.Open, FileAccess.Write, FileShare.None).Dispose();
                else if (folder.LastWriteTimeUtc > DateTime.UtcNow.AddDays(-1)) continue;
                folder.Delete(recursive: true);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // It is somebody's.
            }
        }
    }

    public void Dispose()
    {
        _lock.Dispose();
        try
        {
            Directory.Delete(Path, recursive: true);
        }
        catch (IOException)
        {
            // Another game that begins at this moment takes it for an abandoned one, and removes it too.
        }
    }
}
