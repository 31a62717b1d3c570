/// <remarks>
/// Whoever cancels, goes back or gives up comes home in the middle of a step, which then waits for something elsewhere. He is led
/// back, once each time. When nobody leads him, whoever has waited longest to show him something has a word.
/// </remarks>
public sealed partial class TutorialManager
{
    // The next words may still be on their way.
    private const double Patience = 1.5, LongestFrame = 0.1;

    private double _silence, _absence;
    private bool _isLedBack, _hasSpoken;

    /// <summary>
    /// Whether somebody pointed at a door on the home screen, and the menu behind it has been folded before the player came further: he
    /// pressed beside it, or was elsewhere meanwhile.
    /// </summary>
    private bool HasLostTheWay => _hasSpoken && runningCommand is { Invites: true } && !TutorialOverlay.IsSeen;

    protected override void OnFrame()
    {
        if (TutorialOverlay.IsSeen) _hasSpoken = true;
        LetGo();
        if (!started || !TutorialStateMachineManager.Instance.HasMoreToTeach) return;
        if (!IsAtHome)
        {
            (_silence, _isLedBack) = (0, false);
            return;
        }
        if (_isLedBack && (!HasLostTheWay || IsVisit(runningCommand!.Tutorial))) return;
        var isSilent = !UIMgr.Instance.IsAnyUILocked && !TutorialOverlay.IsSeen && runningCommand is not { IsUnderWay: true };
        _silence = isSilent ? _silence + Math.Min(Clock.UnscaledDelta, LongestFrame) : 0;
        if (_silence < Patience) return;
        (_isLedBack, _hasSpoken, _silence) = (true, false, 0);
        if (TutorialStateMachineManager.Instance.NextAtHome is not { } tutorial) return;
        Drop(tutorial.Symbol);
        tutorial.RestoreState();
    }

    /// <summary>Forgets all that a tutorial still wants to do or waits for.</summary>
    public void Drop(string tutorial)
    {
        var others = queue.Where(command => command.Tutorial != tutorial).ToArray();
        queue.Clear();
        foreach (var command in others) queue.Enqueue(command);
        if (runningCommand is not { } running || running.Tutorial != tutorial) return;
        // The same command may be about to speak again, and waits until nothing lies over the screen.
        TutorialOverlay.Close(running);
        Forget();
        // What comes next begins at once.
        executeOnEnqueue = started;
    }

    private static bool IsVisit(string tutorial) => MachineOf(tutorial) is { IsVisit: true };

    private static TutorialStateMachine? MachineOf(string tutorial) => TutorialStateMachineManager.Instance.StateMachines.OfType<TutorialStateMachine>().FirstOrDefault(machine => machine.Symbol == tutorial);

    /// <summary>What was about to be said on another screen is said on the next visit there, and an invitation that nobody has declined at home, later.</summary>
    private void MakeWayFor(string tutorial)
    {
        if (runningCommand is { Invites: true } invitation && invitation.Tutorial != tutorial) LessonTimes.Repeat(invitation.Tutorial);
        foreach (var visit in queue.Append(runningCommand).Select(command => command?.Tutorial ?? "").Distinct().ToArray())
            if (visit != tutorial && IsVisit(visit)) Drop(visit);
    }

    /// <summary>Whoever leaves a screen in the middle of his first visit isn't followed. Whoever was on the way there is shown the way again.</summary>
    private void LetGo()
    {
        if (!started || runningCommand is not { } command) return;
        var isAlone = !UIMgr.Instance.IsAnyUILocked && !TutorialOverlay.IsSeen && IsAtHome && !command.IsUnderWay && IsVisit(command.Tutorial);
        _absence = isAlone ? _absence + Math.Min(Clock.UnscaledDelta, LongestFrame) : 0;
        if (_absence < Patience) return;
        if (!HasLostTheWay)
        {
            Leave(command.Tutorial);
            return;
        }
        _hasSpoken = false;
        Drop(command.Tutorial);
        MachineOf(command.Tutorial)!.RestoreState();
    }

    /// <summary>How the player sends away whoever speaks; null for the guide through his first hour.</summary>
    public Action? LeaveFor(string tutorial) => MachineOf(tutorial) is null or { IsNPE: true } ? null : () => Leave(tutorial);

    /// <summary>Says no more of a tutorial, and goes on with the others. It begins again at the next start, or when the player goes there by himself.</summary>
    public void Leave(string tutorial)
    {
        Drop(tutorial);
        if (MachineOf(tutorial) is { IsVisit: false } guide)
        {
            TutorialStateMachineManager.Instance.RemoveActiveStateMachine(guide);
            TutorialShop.PutBack();
        }
        if (runningCommand is null && started) ExecuteNextCommand();
    }

    /// <summary>The home screen is there, nothing else lies over it, and the ship isn't on its way to something.</summary>
    internal static bool IsAtHome => UIMgr.Instance.FindPanel<HUD>() is { isEntered: true, inTransit: false, HasPendingQuest: false }
        && UIMgr.Instance.FindPanel<AutoSignInPanel>() is null
        && !UIMgr.Instance.AllPanels.Any(static panel => panel is { isEntered: true, Layer: > UIMgr.LayerNames.Hud } and not (TutorialMaskPanel or TutorialTooltipPanel or NotificationPopupPanel));
}
