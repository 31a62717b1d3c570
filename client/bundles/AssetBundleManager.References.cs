public sealed partial class AssetBundleManager
{
    private readonly List<DownloadWithRetry> downloadingWWW = [];
    private readonly Dictionary<string, LoadedAssetBundle> loadedAssetBundles = [];
    private readonly Dictionary<string, string> downloadingErrors = [];
    private readonly Dictionary<string, string[]> dependencyMap = [];
    private readonly List<string> bundlesToUnload = [];

    /// <summary>References on bundles that have failed. Their holders still give them back, maybe after others have loaded the bundle.</summary>
    private readonly Dictionary<string, int> _lostReferences = [];

    public int LoadedAssetBundlesCount => loadedAssetBundles.Count;

    /// <summary>Takes a reference, and loads the bundle and those that it needs when they are not there.</summary>
    public void LoadAssetBundle(string assetBundleName, bool isLoadingAssetBundleManifest = false)
    {
        var name = isLoadingAssetBundleManifest ? assetBundleName : RemapVariantName(assetBundleName);
        var entry = LoadAssetBundleInternal(name, isLoadingAssetBundleManifest);
        if (entry is not null && !isLoadingAssetBundleManifest) LoadDependencies(entry, name);
    }

    /// <summary>Gives one reference back. With the last the bundle leaves memory, and all that was loaded from it.</summary>
    public void UnloadAssetBundle(string assetBundleName) => UnloadAssetBundleInternal(RemapVariantName(assetBundleName));

    /// <summary>As <see cref="UnloadAssetBundle"/>, but in the next frame, so that what is needed again at once need not be loaded again.</summary>
    public void UnloadAssetBundleDelayed(string assetBundleName) => bundlesToUnload.Add(assetBundleName);

    /// <summary>How many bundles a load involves: this one and those that it needs.</summary>
    public int FileCount(string assetBundleName) => 1 + DependenciesOf(RemapVariantName(assetBundleName)).Length;

    public bool IsAssetBundleLoaded(string assetBundleName) => loadedAssetBundles.ContainsKey(assetBundleName);

    /// <summary>
    /// The bundle when it can be used, which takes all that it needs. The error tells what has failed for good: the bundle, or
    /// one that it needs, in which case it is given all the same.
    /// </summary>
    public LoadedAssetBundle? GetLoadedAssetBundle(string assetBundleName, out string error, bool isManifest = false)
    {
        var name = isManifest ? assetBundleName : RemapVariantName(assetBundleName);
        if (downloadingErrors.TryGetValue(name, out error!)) return null;
        error = "";
        if (!loadedAssetBundles.TryGetValue(name, out var bundle)) return null;
        foreach (var dependency in dependencyMap.GetValueOrDefault(name, []))
        {
            if (downloadingErrors.TryGetValue(dependency, out var missing))
            {
                error = missing;
                return bundle;
            }
            if (!loadedAssetBundles.ContainsKey(dependency)) return null;
        }
        return bundle;
    }

    public bool ExistsAndBundleIsDownloaded(string assetBundleName, string assetName) =>
        GetLoadedAssetBundle(assetBundleName, out _)?.m_AssetBundle.Contains(assetName) ?? false;

    /// <summary>Lets go of everything, for a restart of the game. <see cref="Init"/> begins anew.</summary>
    public void UnloadAllBundles()
    {
        foreach (var download in downloadingWWW) download.download?.Dispose();
        downloadingWWW.Clear();
        foreach (var bundle in loadedAssetBundles.Values) Close(bundle.m_AssetBundle);
        loadedAssetBundles.Clear();
        foreach (var operation in inProgressOperations) operation.Fail("All asset bundles were unloaded");
        inProgressOperations.Clear();
        baseDownloadUrl = "";
        isReady = false;
        _assetBundleManifest = null;
        dependencyMap.Clear();
        downloadingErrors.Clear();
        _lostReferences.Clear();
        bundlesToUnload.Clear();
        preloadQueue.Clear();
        variantMap.Clear();
    }

    /// <summary>Whether somebody has asked for the bundle and it has not failed.</summary>
    internal bool IsHeld(string assetBundleName) => loadedAssetBundles.ContainsKey(assetBundleName) || GetDownloadingWWW(assetBundleName) is not null;

    /// <summary>The bundles that a bundle needs, in the quality that is loaded.</summary>
    internal string[] DependenciesOf(string assetBundleName)
    {
        if (dependencyMap.TryGetValue(assetBundleName, out var known)) return known;
        var needed = _assetBundleManifest?.AllDependencies(assetBundleName).Select(RemapVariantName).Distinct().Where(name => name != assetBundleName).ToArray() ?? [];
        if (needed.Length > 0) dependencyMap[assetBundleName] = needed;
        return needed;
    }

    private IDownloadWithDependencies? LoadAssetBundleInternal(string name, bool isManifest = false)
    {
        if (name.Length == 0) Log.Warning("assetBundleName not provided");
        if (loadedAssetBundles.TryGetValue(name, out var bundle))
        {
            bundle.m_ReferencedCount++;
            return bundle;
        }
        if (GetDownloadingWWW(name) is { } pending)
        {
            pending.refCount++;
            return pending;
        }

        if (baseDownloadUrl.Length == 0) Log.Warning("baseDownloadUrl not provided");
        UInt128 hash = 0;
        if (!isManifest)
        {
            if (_assetBundleManifest is null)
            {
                Log.Warning("assetBundleManifest was null");
                return null;
            }
            hash = GetHashForBundle(name);
            if (hash == 0)
            {
                _lostReferences[name] = 1 + _lostReferences.GetValueOrDefault(name);
                FailLoad(name, $"Asset bundle {name} not found in manifest.");
                return null;
            }
        }

        // The bundle may have failed before: this is a new chance.
        downloadingErrors.Remove(name);
        _lostReferences.Remove(name, out var lost);
        var download = new DownloadWithRetry(name, baseDownloadUrl + name, hash) { refCount = 1 + lost };
        if (isManifest || CountOutgoingRequests() < MAX_WWW_REQUESTS) download.BeginDownload();
        downloadingWWW.Add(download);
        OnDownloadBegin.Raise(name);
        return download;
    }

    private void LoadDependencies(IDownloadWithDependencies entry, string name)
    {
        if (entry.IsLoadingDependencies) return;
        entry.IsLoadingDependencies = true;
        foreach (var dependency in DependenciesOf(name))
            if (LoadAssetBundleInternal(dependency) is { } needed) LoadDependencies(needed, dependency);
    }

    private void UnloadAssetBundleInternal(string name)
    {
        if (GetDownloadingWWW(name) is { } download) download.refCount--;
        else if (loadedAssetBundles.TryGetValue(name, out var bundle))
        {
            if (--bundle.m_ReferencedCount > 0) return;
            loadedAssetBundles.Remove(name);
            Close(bundle.m_AssetBundle);
            UnloadDependencies(bundle, name);
        }
        else if (_lostReferences.TryGetValue(name, out var lost))
        {
            if (lost > 1) _lostReferences[name] = lost - 1;
            else _lostReferences.Remove(name);
        }
        else Log.Warning("Trying to unload asset bundle which is already unloaded: " + name);
    }

    private void UnloadDependencies(IDownloadWithDependencies entry, string name)
    {
        if (!dependencyMap.Remove(name, out var dependencies) || !entry.IsLoadingDependencies) return;
        entry.IsLoadingDependencies = false;
        foreach (var dependency in dependencies) UnloadAssetBundleInternal(dependency);
    }

    private DownloadWithRetry? GetDownloadingWWW(string name) => downloadingWWW.Find(download => download.assetBundleName == name);

    private static void Close(Bundle bundle)
    {
        Templates.Close(bundle);
        bundle.Dispose();
    }

    /// <summary>A scene lies in a bundle that bears its name; any other markup is a template.</summary>
    private static bool HoldsTemplates(string name, Bundle bundle) => bundle.AssetNames.Any(asset =>
        bundle.FileName(asset)!.EndsWith(".xml", StringComparison.Ordinal) && !asset.Equals(name.Split('.')[0], StringComparison.OrdinalIgnoreCase));
}
