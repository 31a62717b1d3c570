/*
 * Checks the helpers around bundle loading: the preloader with its task in the loading bar,
 * PreloadBundle, and the LoadProfile that records times and sizes. A bundle can be on the disk
 * without being in memory, and the tests tell the two apart by Loaded and by the files in the
 * bundles folder.
 */
using Utility;

namespace Tests;

public class LoadingHelperTests : BundleTest
{
    private sealed class Host : Component;

    [Fact]
    public void APreloadKeepsWhatTheDiskLackedUntilItsEnd()
    {
        Bundles.Add("base", "1");
        Bundles.Add("ship", "2", dependencies: "base");
        Bundles.Add("crew", "3", dependencies: "base");
        Bundles.Add("old", "4");
        LoadContent();
        // Loading and releasing leaves old on the disk but not in memory. The preload therefore
        // passes over it, as it does over the unknown name.
        Load("old");
        Manager.UnloadAssetBundle("old");

        var host = new SceneObject("host").Add<Host>();
        var preloader = new AssetBundlePreloader();
        var preload = host.StartRoutine(preloader.BeginPreload(["ship", "crew", "old", "nothing"]));
        Assert.Equal("Bringing new content aboard", LoadingBarPanel.FindTask("preload_bundles")!.displayText);
        RunUntil(() => preload.IsDone);
        Assert.False(LoadingBarPanel.HasTask("preload_bundles"));
        Assert.Equal("base crew ship", Loaded);
        preloader.EndPreload();
        Frames();
        Assert.Equal("", Loaded);

        // By now both are on the disk, so the routine ends within StartRoutine, before a frame has
        // run.
        Assert.True(host.StartRoutine(preloader.BeginPreload(["ship", "crew"])).IsDone);
        Manager.PreloadBundle("ship", immediate: true);
        Assert.False(Manager.isLoading);
    }

    [Fact]
    public void BundlesAreFetchedWhenNothingElseLoads()
    {
        Bundles.Add("ship", "1");
        Bundles.Add("crew", "2");
        LoadContent();
        Manager.PreloadBundle("ship", immediate: false);
        Manager.PreloadBundle("crew", immediate: false);
        // Without immediate the requests wait for a quiet moment. They then bring the files to the
        // disk and leave the memory empty.
        Assert.False(Manager.isLoading);
        RunUntil(() => Directory.Exists(Files.Data("bundles")) && Directory.GetFiles(Files.Data("bundles")).Length == 2);
        RunUntil(() => !Manager.isLoading);
        Assert.Equal("", Loaded);
    }

    [Fact]
    public void TheProfileKeepsEarlierLoadsOfAName()
    {
        LoadProfile.instance.RecordStart("ship");
        LoadProfile.instance.RecordEnd("ship");
        LoadProfile.instance.RecordStart("ship");
        LoadProfile.instance.RecordBytes("crew", 7);
        var lines = LoadProfile.instance.GetLog().Split('\n');
        Assert.Equal("op\tstart\tmid\tend\tbytes", lines[0]);
        // The second start moves the finished record to a name beginning with ship_ and opens a
        // new one, whose end and bytes are still 0.
        Assert.Single(lines, line => line.StartsWith("ship\t") && line.EndsWith("\t0\t0"));
        Assert.Single(lines, line => line.StartsWith("ship_") && !line.EndsWith("\t0\t0"));
        Assert.Single(lines, line => line.StartsWith("crew\t") && line.EndsWith("\t0\t7"));
    }
}
