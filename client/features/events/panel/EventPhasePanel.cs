/// <summary>
/// What the screens have in common on which a phase of an event is played: its head, the points, the choice between factions, and that they
/// close with the phase.
/// </summary>
public abstract class EventPhasePanel : UIPanel
{
    protected readonly EventsPanelHeader header = null!;
    private readonly EventThresholdRewardsProgress thresholdRewards = null!;
    private readonly SceneObject thresholdRewardsContainer = null!;
    private readonly SceneObject phaseProgressGroup = null!;
    private readonly EventGoalProgressPoller singleGoalProgress = null!;
    private readonly EventGoalProgressPoller multiGoalProgress = null!;
    private readonly SceneObject factionGroup = null!;
    private readonly List<EventFactionItem> factionItems = [];

    protected GameEvent? _gameEvent;
    private bool _isTellingOfTheEnd;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    protected static bool IsOver(GameEvent? shown, int phase) =>
        shown?.CurrentPhase is not { } current || current.index != phase || current.end_time.SecondsFromNow <= 0;

    protected override void OnCreated()
    {
        base.OnCreated();
        header.Closed.Add(Return);
        foreach (var item in factionItems) item.Chosen.Add(ChooseFaction);
    }

    protected override void OnExit()
    {
        header.Cleanup();
        thresholdRewards.Set(null, null);
        foreach (var poller in (ReadOnlySpan<EventGoalProgressPoller>)[singleGoalProgress, multiGoalProgress])
        {
            poller.PollingEnabled = false;
            poller.Set(null);
        }
        _isTellingOfTheEnd = false;
    }

    protected virtual void ChooseFaction(GameEvent.PhaseGoal goal) { }

    protected void SetEvent(GameEvent shown)
    {
        _gameEvent = shown;
        header.Set(shown);
        thresholdRewards.Set(this, shown);
    }

    /// <summary>Tells the player that a phase is over, if it is, and closes.</summary>
    protected bool EndsWith(int phase)
    {
        if (!IsOver(_gameEvent, phase)) return false;
        if (_isTellingOfTheEnd) return true;
        _isTellingOfTheEnd = true;
        GameEvent.ShowPhaseComplete(_gameEvent, Close);
        return true;
    }

    /// <summary>Shows the factions, or makes room for what one of them wants.</summary>
    protected void ShowFactions(bool areShown)
    {
        var goals = _gameEvent?.CurrentPhaseGoals ?? [];
        factionGroup.SetActive(areShown);
        thresholdRewardsContainer.SetActive(!areShown);
        foreach (var (i, item) in factionItems.Index())
        {
            // With the place in the row that it shares with its goal.
            item.Object.Parent!.SetActive(i < goals.Count);
            if (areShown && i < goals.Count) item.Set(goals[i]);
        }
    }

    /// <summary>Shows what all captains have reached: beside the errands for one goal, and below the factions for several.</summary>
    protected void UpdateProgress()
    {
        var isShared = _gameEvent?.CurrentPhaseGoals is { Count: > 1 };
        phaseProgressGroup.SetActive(!isShared);
        Poll(singleGoalProgress, !isShared);
        Poll(multiGoalProgress, isShared);
    }

    private void Poll(EventGoalProgressPoller poller, bool isUsed)
    {
        if (isUsed) poller.Set(_gameEvent);
        poller.PollingEnabled = isUsed;
    }
}
