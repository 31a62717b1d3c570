/// <summary>A screen about the skirmish of an event. When its phase is over, the screen goes and says so.</summary>
public abstract class SkirmishPanel : UIPanel
{
    private int _currentPhaseIndex;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    protected GameEvent? Event { get; set; }

    protected GameEvent.SkirmishEventContent? Skirmish => Event?.SkirmishContent;

    /// <summary>Whether the event is still in the phase in which the screen was opened.</summary>
    protected bool IsInItsPhase => Event is { IsPhaseOpen: true } running && (running.CurrentPhase?.index ?? -1) == _currentPhaseIndex;

    public override Action Resumer()
    {
        var running = Event;
        return () =>
        {
            Event = running;
            Open();
        };
    }

    protected override void OnEnter()
    {
        _currentPhaseIndex = Event?.CurrentPhase?.index ?? -1;
        Follow(OnEventsChanged, Character.Get.EventsChanged);
    }

    /// <summary>Shows what has changed in the event.</summary>
    protected virtual void Refresh() { }

    protected void ForceClose()
    {
        var over = Event;
        UIMgr.Instance.ReturnToHUD();
        GameEvent.ShowPhaseComplete(over);
    }

    private void OnEventsChanged()
    {
        Event = Event?.GetRefreshedSelf();
        if (IsInItsPhase) Refresh();
        else GoWhenAnswered(ForceClose);
    }
}
