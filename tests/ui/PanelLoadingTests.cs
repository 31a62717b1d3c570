/*
 * Exercises how panels are loaded on demand from scene files. The constructor registers three
 * panel types with NavigationIndex, writes the one scene that two of them share and brings up the
 * AsyncPanelLoader. The tests then ask for panels and step the frames by hand, since a scene
 * arrives only as frames pass. QuestionPanel has no scene at first: a test that opens it writes
 * the file before asking, and the test of a failing scene counts on its absence.
 */
using KelmSpace;

namespace Tests;

public class PanelLoadingTests : PanelTest
{
    public PanelLoadingTests()
    {
        NavigationIndex.AddUIPanelDef(Batch.UIMainGUI, typeof(ScreenPanel), "Panels/TwoPanels");
        NavigationIndex.AddUIPanelDef(Batch.UIMainGUI, typeof(OtherScreenPanel), "Panels/TwoPanels");
        NavigationIndex.AddUIPanelDef(Batch.UIMainGUI, typeof(QuestionPanel), "Panels/QuestionPanel", CacheBundle.AsNeeded);
        Write("scenes/TwoPanels", """<Scene><ScreenPanel rect="fill"><Text text="a"/></ScreenPanel><OtherScreenPanel rect="fill"/></Scene>""");
        AsyncPanelLoader.EnsureExists();
    }

    [Fact]
    public void APanelLoadsWhenItIsFirstOpened()
    {
        var told = new List<bool>();
        Manager.OnUILockedChanged.Add(told.Add);
        Assert.True(Manager.CanGotoPanel<ScreenPanel>());
        var wasLockedWhenOpened = false;
        // The lock is read right after opening: it is still held while the callback runs.
        var future = Manager.EnsurePanel<ScreenPanel>(panel =>
        {
            panel.Open();
            wasLockedWhenOpened = Manager.IsAnyUILocked;
        });
        Assert.False(future.IsLoaded);
        // A second request during the load gives back the same future, so there is one load, one
        // lock and one release.
        Assert.Same(future, Manager.LoadPanel(typeof(ScreenPanel)));
        Frames(5);
        Assert.True(Manager.FindPanel<ScreenPanel>() is { isActive: true, isShown: true });
        Assert.True(wasLockedWhenOpened);
        Assert.Equal([true, false], told);

        // The panel's neighbour has come with it and opens at once.
        Assert.True(Manager.GotoPanel<OtherScreenPanel>().IsLoaded);
        Assert.True(Manager.IsPanelOpen<OtherScreenPanel>());
        Assert.Single(Scenes.Loaded);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverGoesOnSeesTheLastScreenUntilTheNextIsThere(bool closesFirst)
    {
        Write("scenes/QuestionPanel", "<QuestionPanel/>");
        Manager.GotoPanel<ScreenPanel>();
        Frames(10);
        Assert.False(Window.HoldsPicture);
        // The picture must be held whether the old panel closes before the next is asked for or
        // just after.
        if (closesFirst) Manager.ClosePanel<ScreenPanel>();
        var next = Manager.GotoPanel<QuestionPanel>();
        if (!closesFirst) Manager.ClosePanel<ScreenPanel>();
        Assert.True(Window.HoldsPicture && !next.IsLoaded);
        while (!next.IsLoaded) Frames();
        // It fades in behind the picture.
        Assert.True(Window.HoldsPicture);
        Frames(20);
        Assert.False(Window.HoldsPicture);
        // Nothing is to be waited for any more.
        Manager.ClosePanel<QuestionPanel>();
        Manager.GotoPanel<ScreenPanel>();
        Assert.False(Window.HoldsPicture);
    }

    [Fact]
    public void ASceneLoadedAheadIsNotLoadedAgain()
    {
        // Loads are shared by scene, not by panel type: both types lead to TwoPanels, so the calls
        // give the same object.
        var ahead = AsyncPanelLoader.instance.LoadSceneForPanel(typeof(ScreenPanel));
        Assert.Same(ahead, AsyncPanelLoader.instance.LoadSceneForPanel(typeof(OtherScreenPanel)));
        Manager.GotoPanel<ScreenPanel>();
        Frames(10);
        Assert.True(Manager.IsPanelOpen<ScreenPanel>());
        Assert.Single(Scenes.Loaded);
    }

    [Fact]
    public void ASceneThatFailsGivesTheScreenBack()
    {
        var panel = Manager.EnsurePanelAsync<QuestionPanel>();
        Assert.True(Manager.IsAnyUILocked);
        Frames(5);
        Assert.False(Manager.IsAnyUILocked);
        Assert.Contains("QuestionPanel cannot be loaded", panel.Exception!.Message);
        Assert.Contains(Logged, entry => entry is { Level: LogLevel.Error } && entry.Message.Contains("QuestionPanel cannot be loaded"));

        // A failure isn't remembered: once the file is there, the same panel loads.
        Write("scenes/QuestionPanel", "<QuestionPanel/>");
        Manager.GotoPanel<QuestionPanel>();
        Frames(6);
        Assert.True(Manager.IsPanelOpen<QuestionPanel>());
    }

    [Fact]
    public void ARestartGivesUpWhatIsLoadingWithoutAnError()
    {
        var hasGoneOn = false;
        // Show runs during the Frames call below and stops at its await with the lock held.
        Loop.Post(Show);
        Frames();
        Assert.True(Manager.IsAnyUILocked);
        AsyncPanelLoader.EnsureDestroyed();
        Frames(5);
        Assert.False(hasGoneOn || Manager.IsAnyUILocked);
        Assert.Empty(Logged);

        async void Show()
        {
            await Manager.EnsurePanelAsync<ScreenPanel>();
            hasGoneOn = true;
        }
    }

    [Fact]
    public void AFaultyOpeningStillFreesTheScreen()
    {
        Manager.EnsurePanel<ScreenPanel>(_ => throw new InvalidOperationException("no data"));
        Frames(6);
        Assert.False(Manager.IsAnyUILocked);
        Assert.Equal(LogLevel.Exception, Assert.Single(Logged).Level);
    }

    [Fact]
    public void TheIndexKnowsTheScenesOfAllPanels()
    {
        Assert.Equal("TwoPanels", NavigationIndex.GetPanelDef(typeof(OtherScreenPanel)).SceneName);
        // The lookup ignores case but needs the full name, with the enclosing type before the plus
        // sign; the bare class name finds nothing.
        Assert.Equal(typeof(ScreenPanel), NavigationIndex.GetPanelTypeNamed("tests.paneltest+SCREENPANEL"));
        Assert.Null(NavigationIndex.GetPanelTypeNamed("ScreenPanel"));
        // Two panels share this scene, yet it is listed once, in lower case.
        Assert.Single(NavigationIndex.GetBundlesToPreCache(), "twopanels");
        Assert.DoesNotContain("questionpanel", NavigationIndex.GetBundlesToPreCache());
    }

    [Fact]
    public void AStartUpSequenceWaitsForItsPanels()
    {
        var done = new List<string>();
        var sequence = new StartupActionSequence();
        sequence.AddPanel(typeof(ScreenPanel));
        // A step whose function gives null holds nothing up.
        sequence.AddPanel(() => null);
        sequence.Add(next =>
        {
            done.Add("between");
            next();
        });
        sequence.AddPanel(typeof(OtherScreenPanel));
        sequence.Add(_ => done.Add("end"));
        sequence.Play();
        Frames(6);
        Assert.Empty(done);
        // A panel step ends when its panel closes. This runs "between", whose call of next opens
        // OtherScreenPanel at once, as it came with the same scene; "end" waits for that one to
        // close.
        Manager.FindPanel<ScreenPanel>()!.Close();
        Assert.Equal(["between"], done);
        Assert.True(Manager.FindPanel<OtherScreenPanel>()!.isActive);
        Manager.FindPanel<OtherScreenPanel>()!.Close();
        Assert.Equal(["between", "end"], done);
    }
}
