/*
 * Takes a reference on each wanted bundle that lacks a file on disk, its own or a dependency's,
 * then waits as a coroutine while the manager downloads in its own frames. EndPreload gives those
 * references back.
 */
using System.Collections;

/// <summary>Brings bundles to the disk before the game begins, and keeps them loaded until it is told to let go.</summary>
public sealed class AssetBundlePreloader
{
    private const string Task = "preload_bundles";

    private List<string>? loadedBundles;

    /// <summary>Loads the bundles, and ends when all have come or failed.</summary>
    public IEnumerator BeginPreload(List<string> bundles)
    {
        var manager = AssetBundleManager.instance;
        var loads = new HashSet<string>();
        var checkedNames = new HashSet<string>();
        var bundlesToLoad = new List<string>();
        foreach (var name in bundles.Select(manager.RemapVariantName))
        {
            // A dependency counts only for the first bundle that needs it: if A and B share a
            // missing C, C is listed under A, and loading A brings it.
            var missing = manager.DependenciesOf(name).Where(checkedNames.Add).Append(name).Where(file => !manager.IsOnDisk(file)).ToList();
            loads.UnionWith(missing);
            if (missing.Count > 0) bundlesToLoad.Add(name);
        }
        if (loads.Count == 0) yield break;

        foreach (var name in bundlesToLoad) manager.LoadAssetBundle(name);
        LoadingBarPanel.StartTask(Task, Task, showProgress: true, enforceLocalization: true);
        try
        {
            while (HasIncompleteOps(manager, bundlesToLoad))
            {
                // Failed files never count as loaded, so the bar can end below 1.
                LoadingBarPanel.SetTaskProgress(Task, (float)loads.Count(manager.IsAssetBundleLoaded) / loads.Count);
                yield return null;
            }
        }
        finally { LoadingBarPanel.EndTask(Task); }
        loadedBundles = bundlesToLoad;
    }

    public void EndPreload()
    {
        loadedBundles?.ForEach(AssetBundleManager.instance.UnloadAssetBundleDelayed);
        loadedBundles = null;
    }

    /// <summary>
    /// Null with an empty error means still coming; a failure sets the error, which ends the wait.
    /// </summary>
    private static bool HasIncompleteOps(AssetBundleManager manager, List<string> bundles) =>
        bundles.Exists(name => manager.GetLoadedAssetBundle(name, out var error) is null && error.Length == 0);
}
