namespace KelmSpace;

/// <summary>The part of the start-up that a panel belongs to.</summary>
public enum Batch { UIMainGUI, UIMainGUI2, UISectorMap, UIConflict }

/// <summary>Whether a bundle is fetched at start-up or when its panel is first opened.</summary>
public enum CacheBundle { Always, AsNeeded }

/// <summary>Where a panel comes from: a scene, in a bundle of the same name.</summary>
public sealed record PanelDef(Type subclass, Batch batch, string path, CacheBundle downloadBehavior)
{
    public string SceneName => Path.GetFileName(path);
    public string BundleName => SceneName.ToLowerInvariant();

    /// <summary>Loads the scene beside the others. Before there are bundles, it can only come from what ships with the program.</summary>
    public IWait StartSceneLoad() => AssetBundleManager.CanLoad
        ? AssetBundleManager.instance.LoadLevelAsync(BundleName, SceneName, isAdditive: true)
        : Scenes.LoadLater(SceneName);
}
