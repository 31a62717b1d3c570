/*
 * Console commands that show, stress and tune what the client has loaded: asset bundles, textures
 * and shaders. Those about bundles go through the shared AssetBundleManager, except for the disk
 * cache, which BundleCache clears. The commands return their text at once. HAMMER is the exception
 * in that it leaves a routine running on this object after its answer.
 */
using System.Collections;
using System.Text;
using Utility;

/// <remarks>What is loaded: bundles, pictures and shaders.</remarks>
public sealed partial class KelmCommands
{
    private const string VariantKey = "asset_variant_override";

    // Its bundle and its template bear one name.
    private const string SomeShipModel = "model_courier";

    [HostCommand("ASSETBUNDLES_SHOW", "Show all asset bundles loaded up until this point, or what one of them has under a name", "ASSETBUNDLES_SHOW [<bundle> <asset>]")]
    public static string ShowBundles(IReadOnlyList<string> arguments)
    {
        // Exactly two arguments look up one asset among the cached bundles and name its type. Any
        // other count falls through to the full list, which the manager prints itself, hence the
        // empty answer.
        if (arguments is [var bundle, var asset]) return AssetBundleManager.instance.LoadAssetFromCachedBundle<object>(bundle, asset) is { } found ? found.GetType().Name : "Nothing of this name is loaded";
        AssetBundleManager.instance.PrintAllAssetCurrentlyLoaded();
        return "";
    }

    [HostCommand("ASSETBUNDLES_CLEAR", "Clear loaded asset bundle list", "ASSETBUNDLES_CLEAR")]
    public static string ClearBundles(IReadOnlyList<string> arguments) => "Asset Bundle Spew is not on";

    [HostCommand("PRINTLOADINGSTATE", "Print the asset bundle loading state", "PRINTLOADSTATE")]
    public static string ShowLoadingState(IReadOnlyList<string> arguments) => AssetBundleManager.instance.PrintLoadingState();

    [HostCommand("PROFILE", "Loading Profile", "Loading Profile")]
    public static string ShowLoadProfile(IReadOnlyList<string> arguments) => LoadProfile.instance.GetLog();

    [HostCommand("HAMMER", "Hammer asset bundle loads and unloads", "HAMMER [bundle [asset]]")]
    public string Hammer(IReadOnlyList<string> arguments)
    {
        // Without arguments both names are "model_courier". With one, the asset is taken to be
        // named like its bundle.
        var bundle = arguments.Count > 0 ? arguments[0] : SomeShipModel;
        var asset = arguments.Count > 1 ? arguments[1] : bundle;
        StartRoutine(RunAssetHammer(bundle, asset), "HAMMER");
        return $"starting asset hammer for {bundle} {asset}";
    }

    /// <summary>Loads an asset and lets its bundle go, again and again.</summary>
    public static IEnumerator RunAssetHammer(string bundle, string asset)
    {
        var load = AssetBundleManager.instance.LoadAssetAsync(bundle, asset);
        // The loop has no end of its own; it runs until the routine is stopped.
        while (true)
        {
            // A load that is done at once is handled within the same frame. The routine yields
            // only while a load is pending.
            while (load.IsDone)
            {
                // The asset is fetched before its bundle is unloaded, and the next load starts
                // after that, so each round loads the bundle anew.
                var loaded = load.GetAsset();
                AssetBundleManager.instance.UnloadAssetBundle(bundle);
                Log.Info($"{loaded}");
                load = AssetBundleManager.instance.LoadAssetAsync(bundle, asset);
            }
            yield return null;
        }
    }

    [HostCommand("THROTTLE", "Limits number of texture loads per frame", "THROTTLE")]
    public static string Throttle(IReadOnlyList<string> arguments)
    {
        // The number is read before the reply is built, so the reply repeats the argument as it
        // was typed.
        WebSprite.throttleMax = arguments.RequireInt(0);
        return "Set to " + arguments[0];
    }

    [HostCommand("TEXTURES", "Lists (some of) the textures in memory", "TEXTURES")]
    public static string ListTextures(IReadOnlyList<string> arguments)
    {
        var (text, count) = (new StringBuilder(), 0);
        // Atlas pictures are listed with a fixed format, while textures bring their own. Both go
        // through Add, so the count at the end covers the two lists.
        foreach (var picture in Atlas.Pictures) Add(picture.Name, picture.Size.X, picture.Size.Y, TextureFormat.Color);
        foreach (var texture in Texture.Loaded) Add(texture.Name, texture.Width, texture.Height, texture.Format);
        return text.Append($"{count} textures found").ToString();

        void Add(string name, float width, float height, TextureFormat format)
        {
            text.Append($"{name} ({width:0}x{height:0}) {format}\n");
            count++;
        }
    }

    /// <summary>
    /// Any argument shows the help instead and leaves the cache as it is.
    /// </summary>
    [HostCommand("CLEAR-CACHE CC", "Clears the cached asset bundles on disk", "CLEAR-CACHE")]
    public static string ClearCache(IReadOnlyList<string> arguments) =>
        arguments.Count > 0 ? Help(["CLEAR-CACHE"]) : $"asset bundle cache cleared: {BundleCache.Clear()}";

    [HostCommand("ASSETSERVER", "Lists information about the asset bundle settings for the client", "ASSETSERVER")]
    public static string ShowAssetServer(IReadOnlyList<string> arguments) => "Asset Base URL: " + AssetBundleManager.instance.baseDownloadUrl;

    [HostCommand("ASSETVARIANT", "Set asset bundle variant override for this client", "ASSETVARIANT [none,ld,sd,hd,xd, empty to get current]")]
    public static string ChangeVariant(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return $"Variant = {AssetBundleManager.variantLevel.ToString().ToUpperInvariant()}";
        // The index is shifted by one so that "none" is -1, "ld" 0 and "xd" 3. An unknown word has
        // index -1 and becomes -2, which the next line turns away. Case counts: "SD" is unknown.
        var level = Array.IndexOf(["none", "ld", "sd", "hd", "xd"], arguments[0]) - 1;
        if (level < -1) return Help(["ASSETVARIANT"]);
        // This writes the setting only. The query without arguments reads variantLevel from the
        // manager, not this key.
        Config.SetInt(VariantKey, level);
        return "Set override to " + arguments[0];
    }

    [HostCommand("GCCOLLECT", "Do a GC Collect and Unload Unused Assets", "GCCOLLECT")]
    public static string CollectGarbage(IReadOnlyList<string> arguments)
    {
        GC.Collect();
        // The unloading is posted to the loop rather than run inside the command, after the
        // collection has been asked for.
        Loop.Post(Texture.UnloadUnused);
        return "";
    }

    [HostCommand("SHADERS LIST_SHADERS", "List all shaders being used in this build", "shader list")]
    public static string ListShaders(IReadOnlyList<string> arguments)
    {
        // Sorting comes before the split because a lookup keeps the order within its groups. A
        // group without shaders is empty rather than an error, so both headings are printed in any
        // case.
        var shaders = Shader.All.OrderBy(shader => shader.Name, StringComparer.Ordinal).ToLookup(shader => shader.IsSupported, shader => shader.Name);
        return $"SUPPORTED SHADERS:\n{string.Join('\n', shaders[true])}\nUNSUPPORTED SHADERS:\n{string.Join('\n', shaders[false])}";
    }
}
