/*
 * Checks how AssetBundleManager loads, shares, renames and releases bundles. Most tests put
 * bundles on the server with Bundles.Add and then call LoadContent, because the manager knows a
 * bundle only through the manifest that this brings. Loading goes on as frames pass, so the tests
 * step with Frames, Run or RunUntil before they look. Loaded gives the sorted names of what is in
 * memory without the manifest, which makes a forgotten or doubled release visible as a changed
 * string.
 */
namespace Tests;

public class BundleLoadingTests : BundleTest
{
    [Fact]
    public void ABundleStaysWithWhatItNeedsAsLongAsSomebodyHoldsIt()
    {
        Bundles.Add("base");
        Bundles.Add("shared", dependencies: "base");
        Bundles.Add("ship", dependencies: "shared");
        Bundles.Add("crew", dependencies: "shared");
        LoadContent();
        // The count takes in the bundle itself and what it needs directly or through others: ship,
        // shared and base make 3.
        Assert.Equal(3, Manager.FileCount("ship"));

        // Load asks for the bundle as well, so ship is held twice from here on and has to be let
        // go twice.
        Manager.LoadAssetBundle("ship");
        Load("ship");
        Load("crew");
        Assert.Equal("base crew shared ship", Loaded);

        Manager.UnloadAssetBundle("ship");
        Assert.Equal("base crew shared ship", Loaded);
        Manager.UnloadAssetBundle("ship");
        // Ship is gone with its second release, but crew still needs shared, and shared needs
        // base.
        Assert.Equal("base crew shared", Loaded);

        // Crew has one hold from Load and gets a second one below. Two real releases would empty
        // the memory, so the bundle staying there shows that the second Unload of a guard takes
        // nothing away.
        var guard = new AssetBundleUnloadGuard("crew");
        Manager.LoadAssetBundle("crew");
        guard.Unload();
        guard.Unload();
        Frames(2);
        Assert.Equal("base crew shared", Loaded);
        // The delayed release leaves the bundle alone within the same frame and takes effect in
        // the next, when shared and base go with it.
        Manager.UnloadAssetBundleDelayed("crew");
        Assert.Equal("base crew shared", Loaded);
        Frames();
        Assert.Equal("", Loaded);
        Assert.DoesNotContain(Logged, entry => entry.Level >= LogLevel.Warning);
    }

    [Fact]
    public void WhatIsLetGoBeforeItComesLeavesNothingBehind()
    {
        Bundles.Add("base");
        Bundles.Add("ship", "hull", dependencies: "base");
        LoadContent();
        var load = Manager.LoadAssetAsync("ship", "asset");
        // The release comes while the load is still under way. The load has to end all the same,
        // with no asset, or whoever waits for it would wait forever.
        Manager.UnloadAssetBundle("ship");
        RunUntil(() => !Manager.isLoading);
        Assert.Equal("", Loaded);
        Assert.True(load.IsDone);
        Assert.Null(load.GetAsset());

        // The bundle's content has come to the disk all the same. Now the bundle waits for one that it needs, and is let go meanwhile.
        File.Delete(Path.Combine(Files.Data("bundles"), BundleCacheName("base")));
        Manager.LoadAssetBundle("ship");
        RunUntil(() => Loaded.Contains("ship"));
        Manager.UnloadAssetBundle("ship");
        RunUntil(() => !Manager.isLoading);
        Assert.Equal("", Loaded);
    }

    /// <summary>Whoever takes a picture of the screen waits for this.</summary>
    [Fact]
    public void LoadingIsOverWhenTheAssetIsThereAndNotOnlyItsBundle()
    {
        Bundles.Add("credits", "Thanks");
        LoadContent();
        // The first round has to fetch the bundle, the second finds it in memory. In both,
        // isLoading has to stay true until the asset itself is there.
        for (var i = 0; i < 2; i++)
        {
            var load = Manager.LoadAssetAsync("credits", "asset");
            RunUntil(() => !Manager.isLoading);
            Assert.True(load.IsDone);
            Assert.Equal("Thanks", load.GetAsset());
        }
    }

    [Fact]
    public void AssetsComeAsWhatTheyAre()
    {
        Bundles.Add("credits", "Thanks");
        LoadContent();
        Assert.Equal("Thanks", Run(AssetBundleManager.LoadAssetAsync<string>("credits", "asset")));
        Assert.Equal("Thanks", Manager.GetAssetFromLoadedBundle<string>("credits", "asset"));
        // A wrong type, an unknown asset and an unknown bundle each give null instead of an
        // exception.
        Assert.Null(Run(AssetBundleManager.LoadAssetAsync<Sprite>("credits", "asset")));
        Assert.Null(Run(AssetBundleManager.LoadAssetAsync<string>("credits", "nothing")));
        Assert.Null(Run(AssetBundleManager.LoadAssetAsync<string>("nothing", "asset")));
        Assert.Contains(Logged, entry => entry.Message.StartsWith("Asset bundle nothing not found in manifest."));
    }

    /// <summary>
    /// The setting picks the variant, not the ending of the wanted name: with 3, ship.hd becomes
    /// ship.sd though ship.ld is there too. Endings are cut from the first dot, so ship.ld.extra
    /// finds ship.xd. A name without a bundle, such as crew, comes back unchanged.
    /// </summary>
    [Theory]
    [InlineData(-1, "ship ship.hd ship.sd", "ship", "ship.hd")]
    [InlineData(0, "ship ship.hd ship.sd", "ship", "ship")]
    [InlineData(3, "ship.ld ship.sd", "ship.hd", "ship.sd")]
    [InlineData(1, "ship.xd", "ship.ld.extra", "ship.xd")]
    [InlineData(7, "ship.ld", "crew", "crew")]
    public void TheQualityDecidesWhichBundleIsTaken(int setting, string there, string wanted, string taken)
    {
        foreach (var name in there.Split(' ')) Bundles.Add(name);
        Config.SetInt("asset_variant_override", setting);
        LoadContent();
        Assert.Equal(taken, Manager.RemapVariantName(wanted));
        // A name exists if it was mapped to another one or is on the server itself. For crew
        // neither holds, so false is expected.
        Assert.Equal(taken != wanted || there.Contains(wanted), Manager.AssetBundleExists(wanted));
    }

    [Fact]
    public void OnlySoManyDownloadsRunAtOnce()
    {
        for (var i = 0; i < 40; i++) Bundles.Add($"b{i}", $"{i}");
        LoadContent();
        for (var i = 0; i < 40; i++) Manager.LoadAssetBundle($"b{i}");
        // The first count is taken before a frame has run. After that the condition below raises
        // it at each check, so the peak is not missed.
        var most = Http.InFlight.Count;
        RunUntil(() => (most = Math.Max(most, Http.InFlight.Count)) > 0 && !Manager.isLoading);
        Assert.Equal(25, most);
        // The forty bundles and the manifest make 41.
        Assert.Equal(41, Manager.LoadedAssetBundlesCount);
    }

    [Fact]
    public void ARestartBeginsAnew()
    {
        Bundles.Add("ship", "old");
        Assert.Equal("ship.sd", Manager.RemapVariantName("ship.sd"));
        LoadContent();
        // The name of a bundle that was asked for too early is not looked up again.
        Assert.Equal("ship.sd", Manager.RemapVariantName("ship.sd"));
        Load("ship");
        var load = Manager.LoadAssetAsync("ship", "asset");

        Manager.UnloadAllBundles();
        // No frame has passed since the load began: UnloadAllBundles itself ends what is pending.
        Assert.True(load.IsDone);
        Assert.False(Manager.isReady);
        Bundles.Add("ship", "new");
        LoadContent();
        // The name remembered from before is forgotten too, so ship.sd is now mapped to the one
        // variant there is.
        Assert.Equal("ship", Manager.RemapVariantName("ship.sd"));
        Assert.Equal("new", Run(AssetBundleManager.LoadAssetAsync<string>("ship", "asset")));
    }

    [Fact]
    public void DownloadsWaitForTheInternet()
    {
        Bundles.Add("ship", "hull");
        LoadContent();
        var verifier = new SceneObject("reachability").Add<ReachabilityVerifier>();
        RunUntil(() => verifier.Status == ReachabilityVerifier.NetStatus.Verified);
        verifier.Status = ReachabilityVerifier.NetStatus.Offline;
        var load = AssetBundleManager.LoadAssetAsync<string>("ship", "asset");
        RunUntil(() => Http.InFlight.Count == 0);
        Frames(5);
        Assert.False(load.IsCompleted);
        // The same load goes on from where it waited; nobody asks for the asset again.
        verifier.Status = ReachabilityVerifier.NetStatus.PendingVerification;
        Assert.Equal("hull", Run(load));
    }

    /// <summary>
    /// The file on the disk is named after the hash, as 32 hexadecimal digits with leading zeros.
    /// With a wrong name File.Delete would do nothing and say nothing.
    /// </summary>
    private static string BundleCacheName(string bundle) => Manager.GetHashForBundle(bundle).ToString("x32");
}
