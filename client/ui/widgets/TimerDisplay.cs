namespace Game.Activities;

/// <summary>Counts down to a moment on a label, once a second, and does something when it has come.</summary>
public sealed class TimerDisplay : Component
{
    private Text? ValueTxt;
    private Timestamp _timer;
    private Action? _completeAction;
    private Action? _everySecondAction;
    private string? _fullString;
    private bool _clearOnComplete;

    /// <summary>Two units at most, where there is little room.</summary>
    public bool isShort { get; set; }

    /// <param name="fullString">The text, with "{0}" for the time left; when null, the time left alone is shown.</param>
    /// <param name="clearOnComplete">When false, the action for the end is repeated every second until the next call.</param>
    public void Set(Timestamp timer, Action? completeAction = null, Action? everySecondAction = null, string? fullString = null, bool clearOnComplete = false)
    {
        Clear();
        (_timer, _completeAction, _everySecondAction, _fullString, _clearOnComplete) =
            (timer, completeAction, everySecondAction, fullString, clearOnComplete);
        // An end that has come already is told with the next second, never in here: its action may set one that has come as well.
        if (timer.IsIncomplete || completeAction is not null) Seconds.Passed.Add(UpdateTimeRemaining);
        if (timer.IsIncomplete || !clearOnComplete) ShowTimeLeft();
    }

    public void Clear()
    {
        Seconds.Passed.Remove(UpdateTimeRemaining);
        _completeAction = _everySecondAction = null;
        _fullString = null;
        ValueTxt?.Value = "";
    }

    /// <summary>Shows a duration that stands still.</summary>
    public void SetPreviewDurationInSeconds(int seconds) => ValueTxt?.Value = Timestamp.FormatSecondsFromNow(seconds);

    public void UpdateTimeRemaining()
    {
        ShowTimeLeft();
        if (_timer.IsIncomplete) return;
        // The action may set the next countdown.
        var complete = _completeAction;
        if (_clearOnComplete) Clear();
        complete?.Invoke();
    }

    protected override void OnDestroyed() => Clear();

    private void ShowTimeLeft()
    {
        var left = isShort ? _timer.FormatSecondsFromNowShort() : _timer.FormatSecondsFromNow();
        ValueTxt?.Value = _fullString is null ? left : Text.Fill(_fullString, left);
        _everySecondAction?.Invoke();
    }
}
