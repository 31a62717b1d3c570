namespace CorvaneEngine;

/// <summary>Reminders for a player who is away.</summary>
public sealed partial class Notification
{
    private const int Morning = 10;
    private const int Night = 23;

    private readonly SavedNotificationRelay _relay = new();

    /// <summary>Schedules a reminder, in place of any with the same key. A restricted one does not come at night.</summary>
    public void ScheduleLocalNotification(string key, string title, string message, TimeSpan timeFromNow, bool restrictTime)
    {
        var when = Clock.ToLocal(Clock.UtcNow + timeFromNow);
        _relay.ScheduleNotification(key, title, message, restrictTime ? AtDaytime(when) : when);
    }

    /// <summary>Whether it will be night then, when a restricted reminder doesn't come.</summary>
    public static bool IsTimeInRestrictedWindow(TimeSpan timeFromNow) => IsNight(Clock.ToLocal(Clock.UtcNow + timeFromNow));

    /// <summary>Drops all reminders, so that they can be planned for the player who has just signed in.</summary>
    /// <returns>What the same player has missed.</returns>
    public List<Reminder> BeginReminders(long player) => _relay.BeginAnew(player, Clock.ToLocal(Clock.UtcNow));

    public void RemoveScheduledLocalNotification(string key) => _relay.CancelNotification(key);

    internal static DateTime AtDaytime(DateTime when) => IsNight(when) ? when.Date.AddDays(when.Hour < Morning ? 0 : 1).AddHours(Morning) : when;

    private static bool IsNight(DateTime when) => when.Hour is < Morning or >= Night;

    // Due reminders wait for the screen that shows them, also those that fell due while the game was closed.
    private void ShowDueReminders()
    {
        if (!OnToast.HasListeners) return;
        foreach (var reminder in _relay.TakeDue(Clock.ToLocal(Clock.UtcNow)))
        {
            // The game itself gives the same news to a player who plays.
            if (!inGameNotifications.Contains(reminder.key)) ShowToast(reminder.key, reminder.message);
        }
    }
}
