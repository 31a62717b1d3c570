namespace Tests;

/// <summary>A test with bundles of its own on the server.</summary>
public abstract class BundleTest : GameTest
{
    protected BundleTest() : this(new()) { }

    private BundleTest(BundleFolder folder) : base(folder.Path) => Bundles = folder;

    protected BundleFolder Bundles { get; }

    protected static AssetBundleManager Manager => AssetBundleManager.instance;

    public override void Dispose()
    {
        base.Dispose();
        Bundles.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static void Load(string bundle)
    {
        Manager.LoadAssetBundle(bundle);
        RunUntil(() => Manager.GetLoadedAssetBundle(bundle, out _) is not null);
    }

    /// <summary>The bundles in memory, without the list of them.</summary>
    protected static string Loaded => string.Join(" ", Manager.GetActivelyLoadedBundlesDebug().Where(name => name != BundleManifest.BundleName).Order());
}
