/// <summary>Lists what can't be drawn as it should, because its material or picture is missing, and on request the bundles that are loaded.</summary>
public sealed class PinkTrackerDisplay : Component
{
    private static readonly Color _ground = new(0.08f, 0.08f, 0.08f, 0.94f);
    private static readonly Color _text = new(0.9f, 0.9f, 0.9f);

    /// <summary>All that was found since the window was opened.</summary>
    private readonly OrderedDictionary<string, bool> pinks = [];
    private readonly List<string> _rows = [];

    /// <summary>What the names of the bundles have to contain.</summary>
    public string? Filter { get; set; }

    /// <summary>Whether the bundles are listed, too.</summary>
    public bool showActiveBundles { get; set; }

    protected override void OnFrame()
    {
        foreach (var renderer in SceneTree.FindAll<Renderer>())
            if (renderer.Enabled && ProblemOf(renderer) is { } problem) pinks.TryAdd(renderer.Name + problem, true);
        foreach (var image in SceneTree.FindAll<Image>())
            if (image.Enabled && image.Sprite == Sprites.Missing) pinks.TryAdd(image.Name + " => Picture is missing", true);
        Show();
    }

    /// <summary>That of the last material that has one.</summary>
    private static string? ProblemOf(Renderer renderer)
    {
        if (renderer.Materials.Count == 0) return " => No Materials set";
        string? problem = null;
        foreach (Material? material in renderer.Materials)
        {
            if (material is null) problem = " => Material is null";
            else if (!material.Shader.IsSupported) problem = $" => shader not supported on device. Material: {material.Shader.Name} | Shader: {material.Shader.Name}";
        }
        return problem;
    }

    private void Show()
    {
        _rows.Clear();
        _rows.Add("Missing Material Objects:");
        if (pinks.Count == 0) _rows.Add("none so far");
        _rows.AddRange(pinks.Keys);
        if (showActiveBundles && AssetBundleManager.exists)
        {
            var bundles = AssetBundleManager.instance.GetActivelyLoadedBundlesDebug();
            _rows.Add("");
            _rows.Add($"Asset Bundles Loaded {bundles.Length} - Filter: {Filter}");
            _rows.AddRange(bundles.Where(name => name.Contains(Filter ?? "", StringComparison.OrdinalIgnoreCase)));
        }
        var size = new Vector2(MathF.Floor(Gui.Size.X / 2), MathF.Min(Gui.Size.Y, _rows.Count * Gui.RowHeight + 16));
        Gui.Box(0, 0, size.X, size.Y, _ground);
        using var area = Gui.Area(8, 8, size.X - 16, size.Y - 16);
        Gui.List(_rows, row =>
        {
            Gui.Color = _text;
            Gui.Label(row);
        });
    }
}
