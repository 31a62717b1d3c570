/// <summary>The part of the home screen that stays when the star map opens: where the ship is, and the way on.</summary>
public sealed class HUDHideable : UIPanel
{
    private const double FadeTime = 0.15;

    private readonly CanvasGroup content = null!;
    private readonly CanvasGroup dim = null!;
    private readonly CanvasGroup edges = null!;
    private readonly SceneObject[] entering = [];

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.HudHideable;

    /// <summary>Shows it, or hides it while a dialog hides the rest of the home screen.</summary>
    public static void Appear(bool isSeen)
    {
        if (UIMgr.Instance.FindPanel<HUDHideable>() is not { } panel) return;
        panel.content.SetUsable(isSeen);
        panel.content.TweenAlpha(isSeen ? 1 : 0, FadeTime).Unscaled();
    }

    protected override void OnStarted() => Open();

    protected override void OnEnter()
    {
        Entrance.Play(entering);
        Follow(Dim, HUD.MenusChanged);
        Follow(ShowEdges, HUD.ModeChanged);
    }

    /// <summary>While a menu is open the view steps back, and a press on it folds the menu.</summary>
    private void Dim()
    {
        var isOpen = UIMgr.Instance.FindPanel<HUD>()?.Object.GetAllInChildren<FoldoutMenu>().Exists(menu => menu.IsOpen) == true;
        dim.SetUsable(isOpen);
        dim.TweenAlpha(isOpen ? 1 : 0, FadeTime).Unscaled();
    }

    // The star map has a ground of its own. A press on them is meant for the world.
    private void ShowEdges() => edges.Alpha = HUD.IsMapMode ? 0 : 1;

    private void FoldMenus()
    {
        if (UIMgr.Instance.FindPanel<HUD>() is { } home) FoldoutMenu.FoldAll(home.Object);
    }
}
