namespace Engine;

/// <summary>The folder of the built content: beside a published program, or in the build output that it was started from.</summary>
public static class ContentFolder
{
    private static readonly string Root = Find();

    public static string Resources => Path.Combine(Root, "resources");

    public static string Bundles => Path.Combine(Root, "bundles");

    private static string Find()
    {
        var published = Path.Combine(AppContext.BaseDirectory, "content");
        return Directory.Exists(published)
            ? published
            : Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "..", "..", "..", "content"));
    }
}
