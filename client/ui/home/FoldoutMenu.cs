using System.Collections;

/// <summary>A column of buttons that unfolds above a door of the home screen, and folds back, one button after the other.</summary>
public sealed class FoldoutMenu : Component
{
    private const float BTN_WAIT_TIME = 0.03f;
    private const double FadeTime = 0.12;

    private readonly HomeSlot buttons = null!;
    private Routine? _steps;

    public bool IsOpen { get; private set; }

    public static FoldoutMenu Create(HomeArea area, SceneObject door)
    {
        var menu = Templates.Create<FoldoutMenu>("HomeFoldout", door);
        menu.buttons.Area = area;
        return menu;
    }

    /// <summary>Folds all menus that are open, and says whether there was one.</summary>
    public static bool FoldAll(SceneObject home)
    {
        var open = home.GetAllInChildren<FoldoutMenu>().FindAll(menu => menu.IsOpen);
        open.ForEach(menu => menu.AnimateMenu(false));
        return open.Count > 0;
    }

    /// <summary>Only one is open at a time: they would lie over one another.</summary>
    public void Toggle()
    {
        var opens = !IsOpen;
        if (Object.GetInParents<HUD>() is { } home) FoldAll(home.Object);
        AnimateMenu(opens);
    }

    public void AnimateMenu(bool open)
    {
        if (open == IsOpen) return;
        IsOpen = open;
        Object.SetActive(true);
        _steps?.Stop();
        _steps = StartRoutine(open ? Unfold() : Fold());
        HUD.MenusChanged.Raise();
    }

    /// <summary>At once.</summary>
    public void Hide()
    {
        if (!Object.ActiveSelf) return;
        _steps?.Stop();
        IsOpen = false;
        Object.SetActive(false);
        HUD.MenusChanged.Raise();
    }

    /// <summary>The button nearest to the door comes first.</summary>
    private IEnumerator Unfold()
    {
        var entries = Entries();
        foreach (var entry in entries) entry.SetVisible(false);
        for (var i = entries.Length - 1; i >= 0; i--)
        {
            yield return Wait.RealSeconds(BTN_WAIT_TIME);
            entries[i].SetUsable(true);
            entries[i].TweenAlpha(1, FadeTime).Unscaled();
        }
    }

    private IEnumerator Fold()
    {
        foreach (var entry in Entries())
        {
            yield return Wait.RealSeconds(BTN_WAIT_TIME);
            Tweens.Kill(entry);
            entry.SetVisible(false);
        }
        Object.SetActive(false);
    }

    private CanvasGroup[] Entries() => [.. buttons.Object.Children.Where(entry => entry.ActiveSelf).Select(entry => entry.GetOrAdd<CanvasGroup>())];
}
