using Engine;
using KelmSpace;

namespace App;

/// <summary>Shows every building block of the game on a few pages, each a scene file of its own. Panels open over it as over the home screen.</summary>
public sealed class Gallery : UIPanel
{
    private readonly SceneObject stage = null!;
    private readonly ToggleGroup pages = null!;

    private readonly Dictionary<string, SceneObject> _pages = [];

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Hud;

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var panel in new[] { typeof(GalleryMarket), typeof(ScenePreview) })
            NavigationIndex.AddUIPanelDef(Batch.UIMainGUI, panel, "Panels/" + panel.Name, CacheBundle.AsNeeded);
    }

    /// <summary>A page is made when it is first opened, and stays as the player left it.</summary>
    private void ShowPage(bool isOn)
    {
        if (!isOn || pages.Current?.Object.Tag is not { } name) return;
        foreach (var page in _pages.Values) page.SetActive(page.Name == name);
        if (!_pages.ContainsKey(name) && Scenes.Add(name, stage)?.Roots is [var made, ..]) _pages[name] = made;
        if (_pages.TryGetValue(name, out var shown)) Entrance.Play(shown);
    }

    private void OpenHome() => CompleteHome.Open(this).Forget();
}
