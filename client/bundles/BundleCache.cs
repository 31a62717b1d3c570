using System.Buffers.Binary;
using System.Security.Cryptography;

/// <summary>
/// Downloaded bundles on disk. They are named by the hash of their content, so a new version brings only what has changed.
/// Reading checks the hash: a file that was cut off or spoilt does not count. Any thread may ask.
/// </summary>
internal static class BundleCache
{
    private static string Folder => Files.Data("bundles");

    public static bool Has(UInt128 hash) => hash != 0 && File.Exists(PathOf(hash));

    /// <summary>The content of a bundle's file; null when the file is missing or spoilt.</summary>
    public static byte[]? Read(UInt128 hash)
    {
        var path = PathOf(hash);
        try
        {
            var bytes = File.ReadAllBytes(path);
            if (HashOf(bytes) == hash)
            {
                File.SetLastWriteTimeUtc(path, DateTime.UtcNow);
                return bytes;
            }
            File.Delete(path);
        }
        catch (Exception e) when (IsDiskFault(e)) { }
        return null;
    }

    /// <summary>Keeps a bundle if the disk lets it. The game goes on without, and downloads it again the next time.</summary>
    public static void Store(UInt128 hash, byte[] bytes)
    {
        var draft = Path.Combine(Folder, Path.GetRandomFileName());
        try
        {
            Directory.CreateDirectory(Folder);
            try
            {
                // Reading notices what a crash has left half written, so this need not wait for the disk.
                File.WriteAllBytes(draft, bytes);
                File.Move(draft, PathOf(hash), overwrite: true);
            }
            finally { File.Delete(draft); }
        }
        catch (Exception e) when (IsDiskFault(e)) { Log.WarnOnce($"Downloaded content cannot be kept: {e.Message}"); }
    }

    /// <summary>Removes the files not used for longest, until the rest takes no more than so many bytes.</summary>
    public static void Trim(long limit)
    {
        try
        {
            var folder = new DirectoryInfo(Folder);
            if (!folder.Exists) return;
            foreach (var file in folder.GetFiles().OrderByDescending(file => file.LastWriteTimeUtc))
                if ((limit -= file.Length) < 0) file.Delete();
        }
        catch (Exception e) when (IsDiskFault(e)) { Log.Warning($"Old content cannot be removed: {e.Message}"); }
    }

    /// <summary>Removes all files. False when one could not be removed.</summary>
    public static bool Clear()
    {
        try
        {
            if (Directory.Exists(Folder)) Directory.Delete(Folder, recursive: true);
            return true;
        }
        catch (Exception e) when (IsDiskFault(e)) { return false; }
    }

    /// <summary>The first half of the content's SHA-256, as the manifest lists it.</summary>
    public static UInt128 HashOf(byte[] bytes) => BinaryPrimitives.ReadUInt128BigEndian(SHA256.HashData(bytes));

    private static string PathOf(UInt128 hash) => Path.Combine(Folder, hash.ToString("x32"));

    private static bool IsDiskFault(Exception e) => e is IOException or UnauthorizedAccessException;
}
