/*
 * Opens the credits and checks that they are built once and cleaned up, then follows the tour that
 * starts from a hidden button. Opening is not awaited; RunUntil runs frames until the panels have
 * arrived.
 */
using Game.Credits;
using KelmSpace;

namespace Tests;

public sealed class CreditsTests : SpaceTest
{
    [Fact]
    public void EverybodyIsNamedOnce()
    {
        LoadPanels();
        _ = QVMCreditsPanel.OpenAsync();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<QVMCreditsPanel>());
        var panel = UIMgr.Instance.FindPanel<QVMCreditsPanel>()!;
        var sections = panel.Object.GetAllInChildren<Section>();
        Assert.NotEmpty(sections);
        RunUntil(() => Sees("The Exo 2 Project Authors"));
        // Opening the same panel again must not add its sections a second time.
        panel.Close();
        _ = QVMCreditsPanel.OpenAsync();
        RunUntil(() => panel.isEntered);
        Frames(3);
        Assert.Equal(sections.Count, panel.Object.GetAllInChildren<Section>().Count);
        Frames(3);
        Assert.False(AssetBundleManager.instance.IsAssetBundleLoaded("credits"));
    }

    /// <summary>The tour hides the home screen, leads from place to place, and ends with a press.</summary>
    [Fact]
    public void TheHiddenButtonStartsATour()
    {
        ArriveAtHome();
        UIMgr.Instance.GotoPanel<HUD>();
        _ = QVMCreditsPanel.OpenAsync();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<QVMCreditsPanel>() && UIMgr.Instance.IsPanelOpen<HUD>());
        var (home, credits) = (UIMgr.Instance.FindPanel<HUD>()!, UIMgr.Instance.FindPanel<QVMCreditsPanel>()!);
        Frames(30);
        // Scrolls to the end, where the hidden button can be clicked.
        credits.Object.GetInChildren<ScrollView>()!.VerticalPosition = 0;
        Frames(2);
        var player = new Player();
        player.Click(credits.Object.GetAllInChildren<Button>().Single(button => button.Name == "_temporarySecretButton"));
        Assert.False(home.Object.IsActive);
        var first = SpaceWorld.instance;
        RunUntil(() => SpaceWorld.exists && SpaceWorld.instance != first);

        // One press anywhere ends the tour and brings the home screen back at once.
        player.Click(Vector2.Zero);
        Assert.True(home.Object.IsActive);
        // Half a minute lets a journey already begun come to its end. Another half minute in the
        // same world shows that no further one follows.
        Frames(60 * 30);
        var last = SpaceWorld.instance;
        Frames(60 * 30);
        Assert.Same(last, SpaceWorld.instance);
        Assert.Null(SceneTree.FindFirst<WarpTunnel>());
    }
}
