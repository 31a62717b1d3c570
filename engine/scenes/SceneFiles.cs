namespace Engine;

internal sealed record SceneFile(string Name, string Text);

/// <summary>Where scenes, templates and the theme come from: bundles, and what ships with the program.</summary>
internal static class SceneFiles
{
    /// <summary>A folder of source files that counts before what is built from them; for checks and for work on the content.</summary>
    public static string? Folder { get; set; }

    /// <summary>A source file's path as messages name it: from its folder on.</summary>
    public static string NameOf(string path) => Path.GetRelativePath(Folder!, path).Replace('\\', '/');

    /// <summary>A file by its path without extension, such as "scenes/Settings". In a bundle it goes by its name alone.</summary>
    public static SceneFile? Read(string path, params IEnumerable<Bundle> bundles)
    {
        var file = path + ".xml";
        if (Folder is not null && FindInFolder(file) is { } source) return new(NameOf(source), File.ReadAllText(source));
        foreach (var bundle in bundles)
            if (bundle.Text(Path.GetFileName(path)) is { } text) return new(file, text);
        return Resources.Text(path) is { } shipped ? new(file, shipped) : null;
    }

    // Templates may lie in folders below their own. Names come from the server's data too, so only listed files are opened.
    private static string? FindInFolder(string file)
    {
        var folder = Path.Combine(Folder!, Path.GetDirectoryName(file)!);
        if (!Directory.Exists(folder)) return null;
        var found = Directory.EnumerateFiles(folder, "*.xml", file.Contains('/') ? SearchOption.AllDirectories : SearchOption.TopDirectoryOnly)
            .Where(f => Path.GetFileName(f) == Path.GetFileName(file)).Take(2).ToList();
        // The scenes of several bundles may have the same name; then only the bundle knows which one is meant.
        return found is [var only] ? only : null;
    }
}
