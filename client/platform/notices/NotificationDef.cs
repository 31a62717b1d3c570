namespace CorvaneEngine;

/// <summary>A notice as the server words it. The game names it by its symbol when there is something to tell.</summary>
public sealed class NotificationDef : ISerializable
{
    public static readonly Notification.MessageFormatter DefaultFormatter = new Notification.MessageFormatterNoParams();

    public string symbol = "";
    public string noteId = "";
    /// <summary>"local" for a reminder that outlives the program, "ingame" for one that does not.</summary>
    public string type = "";
    public int trackingId;
    public string title = "";
    public string message = "";
    public bool enabled;
    public bool restrictTime;
    public int days;
    public int hours;
    public int minutes;
    public int seconds;

    /// <summary>The notice's own delay, for when the game names none.</summary>
    public TimeSpan Delay => new(Math.Max(0, days), Math.Max(0, hours), Math.Max(0, minutes), Math.Max(0, seconds));

    /// <summary>Schedules a notice, unless the server has none of that symbol. No time from now stands for the notice's own delay.</summary>
    /// <param name="noteKey">The id under which the notice is scheduled from now on.</param>
    public static void TryNotify(string key, TimeSpan timeFromNow = default, InGameNotificationCB? callback = null,
        string? noteKey = null, Notification.MessageFormatter? formatter = null)
    {
        if (ConfigFromServer.Instance.platform.notificationDefs.GetValueOrDefault(key) is not { } definition) return;
        if (noteKey is not null) definition.noteId = noteKey;
        definition.TryNotify(timeFromNow, formatter ?? DefaultFormatter, callback);
    }

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("symbol", ref symbol);
        s.SerializeOrEmpty("note_id", ref noteId);
        s.SerializeOrEmpty("type", ref type);
        s.Serialize("tracking_id", ref trackingId);
        s.SerializeOrEmpty("title", ref title);
        s.SerializeOrEmpty("message", ref message);
        s.Serialize("enabled", ref enabled);
        s.Serialize("restrict_time", ref restrictTime);
        s.Serialize("days", ref days);
        s.Serialize("hours", ref hours);
        s.Serialize("minutes", ref minutes);
        s.Serialize("seconds", ref seconds);
    }

    public void TryNotify(TimeSpan timeFromNow, Notification.MessageFormatter formatter, InGameNotificationCB? callback)
    {
        if (!enabled) return;
        var delay = timeFromNow == TimeSpan.Zero ? Delay : timeFromNow;
        var text = formatter.Format(message);
        if (type == "local") Notification.instance.ScheduleLocalNotification(noteId, title, text, delay, restrictTime);
        else if (type == "ingame") Notification.instance.ScheduleInGameNotification(noteId, text, delay, callback);
    }
}
