using System.Diagnostics.CodeAnalysis;
using System.Globalization;

/// <summary>
/// Brings the game's content. It downloads bundles, keeps them on disk, and holds each in memory as long as somebody uses it.
/// Callers name a bundle plainly; which quality of it they get is decided here.
/// </summary>
/// <remarks>
/// A load takes a reference, which the caller gives back with <see cref="UnloadAssetBundle"/> when it needs nothing of the
/// bundle any more. Ask for nothing before <see cref="isReady"/>.
/// </remarks>
public sealed partial class AssetBundleManager : SceneSingleton<AssetBundleManager, CreateOnRequest>
{
    private const string CacheBuildVersionKey = "asset_cache_build_version";

    // The cache has room for several versions of the content.
    private const long CacheLimit = 1L << 30;

    private BundleManifest? _assetBundleManifest;

    /// <summary>Raised with the name of a bundle whose download begins.</summary>
    public Signal<string> OnDownloadBegin { get; } = new();
    public Signal<(string Bundle, float Progress)> OnDownloadProgress { get; } = new();

    /// <summary>Raised when a download has ended; the error is empty when all went well.</summary>
    public Signal<(string Bundle, string Error)> OnDownloadFinished { get; } = new();

    /// <summary>Raised when a bundle has failed for good.</summary>
    public Signal<(string Bundle, string Error)> OnDownloadError { get; } = new();

    /// <summary>Whether bundles can be loaded: the list of them is here.</summary>
    public bool isReady { get; private set; }

    /// <summary>As <see cref="isReady"/>, without making the manager.</summary>
    public static bool CanLoad => exists && instance.isReady;

    /// <summary>The address of all bundles, to which a bundle's name is added.</summary>
    public string baseDownloadUrl { get; private set; } = "";

    /// <summary>The list of all bundles. Setting it makes the manager ready.</summary>
    [DisallowNull]
    public BundleManifest? assetBundleManifest
    {
        get => _assetBundleManifest;
        set
        {
            _assetBundleManifest = value;
            CreateVarientFallbackOrder();
            isReady = true;
        }
    }

    private static string CacheCleanIdKey => BuildVersion.ClientVersion + "/asset_force_cache_clear_id";

    public static string GetAssetServerUrl(AssetConfig config) =>
        string.IsNullOrEmpty(config.assetServer) ? Config.GetString("asset_server_url") : config.assetServer;

    /// <summary>The folder of this platform's bundles, where it has one.</summary>
    public static string? GetPlatformFolderForAssetBundles() =>
        OperatingSystem.IsWindows() ? "win64" : OperatingSystem.IsMacOS() ? "osx" : null;

    /// <summary>Sets the values with which the program begins.</summary>
    internal static void Reset() => (maxMsPerFrame, _variantLevel) = (10, BundleVariantLevel.hd);

    protected override void OnDestroyed()
    {
        UnloadAllBundles();
        base.OnDestroyed();
    }

    public void Init(AssetConfig config)
    {
        CleanCacheIfNecessary(config);
        Initialize(config);
    }

    /// <summary>Begins to load the list of all bundles.</summary>
    public AssetBundleLoadManifestOperation Initialize(AssetConfig config)
    {
        baseDownloadUrl = $"{GetAssetServerUrl(config)}bundles/{GetPlatformFolderForAssetBundles()}/default/{BuildVersion.ClientVersion}/{config.assetBundleVersion}/";
        var operation = new AssetBundleLoadManifestOperation(this, BundleManifest.BundleName, BundleManifest.AssetName);
        inProgressOperations.Add(operation);
        LoadAssetBundle(BundleManifest.BundleName, isLoadingAssetBundleManifest: true);
        return operation;
    }

    public IEnumerable<string> GetAllAssetBundleNames() => _assetBundleManifest?.Bundles.Keys ?? [];

    public bool AssetBundleExists(string assetBundleName) => IsListed(RemapVariantName(assetBundleName));

    /// <summary>The hash of exactly this bundle's content; 0 when there is no such bundle.</summary>
    public UInt128 GetHashForBundle(string assetBundleName) =>
        _assetBundleManifest?.Bundles.GetValueOrDefault(assetBundleName) is { Hash.Length: 32 } bundle
        && UInt128.TryParse(bundle.Hash, NumberStyles.AllowHexSpecifier, null, out var hash) ? hash : 0;

    private bool IsListed(string assetBundleName) => _assetBundleManifest?.Bundles.ContainsKey(assetBundleName) ?? false;

    private void CleanCacheIfNecessary(AssetConfig config)
    {
        if (!ShouldCleanCache(config))
        {
            BundleCache.Trim(CacheLimit);
            return;
        }
        if (!BundleCache.Clear())
        {
            Log.Error("Clearing the asset bundle cache failed");
            return;
        }
        Preferences.Set(CacheCleanIdKey, config.assetForceCacheCleanId);
        Preferences.Set(CacheBuildVersionKey, BuildVersion.ClientVersion);
    }

    private static bool ShouldCleanCache(AssetConfig config) =>
        Preferences.GetInt(CacheCleanIdKey) < config.assetForceCacheCleanId
        || Preferences.GetText(CacheBuildVersionKey) != BuildVersion.ClientVersion;
}
