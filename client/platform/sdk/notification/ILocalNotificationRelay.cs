namespace Core.Platform.SDK.Notification;

/// <summary>Hands reminders to the device, which shows them also when the game is closed.</summary>
public interface ILocalNotificationRelay
{
    void CreateNotificationChannel(string id, string name, string description);
    void ScheduleNotification(string channel, string key, string title, string message, DateTime when, Dictionary<string, string> data);
    void CancelNotification(string key);
    void ClearDeliveredNotifications();
}

/// <summary>For devices that show no reminders.</summary>
public sealed class DummyLocalNotificationRelay : ILocalNotificationRelay
{
    public void CreateNotificationChannel(string id, string name, string description) { }
    public void ScheduleNotification(string channel, string key, string title, string message, DateTime when, Dictionary<string, string> data) { }
    public void CancelNotification(string key) { }
    public void ClearDeliveredNotifications() { }
}
