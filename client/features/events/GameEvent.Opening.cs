/// <summary>Where an event leads.</summary>
public sealed partial class GameEvent
{
    /// <summary>Shows the event: its story before it begins, and then what there is to do. The server hears of the first time, and brings what the present phase is about.</summary>
    public async void OpenUI()
    {
        if (this is { IsRunning: false, HasEnded: false })
        {
            EventsIntroPanel.Open(this);
            return;
        }
        var isOther = CurrentPhase is { } phase && phase.index != opened_phase && opened_phase < phases.Count;
        var request = status == Status.Unstarted ? EventMessages.Open(id) : isOther ? EventMessages.Refresh(instance_id) : null;
        if (request is not null && ErrorPanel.TryHandleError(await request.SendAsync(lockUI: true))) return;
        EventsPanel.Open(this);
    }
}
