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
}
