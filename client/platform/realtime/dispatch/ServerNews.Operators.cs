/*
 * Carries out what operators push to running games: messages, restarts, logouts and a speed test.
 * Pushes come in through ProcessReceived, which hands them to ServerNews.React; the News attribute
 * names the news that each method answers. Messages go to the player through Tell, while an ended
 * session gets a blocking error.
 */
using System.Diagnostics;
using System.Text;
using CorvaneEngine;

/// <summary>What those who run the game tell its players, and have their programs do.</summary>
internal static partial class ServerNews
{
    // Whatever the answer is, it begins with the changes.
    [News("PLAYER.CHANGED")]
    private static void OnPlayerChanged() => NetMsg.Get("player/news").AsDeed().Send();

    [News("KELMENGINE.SYSTEM.MSG")]
    private static void OnSystemMessage(NotificationMsg push) => Tell(LanguageManager.Get("SystemMessage"), push.messageFull ?? "", null);

    /// <summary>
    /// The parameters ["a", "subject", "Sale"] give the title Sale. If the word is missing or
    /// stands last, the title is empty.
    /// </summary>
    [News("KELMENGINE.CAMPAIGN.MSG")]
    private static void OnCampaign(NotificationMsg push) => Tell(FindSubject(push.messageParams), push.messageFull ?? "", null);

    [News("KELMENGINE.RESTARTNOW")]
    private static void OnRestartNow() =>
        Tell(LanguageManager.Get("SystemMessage"), LanguageManager.Get("RestartRequired"), () => GameInit.ForceRestart(ignoreLoadingState: false));

    [News("KELMENGINE.RESTARTONRESUME")]
    private static void OnRestartLater() => GameInit.RestartOnResume();

    [News("KELMENGINE.SESSION")]
    private static void OnOtherSession(NotificationMsg push)
    {
        // Outside production, having this preference at all is enough to allow several sessions;
        // its value isn't read.
        if (Config.GetString("env") != "production" && Preferences.Has("allow_concurrent_sessions")) return;
        var client = Notification.instance;
        // News that carry this session's own id must not log it out.
        if (client.ValidSessionUUID(push.messageFull)) return;
        void Restart()
        {
            client.UnsubscribeAll();
            GameInit.ForceRestart(ignoreLoadingState: true);
        }
        ErrorPanel.DoBlockingError(LanguageManager.Get("LoggedOut"), LanguageManager.Get("ErrorMultiDevice"), Restart, Restart);
    }

    [News("QVM.FORCE_LOGOUT")]
    private static void OnLogout(NotificationMsg push)
    {
        // A program started at second 1000 obeys news that name 1200, but one started at 1300
        // ignores them, so a restarted game isn't closed by old news.
        if (push.IsAboutThisRun) GameNotificationChat.Notification.ShowForceLogoutMessage("Error", "ForceLogout");
    }

    /// <summary>Tells how fast this machine works with long texts.</summary>
    [News("TEST.NOTIFICATION")]
    private static void MeasureText(NotificationMsg push)
    {
        // Both loops together put 20,000 characters in front of the text; the result is thrown
        // away and only the time is logged.
        const int Rounds = 10000;
        Log.Info($"Begin TEST processing {Clock.UtcNow}");
        var start = Stopwatch.GetTimestamp();
        var text = new StringBuilder(push.messageFull);
        for (var i = 0; i < Rounds; i++) text.Insert(0, '.');
        for (var i = 0; i < Rounds; i++) text.Insert(0, 1);
        Log.Info($"End TEST processing, elapsed = {Stopwatch.GetElapsedTime(start)}");
    }

    /// <summary>Finds the title of a campaign, which stands behind the word "subject".</summary>
    private static string FindSubject(List<string>? parameters) =>
        parameters?.LastIndexOf("subject") is { } at and >= 0 && at + 1 < parameters.Count ? parameters[at + 1] : "";
}
