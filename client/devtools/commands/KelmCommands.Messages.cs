/*
 * Lets a developer ask for presences and chat history, open the news and set off test notices.
 * Presence and history requests are answered later: a command adds a listener to the shared
 * Notification, sends the request and returns, and the listener takes itself off and prints to the
 * console log. The listener has to be added before the request goes out. The two notice commands
 * share one key and one default text. The news is fetched by an asynchronous method that keeps
 * AsynchCommandInProcess raised until it ends.
 */
using System.Globalization;
using CorvaneEngine;

/// <remarks>What reaches the player: news, presences, chats, notices and reminders.</remarks>
public sealed partial class KelmCommands
{
    /// <summary>
    /// One key for all test notices is what lets a later call remove or cancel an earlier one.
    /// ShowNotice also uses it as the title of the popup.
    /// </summary>
    private const string NoticeKey = "KelmCommands", NoticeText = "The kettle is on. This is only a test.";

    private static Notification Realtime => Notification.instance;

    [HostCommand("SHOW-MOTD MOTD", "Show the MOTD.", "SHOW-MOTD")]
    public static string ShowMotd(IReadOnlyList<string> arguments)
    {
        // Started and not awaited, so the line below is returned whether or not the news can be
        // fetched; OpenMotdAsync reports the outcome itself.
        OpenMotdAsync().Forget();
        return "Opening MOTD";
    }

    [HostCommand("PRESENCE", "Request presence information", "PRESENCE [friend <kelmid>] | [channel <channel>] | onlinefriends")]
    public static string Presence(IReadOnlyList<string> arguments)
    {
        switch (arguments)
        {
            case ["onlinefriends"]:
                Realtime.AddOnlineFriendsListener(PrintFriends);
                Realtime.OnlineFriends();
                return "OnlineFriends request issued: see console log for results.";
            // Has to stand before the plain "fleet" case, which would otherwise match first and
            // look for a channel the player does not have.
            case ["fleet"] when !Account.Instance.InFleet:
                return "Not in a Fleet";
            case ["fleet"]:
                // A null or empty name counts as a failed lookup. The name is fetched again on the
                // next line, and this test is what the null-forgiving mark there relies on.
                if (string.IsNullOrEmpty(Realtime.ChannelByType("FLEET.GENERAL"))) return ConsoleController.Refuse("Channel lookup failed.");
                return AskForChannel(Realtime.ChannelByType("FLEET.GENERAL")!);
            case ["channel", var channel]:
                return AskForChannel(channel);
            case ["friend", var friend]:
                long id;
                // The id is a long. "abc" raises a FormatException and 9223372036854775808, one
                // above the largest long, an OverflowException; both become a refusal with the
                // usage.
                try { id = long.Parse(friend, CultureInfo.InvariantCulture); }
                catch (Exception e) when (e is FormatException or OverflowException) { return ConsoleController.Refuse($"{e.Message}: \n\n{Help(["PRESENCE"])}"); }
                // Added after the id has been parsed, so that a refused id leaves no listener
                // waiting.
                Realtime.AddFriendStatusListener(PrintFriend);
                Realtime.FriendStatus(id);
                return "Friend Presence request issued: see console log for results.";
            default:
                return ConsoleController.Refuse("unrecognized presence command: \n\n" + Help(["PRESENCE"]));
        }
    }

    [HostCommand("CHATHISTORY", "Request chat history", "CHATHISTORY <channel>")]
    public static string ChatHistory(IReadOnlyList<string> arguments)
    {
        // Exactly one word is accepted; a channel name typed with a space in it is refused.
        if (arguments is not [var channel]) return ConsoleController.Refuse("unrecognized chathistory command: \n\n" + Help(["CHATHISTORY"]));
        Realtime.AddHistoryCompleteListener(PrintHistory);
        Realtime.LoadChannelHistory(channel);
        return "Channel History request issued: see console log for results.";
    }

    [HostCommand("NOTIFICATION", "Tests local notification (iOS and partial Android support.)", "NOTIFICATION [now | in <seconds> | received | scheduled]")]
    public static string TestNotification(IReadOnlyList<string> arguments)
    {
        if (arguments is ["in", var time, ..])
        {
            // Done before the time is parsed, so even a call with an unreadable time takes away
            // the notice set earlier.
            Realtime.RemoveScheduledLocalNotification(NoticeKey);
            if (ConsoleArguments.ToInt(time) is { } seconds)
            {
                // The third word, if there is one, replaces the default text; words after it are
                // not read.
                Realtime.ScheduleLocalNotification(NoticeKey, "Test Alert", arguments.ElementAtOrDefault(2) ?? NoticeText, TimeSpan.FromSeconds(seconds), restrictTime: false);
                return "Submitted";
            }
            // There is no return here: after the log entry, control runs on to the refusal below.
            Log.Error("Problem parsing minutes");
        }
        return ConsoleController.Refuse("unrecognized notification command: \n\n" + Help(["NOTIFICATION"]));
    }

    [HostCommand("INGAMENOTE", "Tests In Game Notification.", "INGAMENOTE in <seconds> | at <hh:mm> | cancel")]
    public static string TestInGameNotification(IReadOnlyList<string> arguments)
    {
        switch (arguments)
        {
            // When the seconds cannot be parsed the guard fails and the line falls through to the
            // last "in" case, which logs the problem. An unreadable time after "at" has no such
            // case and goes straight to the refusal.
            case ["in", var time] when ConsoleArguments.ToInt(time) is { } seconds:
                Realtime.ScheduleInGameNotification(NoticeKey, NoticeText, TimeSpan.FromSeconds(seconds), ShowNotice);
                return "Submitted";
            case ["at", var time] when TimeOnly.TryParse(time, CultureInfo.InvariantCulture, out var clock):
                var now = Clock.ToLocal(Clock.UtcNow);
                var when = now.Date + clock.ToTimeSpan();
                // A time already past today means tomorrow. At 21:00, "at 08:30" first gives this
                // morning, then with the added day a wait of eleven and a half hours. A time equal
                // to now stays today.
                if (when < now) when = when.AddDays(1);
                Realtime.ScheduleInGameNotification(NoticeKey, NoticeText, when, ShowNotice);
                // Asked with the length of the wait, not with the time of day. The notice has been
                // scheduled by now either way; the test changes nothing but the wording.
                return Notification.IsTimeInRestrictedWindow(when - now) ? "Submitted. A reminder for players would wait for the morning" : "Submitted";
            case ["cancel"]:
                Realtime.CancelInGameNotification(NoticeKey);
                return "Done";
            case ["in", _]:
                Log.Error("Problem parsing seconds");
                break;
        }
        return ConsoleController.Refuse("unrecognized InGameNote command: \n\n" + Help(["INGAMENOTE"]));
    }

    private static void ShowNotice(string key, string message) =>
        ConfirmationPopupPanel.Build().Title(key).Message(message).UseBigConfirm(true).ConfirmText("Continue").Show();

    private static async Task OpenMotdAsync()
    {
        // Raised before the first await, so it is already set when ShowMotd returns. The finally
        // block lowers it on success, on an error reply and on an exception; without that the
        // console would go on counting a command as running.
        AsynchCommandInProcess = true;
        try
        {
            var reply = await LoginMessages.RefreshMotd().SendAsync(lockUI: true);
            if (reply.IsError)
            {
                Report(reply);
                return;
            }
            UIMgr.Instance.GotoPanel<MOTDPanel>();
            ConsoleLog.Print("MOTD opened");
        }
        finally { AsynchCommandInProcess = false; }
    }

    /// <summary>
    /// Common end of the "fleet" and "channel" forms of PRESENCE.
    /// </summary>
    private static string AskForChannel(string channel)
    {
        Realtime.AddChannelStatusListener(PrintChannel);
        Realtime.ChannelStatus(channel);
        return "Channel Presence request issued: see console log for results.";
    }

    private static void PrintFriends(Notification from, List<long> friends)
    {
        // Each of these printers removes itself first, so one request prints one answer and later
        // events do not print again.
        from.RemoveOnlineFriendsListener(PrintFriends);
        ConsoleLog.Print($"Friends online: {(friends.Count > 0 ? string.Join(", ", friends) : "none")}");
    }

    private static void PrintFriend(Notification from, long id, bool isOnline, bool isPlaying)
    {
        from.RemoveFriendStatusListener(PrintFriend);
        ConsoleLog.Print($"{id} is {(isOnline ? "online" : "not online")}");
    }

    private static void PrintChannel(Notification from, string channel, ChannelStatus status)
    {
        from.RemoveChannelStatusListener(PrintChannel);
        ConsoleLog.Print($"{channel}: {status.occupancy} ({string.Join(", ", status.kelmids)})");
    }

    private static void PrintHistory(string? channel)
    {
        // This event brings no sender, so the listener is removed through the shared instance.
        Realtime.RemoveHistoryCompleteListener(PrintHistory);
        // Without a channel there is nothing to fetch; the empty list makes the next line report 0
        // messages and the loop do nothing.
        var messages = channel is null ? [] : Realtime.GetAllChats(channel);
        ConsoleLog.Print($"{channel}: {messages.Count} messages");
        foreach (var message in messages) ConsoleLog.Print($"  {message.DisplayName}: {message.message}");
    }
}
