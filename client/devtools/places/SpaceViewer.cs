using System.Collections;
using CorvaneEngine;
using KelmSpace;

namespace Fenwold.Test;

/// <summary>
/// Starts the game straight into a place of the star map, for those who build places: no captain signs in, and the console has
/// the commands that go from place to place.
/// </summary>
public static partial class SpaceViewer
{
    private const string PlaceKey = "alt-load-scene";
    private const string PlacePrefix = "map_";

    private static Component? _owner;
    private static string? _lastSpaceBundle;

    // What is wanted next, while another place is still on its way.
    private static string? _next;
    private static bool _isLoading;

    /// <summary>Whether the game has begun in a place and nobody signs in.</summary>
    public static bool IsOn => _owner.Live() is not null;

    /// <summary>Whether the place that was asked for last is there.</summary>
    public static bool HasArrived => IsOn && !_isLoading && SpaceShip.instance?.model is not null;

    /// <summary>The bundle of the place that is shown.</summary>
    public static string? CurrentPlace => SpaceWorld.exists ? _lastSpaceBundle : null;

    /// <summary>The bundles of all places that there are.</summary>
    public static string[] ALL_PLACES =>
        [.. AssetBundleManager.instance.GetAllAssetBundleNames().Where(name => name.StartsWith(PlacePrefix, StringComparison.Ordinal)).Order(StringComparer.Ordinal)];

    /// <summary>Whether the next start is to go to a place.</summary>
    public static bool IsWanted => Preferences.Has(PlaceKey);

    /// <summary>Has the next starts go to a place, or to the captain again when it is null.</summary>
    public static void StorePlace(string? bundle)
    {
        if (string.IsNullOrEmpty(bundle)) Preferences.Delete(PlaceKey);
        else Preferences.Set(PlaceKey, bundle);
        Preferences.Save();
    }

    /// <summary>Goes to the stored place in place of the sign-in.</summary>
    public static void LoadSpaceDirectly(Component owner)
    {
        _owner = owner;
        Log.Info("LOADING SPACE SCENE DIRECTLY - " + Preferences.GetText(PlaceKey));
        SceneTree.FindFirst<LoadLoginScene>(includeInactive: true)?.Object.DestroyNow();
        owner.StartRoutine(Begin());
    }

    /// <summary>Shows a place in place of the present one, with the player's ship, or the usual one when nobody has signed in.</summary>
    public static IEnumerator LoadSpaceScene(string bundle)
    {
        if (SpaceWorld.exists) SpaceWorld.instance.Object.DestroyNow();
        if (_lastSpaceBundle is not null)
        {
            AssetBundleManager.instance.UnloadAssetBundle(_lastSpaceBundle);
            yield return null;
            GC.Collect();
            Texture.UnloadUnused();
        }
        _lastSpaceBundle = bundle;
        yield return AssetBundleManager.instance.LoadLevelAsync(bundle, "scene", isAdditive: true);
        if (SpaceWorld.exists) yield return _owner!.StartRoutine(SpaceWorld.LoadShipAsync(_owner!));
        yield return null;
    }

    internal static void Reset() => (_owner, _lastSpaceBundle, _next, _isLoading) = (null, null, null, false);

    private static IEnumerator Begin()
    {
        Config.Init();
        Core.Config.ConfigDatabase.Init();
        var assets = new AssetConfig();
        var request = Http.Get($"{Config.GetString("asset_version_url")}{AssetBundleManager.GetPlatformFolderForAssetBundles()}_{BuildVersion.ClientVersion}.txt");
        Log.Info("Retrieving asset version from " + request.Address);
        yield return request.Send();
        if (request.Error.Length > 0) Log.Error("Failed to load version from: " + request.Address);
        else
        {
            assets.assetBundleVersion = request.Text.Trim();
            Log.Info("Got asset bundle version " + assets.assetBundleVersion);
        }
        AssetBundleManager.instance.Init(assets);
        while (!AssetBundleManager.CanLoad) yield return null;
        Show(Preferences.GetText(PlaceKey));
    }

    /// <summary>One place comes after the other, and of several that are asked for meanwhile only the last.</summary>
    private static void Show(string bundle)
    {
        _next = bundle;
        if (!_isLoading) _owner!.StartRoutine(LoadWanted());
    }

    private static IEnumerator LoadWanted()
    {
        _isLoading = true;
        while (_next is { } bundle)
        {
            _next = null;
            yield return LoadSpaceScene(bundle);
        }
        _isLoading = false;
    }
}
