/*
 * Checks the bars that frame a film: how they grow, what they do to music and game speed, and that
 * loading texts stay clear of them. The panel is opened through UIMgr, and frames are stepped
 * until its movements are over.
 */
namespace Tests;

public sealed class CinematicBarsTests : GameTest
{
    [Fact]
    public void BarsComeAndTheMusicMakesRoomForWhatIsSaid()
    {
        AsyncPanelLoader.EnsureExists();
        UIMgr.Instance.GotoPanel<CinematicBarsPanel>();
        RunUntil(UIMgr.Instance.IsPanelOpen<CinematicBarsPanel>);
        var panel = UIMgr.Instance.FindPanel<CinematicBarsPanel>()!;
        var bar = panel.Object.Find("topBar")!.Rect;
        Assert.Equal(0, bar.Height);
        Frames(90);
        // Each bar grows to a tenth of the panel's height, for example 108 at a height of 1080.
        Assert.Equal(panel.Rect.Height / 10, bar.Height, 1);
        Assert.Equal(-10, Mixer.Main.GetLevel("music"), 3);
        Press("1x");
        Assert.Equal(5, Clock.Scale);

        panel.Close();
        // The speed falls back at once on closing, while the music needs frames to rise again.
        Assert.Equal(1, Clock.Scale);
        Frames(60);
        Assert.Equal(0, Mixer.Main.GetLevel("music"), 3);
        Assert.False(panel.Get<Canvas>()!.Enabled);
    }

    /// <summary>What is said while a place loads can be read: it doesn't lie on the film's edge.</summary>
    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1024, 768)]
    [InlineData(2560, 1080)]
    public void TheWordsOfAFlightStandAboveTheFilmsEdge(int width, int height)
    {
        Window.Resize(width, height);
        AsyncPanelLoader.EnsureExists();
        var words = Templates.Create("LoadingBar", UIMgr.Root);
        LoadingBarPanel.StartTask("place", "loadParked", true, true);
        UIMgr.Instance.GotoPanel<CinematicBarsPanel>();
        RunUntil(UIMgr.Instance.IsPanelOpen<CinematicBarsPanel>);
        Frames(90);
        var film = UIMgr.Instance.FindPanel<CinematicBarsPanel>()!.Object.Find("bottomBar")!.Rect.WorldRect.Max.Y;
        // Compares each text's lower edge with the upper edge of the bar.
        Assert.All(words.GetAllInChildren<Text>(), text => Assert.True(text.Rect.WorldRect.Min.Y > film, text.Name));
        LoadingBarPanel.EndAllTasks();
        // The window is shared, so its size is put back for the tests that follow.
        Window.Resize(1920, 1080);
    }
}
