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
        Assert.Equal(panel.Rect.Height / 10, bar.Height, 1);
        Assert.Equal(-10, Mixer.Main.GetLevel("music"), 3);
        Press("1x");
        Assert.Equal(5, Clock.Scale);

        panel.Close();
        Assert.Equal(1, Clock.Scale);
        Frames(60);
        Assert.Equal(0, Mixer.Main.GetLevel("music"), 3);
        Assert.False(panel.Get<Canvas>()!.Enabled);
    }
}
