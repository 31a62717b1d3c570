using System.Collections;

public sealed partial class AssetBundleManager
{
    /// <summary>Takes a reference on the bundle and loads an asset from it.</summary>
    public AssetBundleLoadAssetOperation LoadAssetAsync(string assetBundleName, string assetName)
    {
        LoadAssetBundle(assetBundleName);
        var operation = new AssetBundleLoadAssetOperation(this, RemapVariantName(assetBundleName), assetName);
        inProgressOperations.Add(operation);
        return operation;
    }

    /// <summary>Takes a reference on the bundle and loads a scene from it, beside the others or in their place.</summary>
    public AssetBundleLoadOperation LoadLevelAsync(string assetBundleName, string levelName, bool isAdditive)
    {
        LoadAssetBundle(assetBundleName);
        var operation = new AssetBundleLoadLevelOperation(this, RemapVariantName(assetBundleName), levelName, isAdditive);
        inProgressOperations.Add(operation);
        return operation;
    }

    /// <summary>
    /// Loads an asset of a type; null when there is none. Only when the bundle was not loaded yet does this take a reference.
    /// </summary>
    public static async Task<T?> LoadAssetAsync<T>(string? assetBundleName, string? assetName) where T : class
    {
        if (assetBundleName is null || assetName is null || !exists) return null;
        var loaded = instance.GetLoadedAssetBundle(assetBundleName, out _) is null ? null : instance.GetAssetFromLoadedBundle<T>(assetBundleName, assetName);
        return loaded ?? ConvertObject<T>(await instance.LoadAssetAsync(assetBundleName, assetName));
    }

    /// <summary>Converts an asset to the type that the caller wants, or to null. An object is asked for its component.</summary>
    public static T? ConvertObject<T>(object? asset) where T : class => asset switch
    {
        T wanted => wanted,
        SceneObject item => item.Get<T>(),
        SpriteSheet sheet when typeof(T) == typeof(SpriteAtlasInfo) => new SpriteAtlasInfo(sheet) as T,
        _ => null,
    };

    /// <summary>Converts each as <see cref="ConvertObject"/> does. The places stay the same.</summary>
    public static T?[] ConvertObjects<T>(IEnumerable<object?> assets) where T : class => [.. assets.Select(ConvertObject<T>)];

    /// <summary>Gives an asset at once, from a bundle that is loaded. Takes no reference.</summary>
    public T? GetAssetFromLoadedBundle<T>(string assetBundleName, string assetName) where T : class
    {
        if (GetLoadedAssetBundle(assetBundleName, out var error) is { } bundle) return ConvertObject<T>(bundle.m_AssetBundle.Load(assetName));
        Log.Error($"Asset Loading Error : {error} from {assetBundleName}/{assetName}, from {baseDownloadUrl}");
        return null;
    }

    /// <summary>As <see cref="GetAssetFromLoadedBundle"/>, and tells the log what it finds. A bundle that isn't loaded is no error.</summary>
    public T? LoadAssetFromCachedBundle<T>(string assetBundleName, string assetName) where T : class
    {
        Log.Info($"Load asset from cached bundle, assetName: {assetName}, assetBundleName: {assetBundleName}");
        if (GetLoadedAssetBundle(assetBundleName, out _)?.m_AssetBundle is not { } bundle || !bundle.AssetNames.Contains(assetName)) return null;
        Log.Info("Asset found in bundle");
        return ConvertObject<T>(bundle.Load(assetName));
    }

    /// <summary>Takes a reference on the bundle and gives an asset that somebody has loaded already; otherwise null, and no reference.</summary>
    public object? TakeLoadedAsset(string assetBundleName, string assetName)
    {
        if (GetLoadedAssetBundle(assetBundleName, out var error)?.m_AssetBundle is not { } bundle || error.Length > 0 || !bundle.IsLoaded(assetName)) return null;
        LoadAssetBundle(assetBundleName);
        return bundle.Load(assetName);
    }

    /// <inheritdoc cref="GetAssetFromLoadedBundle"/>
    public T[]? GetAllAssetsFromLoadedBundle<T>(string assetBundleName) where T : class
    {
        if (GetLoadedAssetBundle(assetBundleName, out var error) is { } bundle) return [.. All<T>(bundle.m_AssetBundle)];
        Log.Error(error);
        return null;
    }

    /// <summary>Takes a reference on the bundle and fills the list with its assets of a type; it stays empty when the bundle fails.</summary>
    public IEnumerator LoadAllFromAssetBundle<T>(string assetBundleName, List<T> assets) where T : class
    {
        assets.Clear();
        LoadAssetBundle(assetBundleName);
        LoadedAssetBundle? bundle;
        string error;
        while ((bundle = GetLoadedAssetBundle(assetBundleName, out error)) is null && error.Length == 0) yield return null;
        if (bundle is null || error.Length > 0) yield break;
        var loads = bundle.m_AssetBundle.AssetNames.Select(bundle.m_AssetBundle.LoadLater).ToArray();
        foreach (var load in loads) yield return load;
        assets.AddRange(ConvertObjects<T>(loads.Select(load => load.Asset)).OfType<T>());
    }

    private static IEnumerable<T> All<T>(Bundle bundle) where T : class =>
        ConvertObjects<T>(bundle.AssetNames.Select(bundle.Load)).OfType<T>();
}
