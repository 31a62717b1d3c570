using System.Collections;

/// <summary>Loads the texts of a language from its bundle, as soon as there are bundles.</summary>
internal sealed class LanguageLoader : Component
{
    /// <summary>Gives the bundle's table, or null when there is none. The loader ends with its object.</summary>
    public static LanguageLoader Load(string name, Action<string?> take)
    {
        var loader = new SceneObject("language_loader") { SurvivesLoads = true }.Add<LanguageLoader>();
        loader.StartRoutine(loader.Download(name, take));
        return loader;
    }

    private IEnumerator Download(string name, Action<string?> take)
    {
        while (!AssetBundleManager.CanLoad) yield return null;
        var load = AssetBundleManager.instance.LoadAssetAsync(name, name);
        while (!load.IsDone) yield return null;
        take(load.GetAsset() as string);
        Object.Destroy();
    }
}
