namespace CorvaneEngine;

/// <summary>Notices that come while the game runs, and are gone when it ends.</summary>
public sealed partial class Notification
{
    private readonly TimedNotices inGameNotifications = new();

    /// <summary>Schedules a notice, in place of any with the same key.</summary>
    public void ScheduleInGameNotification(string key, string message, TimeSpan timeFromNow, InGameNotificationCB? callback) =>
        inGameNotifications.Schedule(key, message, timeFromNow, callback);

    /// <inheritdoc cref="ScheduleInGameNotification(string, string, TimeSpan, InGameNotificationCB?)"/>
    /// <param name="timeToNotify">A local time.</param>
    public void ScheduleInGameNotification(string key, string message, DateTime timeToNotify, InGameNotificationCB? callback) =>
        inGameNotifications.Schedule(key, message, Clock.UtcNow + (timeToNotify - Clock.ToLocal(Clock.UtcNow)), callback);

    public void CancelInGameNotification(string key) => inGameNotifications.Cancel(key);

    public void RemoveAllInGameNotifications() => inGameNotifications.Clear();

    private void NotifyDue()
    {
        if (!inGameNotifications.TakeTurn()) return;
        // The reminders come first, since a due notice keeps back the reminder of the same key.
        ShowDueReminders();
        inGameNotifications.NotifyDue();
    }
}
