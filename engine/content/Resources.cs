using System.Text;

namespace Engine;

/// <summary>
/// Files shipped with the program, loaded at once by their path without extension, such as "fonts/exo2-500".
/// </summary>
public static class Resources
{
    // Only listed files can be asked for, so no name leads out of the folder.
    private static readonly Dictionary<string, string> Files = List(ContentFolder.Resources);

    public static IEnumerable<string> Names => Files.Keys;

    public static bool Exists(string name) => Files.ContainsKey(name);

    /// <summary>The full path of the file, for libraries that open files themselves; null when there is none.</summary>
    public static string? FilePath(string name) => Files.GetValueOrDefault(name);

    /// <summary>The file's bytes, or null when there is none of that name.</summary>
    public static byte[]? Bytes(string name) => FilePath(name) is { } path ? File.ReadAllBytes(path) : null;

    /// <summary>The file's text, or null when there is none of that name.</summary>
    public static string? Text(string name) => FilePath(name) is { } path ? File.ReadAllText(path, Encoding.UTF8) : null;

    private static Dictionary<string, string> List(string folder)
    {
        var files = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        if (!Directory.Exists(folder))
            return files;
        foreach (var path in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            files.TryAdd(Path.ChangeExtension(Path.GetRelativePath(folder, path), null).Replace('\\', '/'), path);
        return files;
    }
}
