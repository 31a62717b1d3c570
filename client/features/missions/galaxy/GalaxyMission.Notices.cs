using CorvaneEngine;

/// <summary>Tells the player when the crew member has done the work.</summary>
public sealed partial class GalaxyMission
{
    public string NotificationKey => $"QVM.SPECIALIST_EVENT.NOTIFICATION.{id}";

    public GameEvent? GameEvent => GameEvent.FindByInstanceId(eventInstanceId);

    /// <summary>A mission that would end after its event is never completed.</summary>
    public void ScheduleCompletionNotification()
    {
        CancelCompletionNotification();
        var remaining = completionTime - Clock.UtcNow;
        if (remaining <= TimeSpan.Zero || GameEvent is not { } e || remaining.TotalSeconds >= e.NextEnd.RawSecondsFromNow) return;
        NotificationDef.TryNotify("specialist_event_mission_completed", remaining, noteKey: NotificationKey);
    }

    public void CancelCompletionNotification() => Notification.instance.RemoveScheduledLocalNotification(NotificationKey);
}
