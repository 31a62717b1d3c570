using Engine;
using KelmSpace;

namespace App;

/// <summary>Does in the player's place what the command line asks for: opens a panel, and presses one thing after the other.</summary>
internal sealed class Autopilot
{
    // In seconds of the game.
    private const double Patience = 20;
    private const double Quiet = 0.1;

    private readonly IEnumerator<object?> _way;
    private readonly Hand _hand = new(Input.Source!);
    private readonly Activity _activity = new();
    private bool _isQuiet;

    /// <param name="panel">What to open from the home screen.</param>
    /// <param name="presses">Captions or names, as <see cref="Pressable"/> knows them.</param>
    public Autopilot(bool startsAtHome, Type? panel, IReadOnlyList<string> presses)
    {
        Input.Source = _hand;
        _way = Fly(startsAtHome, panel, presses).GetEnumerator();
    }

    public bool HasArrived { get; private set; }

    public bool HasFailed { get; private set; }

    /// <summary>The class of a panel, by its short name or its full one; null, with a word about it, when there is none.</summary>
    public static Type? FindPanel(string name)
    {
        var panels = NavigationIndex.GetAllPanels().Select(panel => panel.subclass).ToList();
        if (panels.Find(panel => Matches(panel.Name) || Matches(panel.FullName!)) is { } found) return found;
        Console.Error.WriteLine($"There is no panel '{name}'. Near it are: {Names.Like(name, panels.Select(panel => panel.Name))}");
        return null;

        bool Matches(string other) => name.Equals(other, StringComparison.OrdinalIgnoreCase);
    }

    private bool IsHome => _isQuiet && UIMgr.Instance.FindPanel<HUD>() is { isEntered: true } home && (UIMgr.Instance.IsPanelHighestShown(home) || IsTaught);

    /// <summary>A tutorial speaks to a new captain.</summary>
    private static bool IsTaught => UIMgr.Instance.IsPanelOpen<TutorialTooltipPanel>() || UIMgr.Instance.IsPanelOpen<TutorialMaskPanel>();

    public void Frame()
    {
        if (HasArrived || HasFailed) return;
        _isQuiet = _activity.Pause > Quiet;
        HasArrived = !_way.MoveNext();
    }

    private IEnumerable<object?> Fly(bool startsAtHome, Type? panel, IReadOnlyList<string> presses)
    {
        while (startsAtHome && !IsHome)
        {
            // The news of the day lie over the home screen.
            if (_isQuiet && UIMgr.Instance.IsPanelOpen<HUD>()) UIMgr.Instance.ReturnToHUD();
            yield return null;
        }
        if (panel is not null)
        {
            Open(panel, Fail);
            var end = Clock.Time + Patience;
            while (UIMgr.Instance.FindPanel(panel) is not { isEntered: true })
            {
                if (Clock.Time > end) Fail($"{panel.Name} did not open");
                yield return null;
            }
        }
        foreach (var name in presses)
        {
            SceneObject? target;
            var end = Clock.Time + Patience;
            while ((target = _isQuiet ? Pressable.Find(name) : null) is null)
            {
                if (Clock.Time > end) Fail($"\"{name}\" cannot be pressed, only {Pressable.List()}");
                else if (_isQuiet) Pressable.ScrollTo(name);
                yield return null;
            }
            _hand.Click(target);
            while (_hand.IsBusy) yield return null;
            // What the press began is seen from the next frame on.
            yield return null;
        }
    }

    /// <summary>Opens a panel with a sample of what it is about.</summary>
    public static void Open(Type panel, Action<string> onFailure) => UIMgr.Instance.EnsurePanel(panel, found =>
    {
        try { found.OpenSample(); }
        catch (Exception e) { onFailure($"{panel.Name} cannot be opened: {e}"); }
    }).Catch(e => onFailure(e.Message));

    private void Fail(string reason)
    {
        if (HasFailed) return;
        HasFailed = true;
        Console.Error.WriteLine(reason);
        Loop.Quit();
    }
}
