namespace KelmSpace;

/// <summary>The panels that can be loaded, and where each comes from.</summary>
public static partial class NavigationIndex
{
    private static readonly Batch[] _batchOrder = [Batch.UIConflict, Batch.UISectorMap, Batch.UIMainGUI, Batch.UIMainGUI2];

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

    /// <summary>One panel for each scene, in the order in which the batches are loaded.</summary>
    public static List<IGrouping<Batch, PanelDef>> GetScenesByBatch() =>
        [.. _panelsByType.Values.DistinctBy(static panel => panel.path).GroupBy(static panel => panel.batch).OrderBy(static batch => Array.IndexOf(_batchOrder, batch.Key))];

    internal static void Reset()
    {
        _panelsByType.Clear();
        AddPanels();
    }
}
