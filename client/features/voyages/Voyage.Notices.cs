using CorvaneEngine;

namespace ServerState.Voyage;

/// <summary>Tells the player when a voyage needs a decision.</summary>
public sealed partial class Voyage
{
    public string NotificationKey => $"QVM.VOYAGE.NOTIFICATION.{id}";

    // Not that of the notice, whose place it would take.
    private string RefreshKey => $"{NotificationKey}.REFRESH";

    public static void CancelNotificationsFor(Voyage? voyage)
    {
        if (voyage is null) return;
        Notification.instance.RemoveScheduledLocalNotification(voyage.NotificationKey);
        Notification.instance.CancelInGameNotification(voyage.NotificationKey);
        Notification.instance.CancelInGameNotification(voyage.RefreshKey);
    }

    /// <summary>Has the player told when the voyage needs him next. If it does so already, that is told now.</summary>
    public void PlanNotices()
    {
        CancelNotificationsFor(this);
        if (_timeTillNextInteraction > 0) TryScheduleNotificationForNextInteraction();
        else if (_nextInteraction.Length > 0) Notify(TimeSpan.FromSeconds(1));
    }

    /// <summary>An event that ends earlier ends the voyage with it.</summary>
    public void TryScheduleNotificationForNextInteraction()
    {
        if (_timeTillNextInteraction <= 0) return;
        if (IsVoyageEvent() && GameEvent.FindByInstanceId(eventInstanceId) is { } e && _timeTillNextInteraction >= e.NextEnd.SecondsFromNow) return;
        var delay = TimeSpan.FromSeconds(_timeTillNextInteraction);
        Notify(delay);
        Notification.instance.ScheduleInGameNotification(RefreshKey, "", delay, (_, _) => Voyages.VoyageService.Instance.RefreshState(id).Forget());
    }

    private void Notify(TimeSpan delay) => NotificationDef.TryNotify($"voyage_{_nextInteraction}", delay, noteKey: NotificationKey,
        formatter: new Notification.MessageFormatterOneParam(!string.IsNullOrEmpty(shipName) ? shipName : Character.Get.FindShip(shipId)?.name ?? ""));

    private void SerializeNextInteraction(IStreamSerializer s)
    {
        if (!s.SerializeOrEmpty("next_interaction", ref _nextInteraction)) return;
        if (!s.Serialize("time_till_next_interaction", ref _timeTillNextInteraction) || !s.isLoading) return;
        CancelNotificationsFor(this);
        TryScheduleNotificationForNextInteraction();
    }
}
