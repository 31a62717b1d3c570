using Core.Serialization.SmallerJSON;

namespace CorvaneEngine;

/// <summary>
/// A desktop shows nothing for a game that is closed. The reminders are stored, and those that fell due meanwhile come
/// at the next start.
/// </summary>
public sealed class SavedNotificationRelay : ILocalNotificationRelay, ISerializable
{
    private const string Preference = "reminders";

    private List<Reminder> _reminders = [];
    private long _player;

    public SavedNotificationRelay()
    {
        if (Json.Deserialize(Preferences.GetText(Preference)) is IDictionary<string, object?> saved)
            JsonSerializable.Deserialize(this, saved, ListMode.kReplace);
    }

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("player", ref _player);
        s.SerializeList("reminders", ref _reminders);
    }

    /// <summary>Drops all reminders, for a player who signs in. Gives those of the same player that fell due meanwhile.</summary>
    public List<Reminder> BeginAnew(long player, DateTime now)
    {
        var missed = player == _player ? _reminders.FindAll(reminder => reminder.when <= now) : [];
        _player = player;
        _reminders.Clear();
        Save();
        return missed;
    }

    public void ScheduleNotification(string key, string title, string message, DateTime when)
    {
        _reminders.RemoveAll(reminder => reminder.key == key);
        _reminders.Add(new() { key = key, title = title, message = message, when = when });
        Save();
    }

    public void CancelNotification(string key)
    {
        if (_reminders.RemoveAll(reminder => reminder.key == key) > 0) Save();
    }

    /// <summary>Gives each reminder once, when its time has come.</summary>
    public List<Reminder> TakeDue(DateTime now)
    {
        var due = _reminders.FindAll(reminder => reminder.when <= now);
        if (due.Count == 0) return due;
        _reminders.RemoveAll(due.Contains);
        Save();
        return due;
    }

    private void Save() => Preferences.Set(Preference, Json.Serialize(JsonSerializable.Serialize(this)));
}
