namespace CorvaneEngine;

/// <summary>Notices that come while the game runs. They are looked for once a second, and gone when it ends.</summary>
public sealed partial class Notification
{
    private static readonly TimeSpan _interval = TimeSpan.FromSeconds(1);

    private readonly OrderedDictionary<string, InGameNotification> inGameNotifications = [];
    private DateTime timeOfLastUpdate = Clock.UtcNow;

    public delegate void InGameNotificationCB(string key, string message);

    /// <summary>Takes the place of a notice with the same key.</summary>
    public void ScheduleInGameNotification(string key, string message, TimeSpan timeFromNow, InGameNotificationCB? callback) =>
        inGameNotifications[key] = new(key, message, Clock.UtcNow + timeFromNow, callback);

    public void CancelInGameNotification(string key) => inGameNotifications.Remove(key);

    public void RemoveAllInGameNotifications() => inGameNotifications.Clear();

    private void NotifyDue()
    {
        var now = Clock.UtcNow;
        // The device's clock can be set back.
        if ((now - timeOfLastUpdate).Duration() < _interval) return;
        timeOfLastUpdate = now;
        ShowDueReminders();
        if (inGameNotifications.Count == 0) return;

        foreach (var key in inGameNotifications.Keys.ToArray())
        {
            // An earlier one may have called it off.
            if (!inGameNotifications.TryGetValue(key, out var notice) || notice.Endpoint > now) continue;
            inGameNotifications.Remove(key);
            try { notice.Callback?.Invoke(key, notice.Message); }
            catch (Exception e) { Log.Error($"Exception processing In Game Notification {key}: {e}"); }
        }
    }

    private sealed record InGameNotification(string Key, string Message, DateTime Endpoint, InGameNotificationCB? Callback);
}
