using Engine;

namespace App;

/// <summary>Opens any scene file by its name, and the panels in it. Interface elements that come without a canvas are put on one.</summary>
internal static class SceneViewer
{
    /// <summary>Opens a scene. False, with the reason in the log, when there is none of that name or nothing of it can be made.</summary>
    public static bool Open(string name)
    {
        AsyncPanelLoader.EnsureExists();
        AndroidBackButton.EnsureExists();
        if (Scenes.Load(name) is not { Roots.Count: > 0 } scene) return false;
        foreach (var root in scene.Roots) root.Get<UIPanel>()?.Open();
        var loose = scene.Roots.Where(r => r.Transform is RectTransform && r.Get<Canvas>() is null).ToList();
        if (loose.Count == 0) return true;
        var canvas = new SceneObject("Screen", isRect: true);
        canvas.Add<Canvas>();
        var sky = new SceneObject("Sky", canvas).Add<Starfield>();
        sky.Rect.Fill();
        sky.Color = Theme.Color("space");
        foreach (var root in loose) root.SetParent(canvas);
        return true;
    }
}
