using Game.Credits;

namespace Tests;

public sealed class CreditsTests : GameTest
{
    [Fact]
    public void EverybodyIsNamedOnce()
    {
        AsyncPanelLoader.EnsureExists();
        LoadContent();
        _ = QVMCreditsPanel.OpenAsync();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<QVMCreditsPanel>());
        var panel = UIMgr.Instance.FindPanel<QVMCreditsPanel>()!;
        Frames(3);
        var sections = panel.Object.GetAllInChildren<Section>();
        Assert.Contains(sections, section => section.Names.Value.Contains("Exo 2 Project Authors"));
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
        LoadConfig();
        LoadContent();
        SignInAsVeteran();
        AsyncPanelLoader.EnsureExists();
        new SceneObject("game").Add<GameInit>();
        UIMgr.Instance.GotoPanel<HUD>();
        _ = QVMCreditsPanel.OpenAsync();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<QVMCreditsPanel>() && UIMgr.Instance.IsPanelOpen<HUD>());
        var (home, credits) = (UIMgr.Instance.FindPanel<HUD>()!, UIMgr.Instance.FindPanel<QVMCreditsPanel>()!);
        Frames(30);
        credits.Object.GetInChildren<ScrollView>()!.VerticalPosition = 0;
        Frames(2);
        var player = new Player();
        player.Click(credits.Object.GetAllInChildren<Button>().Single(button => button.Name == "_temporarySecretButton"));
        Assert.False(home.Object.IsActive);
        RunUntil(() => SceneTree.FindFirst<Space.SpaceScene>() is not null);
        var first = SceneTree.FindFirst<Space.SpaceScene>();
        RunUntil(() => SceneTree.FindFirst<Space.SpaceScene>() is { } next && next != first);

        player.Click(Vector2.Zero);
        Assert.True(home.Object.IsActive);
        Frames(60 * 30);
        var last = SceneTree.FindFirst<Space.SpaceScene>();
        Frames(60 * 30);
        Assert.Same(last, SceneTree.FindFirst<Space.SpaceScene>());
        Assert.Null(SceneTree.FindFirst<Excursion.WarpTunnel>());
    }
}
