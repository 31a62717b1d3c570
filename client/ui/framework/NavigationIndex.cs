namespace KelmSpace;

/// <summary>The panels that can be loaded, and where each comes from.</summary>
public static partial class NavigationIndex
{
    private static readonly OrderedDictionary<Type, PanelDef> _panelsByType = [];

    static NavigationIndex() => Reset();

    /// <summary>Names the scene of a panel class, by its path without extension.</summary>
    public static void AddUIPanelDef(Batch batch, Type panel, string path, CacheBundle downloadBehavior = CacheBundle.Always) =>
        _panelsByType[panel] = new(panel, batch, path, downloadBehavior);

    public static bool HasPanelDef(Type panel) => _panelsByType.ContainsKey(panel);

    public static PanelDef GetPanelDef(Type panel) => _panelsByType[panel];

    public static IReadOnlyList<PanelDef> GetAllPanels() => _panelsByType.Values;

    /// <summary>The class of this full name, in capitals or not.</summary>
    public static Type? GetPanelTypeNamed(string name) =>
        _panelsByType.Keys.FirstOrDefault(panel => name.Equals(panel.FullName, StringComparison.OrdinalIgnoreCase));

    /// <summary>The bundles that are fetched before the game begins.</summary>
    public static IEnumerable<string> GetBundlesToPreCache() =>
        _panelsByType.Values.Where(panel => panel.downloadBehavior == CacheBundle.Always).Select(panel => panel.BundleName).Distinct();

    internal static void Reset()
    {
        _panelsByType.Clear();
        AddPanels();
    }
}
