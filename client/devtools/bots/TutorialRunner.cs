using System.Collections;

/// <summary>
/// Plays a new captain's first steps while nobody touches the mouse: twice a second it looks which screen is open, and presses what
/// the tutorial waits for there. It never gives up, and it wins no battle.
/// </summary>
public sealed partial class TutorialRunner : SceneSingleton<TutorialRunner, CreateOnRequest>
{
    // Pressing these would lead away from what the tutorial speaks of.
    private static readonly string[] _excludedNames = ["planet", "overlay", "ship_battle_status_icon"];

    // It goes on with the next player, whose first steps it is to play.
    private static bool _enabled;

    private double _pollEnd, _mapDelayEnd, _middleDelayEnd, _longDelayEnd;
    private bool bPendingButtonPush;

    /// <summary>Seconds from one look at the screen to the next.</summary>
    public float pollDelay { get; set; } = 0.5f;

    /// <summary>Seconds in which one sees what is about to be pressed.</summary>
    public float prePushDelay { get; set; } = 2;

    /// <summary>Seconds from one press on the star map to the next.</summary>
    public float pushDelay { get; set; } = 1;

    /// <summary>Seconds in which a quest may begin.</summary>
    public float pushMiddleDelay { get; set; } = 4;

    /// <summary>Seconds for rewards and challenges to play.</summary>
    public float pushLongDelay { get; set; } = 10;

    private bool bWaitingForPoll => Clock.Time < _pollEnd;
    private bool bRunningMapDelay => Clock.Time < _mapDelayEnd;
    private bool bRunningMiddleDelay => Clock.Time < _middleDelayEnd;
    private bool bRunningLongDelay => Clock.Time < _longDelayEnd;

    public static void Enable(bool enabled) => _enabled = enabled;

    protected override void OnFrame()
    {
        if (_enabled && !bWaitingForPoll) EvaluateState();
    }

    private void EvaluateState()
    {
        _pollEnd = Clock.Time + pollDelay;
        if (!PerformButtonOperations()) PerformMapOperations();
    }

    /// <summary>Presses the button after a moment, if it still can be pressed then. One at a time.</summary>
    private void PushButton(Button? button)
    {
        if (button is not null && !bPendingButtonPush) StartRoutine(PushButtonDelay(button));
    }

    private IEnumerator PushButtonDelay(Button button)
    {
        bPendingButtonPush = true;
        yield return Wait.Seconds(prePushDelay);
        bPendingButtonPush = false;
        if (!IsButtonPressable(button)) yield break;
        Log.Info($"Pushing button {button.Name}");
        button.OnClick.Raise();
    }

    private static bool IsButtonPressable(Button? button) => button.Live() is { IsRunning: true, IsInteractable: true } live
        && CheckVisible(live.Object) && !Array.Exists(_excludedNames, name => live.Name.Contains(name, StringComparison.Ordinal));

    /// <summary>Whether all groups around the element are seen and take the pointer. A panel that another one covers doesn't.</summary>
    private static bool CheckVisible(SceneObject element)
    {
        for (var at = element; at is not null; at = at.Parent)
            if (at.Get<CanvasGroup>() is { Alpha: 0 } or { BlocksPointer: false } or { Interactable: false }) return false;
        return true;
    }
}
