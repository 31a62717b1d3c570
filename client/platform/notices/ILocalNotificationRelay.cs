namespace CorvaneEngine;

/// <summary>Keeps reminders that shall reach the player whether or not the game runs.</summary>
public interface ILocalNotificationRelay
{
    /// <summary>Stores a reminder, in place of any with the same key. The time is a local one.</summary>
    void ScheduleNotification(string key, string title, string message, DateTime when);

    void CancelNotification(string key);
}
