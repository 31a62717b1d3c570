namespace CorvaneEngine;

public delegate void InGameNotificationCB(string key, string message);

/// <summary>Notices that come while the game runs. They are looked for once a second, and gone when it ends.</summary>
public sealed class TimedNotices
{
    private static readonly TimeSpan _interval = TimeSpan.FromSeconds(1);

    private readonly OrderedDictionary<string, InGameNotification> inGameNotifications = [];
    private DateTime timeOfLastUpdate = Clock.UtcNow;

    public bool Contains(string key) => inGameNotifications.ContainsKey(key);

    /// <summary>Schedules a notice, in place of any with the same key.</summary>
    public void Schedule(string key, string message, TimeSpan timeFromNow, InGameNotificationCB? callback) =>
        Schedule(key, message, Clock.UtcNow + timeFromNow, callback);

    /// <inheritdoc cref="Schedule(string, string, TimeSpan, InGameNotificationCB?)"/>
    /// <param name="timeToNotify">As <see cref="Clock.UtcNow"/> tells it.</param>
    public void Schedule(string key, string message, DateTime timeToNotify, InGameNotificationCB? callback) =>
        inGameNotifications[key] = new(key, message, timeToNotify, callback);

    public void Cancel(string key) => inGameNotifications.Remove(key);

    public void Clear() => inGameNotifications.Clear();

    /// <summary>Whether it is time to look for due notices again.</summary>
    public bool TakeTurn()
    {
        var now = Clock.UtcNow;
        // The device's clock can be set back.
        if ((now - timeOfLastUpdate).Duration() < _interval) return false;
        timeOfLastUpdate = now;
        return true;
    }

    public void NotifyDue()
    {
        foreach (var key in inGameNotifications.Keys.ToArray())
        {
            // An earlier notice may have cancelled this one.
            if (!inGameNotifications.TryGetValue(key, out var notice) || notice.Endpoint > timeOfLastUpdate) continue;
            inGameNotifications.Remove(key);
            try { notice.Callback?.Invoke(key, notice.Message); }
            catch (Exception e) { Log.Error($"Exception processing In Game Notification {key}: {e}"); }
        }
    }

    private sealed record InGameNotification(string Key, string Message, DateTime Endpoint, InGameNotificationCB? Callback);
}
