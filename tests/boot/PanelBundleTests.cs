/*
 * Checks how UIMgr opens a panel whose layout lies in a bundle. The constructor puts the panel and
 * a template on the server and registers the panel with NavigationIndex. GotoPanel then locks the
 * screen while the loader works, and the lock has to go again whether the panel comes or not.
 */
using KelmSpace;

namespace Tests;

public class PanelBundleTests : BundleTest
{
    public PanelBundleTests()
    {
        Bundles.Add("templates", "<Box/>", "Plate.xml");
        // The panel uses the Plate of the other bundle, so it can be built only if its dependency
        // is loaded too. The Box found on the plate later proves it.
        Bundles.Add("screenpanel", """<ScreenPanel rect="fill"><Plate name="plate"><Text text="Hello"/></Plate></ScreenPanel>""", "ScreenPanel.xml", "templates");
        NavigationIndex.AddUIPanelDef(Batch.UIMainGUI, typeof(PanelTest.ScreenPanel), "Panels/ScreenPanel");
        AsyncPanelLoader.EnsureExists();
    }

    [Fact]
    public void APanelFromTheDiskShowsByTheSixthFrame()
    {
        LoadContent();
        Load("screenpanel");
        // After this both bundles are on the disk and neither is in memory, so the panel below has
        // to be read from the disk.
        Manager.UnloadAssetBundle("screenpanel");
        Assert.Equal("", Loaded);

        UIMgr.Instance.GotoPanel<PanelTest.ScreenPanel>();
        var frames = 0;
        while (!UIMgr.Instance.IsPanelOpen<PanelTest.ScreenPanel>() && frames < 100)
        {
            Frames();
            frames++;
        }
        // At least one frame passes, as the files are not read within GotoPanel itself.
        Assert.InRange(frames, 1, 6);
        Assert.NotNull(UIMgr.Instance.FindPanel<PanelTest.ScreenPanel>()!.Object.Find("plate")!.Get<Box>());

        UIMgr.Instance.FindPanel<PanelTest.ScreenPanel>()!.Close();
        Frames();
        UIMgr.Instance.GotoPanel<PanelTest.ScreenPanel>();
        // The second time no frame is needed.
        Assert.True(UIMgr.Instance.IsPanelOpen<PanelTest.ScreenPanel>());
    }

    [Fact]
    public void APanelWithoutABundleGivesTheScreenBack()
    {
        // This panel is registered, but no bundle on the server holds it.
        NavigationIndex.AddUIPanelDef(Batch.UIMainGUI, typeof(PanelTest.QuestionPanel), "Panels/QuestionPanel");
        LoadContent();
        UIMgr.Instance.GotoPanel<PanelTest.QuestionPanel>();
        Assert.True(UIMgr.Instance.IsAnyUILocked);
        RunUntil(() => !UIMgr.Instance.IsAnyUILocked);
        Assert.Contains(Logged, entry => entry.Message.Contains("QuestionPanel cannot be loaded"));
    }

    [Fact]
    public void AServerThatGoesAwayGivesTheScreenBackAndThePanelComesLater()
    {
        LoadContent();
        var whole = File.ReadAllBytes(Bundles.PathOf("screenpanel"));
        // The file goes after LoadContent, so the manifest still names the bundle and the request
        // for it fails.
        File.Delete(Bundles.PathOf("screenpanel"));
        UIMgr.Instance.GotoPanel<PanelTest.ScreenPanel>();
        RunUntil(() => !UIMgr.Instance.IsAnyUILocked);
        Assert.Equal(LanguageManager.Get("Error503Text"), UIMgr.Instance.FindPanel<ErrorPanel>()!.ErrorText);

        File.WriteAllBytes(Bundles.PathOf("screenpanel"), whole);
        UIMgr.Instance.GotoPanel<PanelTest.ScreenPanel>();
        RunUntil(UIMgr.Instance.IsPanelOpen<PanelTest.ScreenPanel>);
    }
}
