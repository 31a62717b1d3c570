using CorvaneEngine;

namespace Core.Platform.SDK.Notification;

/// <summary>Passes the platform's notices to those who subscribed to their names, and reminds the player in time.</summary>
public sealed class NotificationService : Component
{
    private readonly Dictionary<string, List<Action<object?>>> handlers = [];
    private readonly TimedNotices inGameNotifications = new();

    public ILocalNotificationRelay? LocalRelay { get; private set; }

    protected override void OnFrame()
    {
        if (inGameNotifications.TakeTurn()) inGameNotifications.NotifyDue();
    }

    public void Subscribe(string name, Action<object?> handler)
    {
        if (!handlers.TryGetValue(name, out var subscribed)) handlers[name] = subscribed = [];
        subscribed.Add(handler);
    }

    public void Unsubscribe(string name, Action<object?> handler) => handlers.GetValueOrDefault(name)?.Remove(handler);

    /// <summary>Calls the subscribers of a name, the latest first.</summary>
    public void Publish(string name, object? payload)
    {
        foreach (var handler in Enumerable.Reverse(handlers.GetValueOrDefault(name) ?? []).ToArray()) handler(payload);
    }

    /// <summary>Schedules a notice, in place of any with the same key.</summary>
    public void ScheduleInGameNotification(string key, string message, TimeSpan timeFromNow, InGameNotificationCB? callback) =>
        inGameNotifications.Schedule(key, message, timeFromNow, callback);

    public void CancelInGameNotification(string key) => inGameNotifications.Cancel(key);

    public void RemoveAllInGameNotifications() => inGameNotifications.Clear();

    /// <summary>Called when the platform's session begins. Only phones get push messages, for which there would be more to do.</summary>
    public void RegisterForNotifications()
    {
        RegisterForLocalNotifications();
        ClearDeliveredLocalNotifications();
    }

    public void RegisterForLocalNotifications() => LocalRelay = new DummyLocalNotificationRelay();

    public void CreateNotificationChannel(string id, string name, string description) => LocalRelay?.CreateNotificationChannel(id, name, description);

    public void ScheduleLocalNotification(string channel, string key, string title, string message, TimeSpan timeFromNow, bool restrictTime,
        Dictionary<string, string> customData) =>
        LocalRelay?.ScheduleNotification(channel, key, title, message, CalculateNotificationFireDateTime(timeFromNow, restrictTime), customData);

    public void CancelLocalNotification(string key) => LocalRelay?.CancelNotification(key);

    public void ClearDeliveredLocalNotifications() => LocalRelay?.ClearDeliveredNotifications();

    /// <summary>The time at which a reminder comes. A restricted one doesn't come at night.</summary>
    public static DateTime CalculateNotificationFireDateTime(TimeSpan timeFromNow, bool restrictTime)
    {
        var when = Clock.ToLocal(Clock.UtcNow + timeFromNow);
        return restrictTime ? CorvaneEngine.Notification.AtDaytime(when) : when;
    }
}
