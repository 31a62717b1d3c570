using System.Collections;
using CorvaneEngine;

/// <summary>
/// What all captains have reached in the present phase of an event, for one goal or one for each faction. While it is seen, it asks the
/// server for news now and then, and tells when a goal has been reached.
/// </summary>
public sealed partial class EventGoalProgressPoller : Component
{
    // Bounds that the server leaves at 0 would have it ask without pause.
    private const float LeastDelay = 5;

    private readonly List<GoalUI> goals = [];

    private GameEvent? _gameEvent;
    private IReadOnlyList<GameEvent.PhaseGoal> _bound = [];
    private Routine? _currentUpdate;
    private bool _isAsking;

    /// <summary>The player sees the phase that runs.</summary>
    public bool Valid => _gameEvent is { CurrentPhase: { } phase } running && phase.index == running.opened_phase;

    public bool PollingEnabled
    {
        get;
        set
        {
            if (value != field) StopPolling();
            field = value;
            if (value && _currentUpdate is null) UpdateGoalProgress(initialize: false);
        }
    }

    public void Set(GameEvent? shown) => Set(shown, shown?.CurrentPhaseGoals);

    /// <param name="shownGoals">In the order in which they are shown.</param>
    public void Set(GameEvent? shown, IReadOnlyList<GameEvent.PhaseGoal>? shownGoals)
    {
        // Each answer has screens show their event again, which is no reason to ask once more.
        if (shown == _gameEvent && shownGoals is not null && _bound.SequenceEqual(shownGoals))
        {
            ShowOwnPoints();
            return;
        }
        _gameEvent = shown;
        StopPolling();
        _bound = [];
        if (shownGoals is not null && Valid)
        {
            _bound = [.. shownGoals];
            foreach (var (i, widget) in goals.Index())
            {
                var goal = shownGoals.ElementAtOrDefault(i);
                widget.SetVisible(goal is not null);
                if (goal is not null) widget.Set(shown!, goal, Object.GetInParents<UIPanel>());
            }
        }
        UpdateGoalProgress(initialize: true);
    }

    protected override void OnEnabled()
    {
        if (PollingEnabled && _currentUpdate is null) UpdateGoalProgress(initialize: false);
    }

    protected override void OnDisabled() => StopPolling();

    /// <param name="isNews">Whether the server has just told how far all are. That is counted until it tells more, and whatever the player finds here is seen at once.</param>
    private void UpdateGoalProgress(bool initialize, bool isNews = false)
    {
        if (!Valid) return;
        var environment = PlayerEnvironment.Get();
        var (least, most) = (Math.Max(LeastDelay, environment.event_refresh_min_seconds), environment.event_refresh_max_seconds);
        var delay = initialize ? 0 : least + Math.Max(0, most - least) * Random.Shared.NextSingle();
        foreach (var widget in goals) widget.UpdateProgress(initialize, isNews ? delay : 0);
        if (PollingEnabled && _currentUpdate is null && Object.IsActive) _currentUpdate = StartRoutine(Poll(delay));
    }

    /// <summary>What the player has just added is seen at once, and not with the next news.</summary>
    private void ShowOwnPoints()
    {
        if (_isAsking || !Valid) return;
        foreach (var widget in goals.Where(widget => widget.HasNews)) widget.UpdateProgress(initialize: false, delay: 0);
    }

    private IEnumerator Poll(float delay)
    {
        yield return Wait.Seconds(delay);
        _isAsking = true;
        var reply = EventMessages.RefreshCurrentPhase(_gameEvent!.instance_id).SendAsync(lockUI: false);
        while (!reply.IsCompleted) yield return null;
        _isAsking = false;
        _currentUpdate = null;
        UpdateGoalProgress(initialize: false, isNews: true);
    }

    private void StopPolling()
    {
        _currentUpdate?.Stop();
        _currentUpdate = null;
        _isAsking = false;
    }
}
