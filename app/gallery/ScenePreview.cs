using Engine;

namespace App;

/// <summary>Shows a scene file on top of everything, until the player has seen enough.</summary>
public sealed class ScenePreview : UIPanel
{
    private readonly SceneObject stage = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    public void Show(string scene)
    {
        Empty();
        Open();
        if (Scenes.Add(scene, stage) is not { } shown) return;
        foreach (var root in shown.Roots) root.Get<UIPanel>()?.Open();
    }

    protected override void OnExit() => Empty();

    private void Empty()
    {
        foreach (var child in stage.Children.ToArray()) child.DestroyNow();
    }
}
