using CorvaneEngine;
using Fenwold.Test;

namespace Tests.DevTools;

/// <summary>Commands for what lies outside the game: messages, the support desk, accounts and reports.</summary>
public sealed class ServiceCommandTests : ConsoleTest
{
    private void Connect()
    {
        LoadPlatform();
        var isReady = false;
        // The listener is added before subscribing, so that the ready signal cannot slip by
        // unheard and leave RunUntil waiting.
        Notification.instance.AddNotificationReadyListener(_ => isReady = true);
        Notification.instance.NotificationAndChatSubscribe();
        RunUntil(() => isReady);
    }

    [Theory]
    [InlineData("ADID", "ADID = Editor: EDITOR_AD_ID")]
    [InlineData("CRASHLYTICS", "Crashlytics")]
    [InlineData("CRASHLYTICS error abc", "Crashlytics\nThrowing Exception!\nCRASHLYTICS broke off: CRASHLYTICS TEST EXCEPTION: abc", true)]
    [InlineData("FIREBASE crashlytics state", "Crashlytics is Initialized: YES")]
    [InlineData("FIREBASE", "Help information about FIREBASE", true)]
    [InlineData("SENTRY", "Sentry is not supported on this platform")]
    [InlineData("APC Pending", "Help information about APC", true)]
    [InlineData("APC pending", "PlayerPrefs string 'AchievementsLoadStatus' assigned value of 'pending'")]
    [InlineData("LEGAL-STATS-DEL", "Request to wipe data sent.")]
    [InlineData("ADS debug", "NullAdProvider: game ")]
    [InlineData("swrve customaction", "Help information about SWRVE", true)]
    [InlineData("swrve RESUMED", "False")]
    [InlineData("MARKETING message nothing", "Asking for the message...\nRequest failed:", true)]
    [InlineData("MARKETING milestones", "Milestones:")]
    [InlineData("PRESENCE friend tea", "The input string 'tea' was not in a correct format.: \n\nHelp information about PRESENCE", true)]
    [InlineData("CHATHISTORY", "unrecognized chathistory command: \n\nHelp information about CHATHISTORY", true)]
    [InlineData("NOTIFICATION in 10 tea", "Submitted")]
    [InlineData("NOTIFICATION in tea", "unrecognized notification command: \n\nHelp", true)]
    [InlineData("INGAMENOTE cancel", "Done")]
    [InlineData("ECHO_API", "Help information about ECHO_API", true)]
    [InlineData("ECHO_API []", "Echoing API response...\nRequest succeeded")]
    [InlineData("ECHO_API tea", "Echoing API response...\nRequest failed:", true)]
    [InlineData("SUPPORT a@b.example", "Must include both email and message.", true)]
    [InlineData("SUPPORT a@b.example the kettle whistles", "Support ticket Sent.\nSupport Ticket Sent:\n{")]
    [InlineData("SHARE tea", "SHARE broke off", true)]
    [InlineData("LinkTest connection", "Connected")]
    [InlineData("apple STATUS", "Apple Logged In? : False\nApple ATT Status? : Authorization Tracking Status : not available on this platform")]
    [InlineData("apple login", "Launching Apple Sign in flow\nUnable to Sign In To Apple")]
    [InlineData("fb details", "\nFailed to fetch full name")]
    [InlineData("login", "Help information about LOGIN", true)]
    [InlineData("login email a@b.example", "login broke off", true)]
    [InlineData("register fb", "Attempting register with Facebook\nFailure: ThirdPartyError")]
    public void Answers(string line, string beginning, bool isTrouble = false)
    {
        var troubles = ConsoleLog.Troubles;
        // Leading line breaks are evened out: those of the answer are trimmed, and a single one is
        // put back if the expected text begins with one.
        Assert.StartsWith(beginning, Say(line).TrimStart('\n').Insert(0, beginning.StartsWith('\n') ? "\n" : ""));
        Assert.Equal(isTrouble, ConsoleLog.Troubles > troubles);
    }

    [Fact]
    public void TheLocalServerTellsWhoIsThereAndWhatWasSaid()
    {
        Connect();
        var own = Account.Instance.kelmid;
        SayAndHear($"PRESENCE friend {own}", $"{own} is online");
        SayAndHear("PRESENCE onlinefriends", "Friends online: 7");
        SayAndHear("PRESENCE fleet", $": 1 ({own})");
        var channel = Notification.instance.ChannelByType("FLEET.GENERAL")!;
        SayAndHear($"CHATHISTORY {channel}", "messages");
        // "messages" alone would also be found in an answer of 0 messages; the pattern asks for a
        // count that begins with 1 to 9.
        Assert.Contains(ConsoleLog.Lines, said => System.Text.RegularExpressions.Regex.IsMatch(said.Text, ": [1-9][0-9]* messages$"));
    }

    /// <summary>The answers come over the connection for messages, whose channels are joined one after the other.</summary>
    private void SayAndHear(string line, string answer)
    {
        // A channel that is not joined yet gives an incomplete answer, so the line is said up to
        // ten times, each time waiting for more than two lines in the log, before the test fails.
        for (var attempt = 0; attempt < 10; attempt++)
        {
            Say(line);
            RunUntil(() => ConsoleLog.Lines.Count > 2);
            if (ConsoleLog.Lines.Any(said => said.Text.Contains(answer))) return;
        }
        Assert.Fail($"{line} never said {answer}");
    }

    [Fact]
    public void ANoticeComesAsADialogUnlessItWasCalledOff()
    {
        LoadPanels();
        // The first notice would be due after 5 seconds but is called off. At 6 seconds nothing
        // may have opened; at 9 the second, due after 8, must be there.
        Say("INGAMENOTE in 5");
        Say("INGAMENOTE cancel");
        Say("INGAMENOTE in 8");
        Time.Leap(TimeSpan.FromSeconds(6));
        Frames(3);
        Assert.False(UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>());
        Time.Leap(TimeSpan.FromSeconds(3));
        Shown<ConfirmationPopupPanel>();
        Answer("Continue");
    }

    [Fact]
    public void WhatIsForwardedEndsWithTheHost()
    {
        Say("ET");
        int Forwarded() => Http.InFlight.Count(request => request.Address.Contains("et_phone_home"));
        ConsoleController.Submit("ECHO tea");
        // Two requests for one command: the line as typed and its answer "tea" are forwarded
        // separately.
        Assert.Equal(2, Forwarded());
        RunUntil(() => Http.InFlight.Count == 0);
        Frames(5);
        // The replies are not printed, which would never end.
        Assert.Equal(0, Forwarded());

        // Forwarding ends with the host, so a line printed afterwards must start no request.
        Host.Object.DestroyNow();
        ConsoleLog.Print("tea");
        Assert.Equal(0, Forwarded());
    }

    [Theory]
    [InlineData("login email a@b.example s3cr3t-tea")]
    [InlineData("REGISTER  Email a@b.example s3cr3t-tea with more")]
    public void APasswordIsShownNowhere(string line)
    {
        // Collects what is printed from here on, independently of the log, which may be cleared in
        // between.
        var heard = new List<string>();
        ConsoleLog.OnPrinted.Add(heard.Add);
        Say(line);
        // The same line is run as a script with "verbose", another way by which the text could be
        // shown.
        Host.RunLines(line.Replace("  ", " "), ["verbose"], []);
        RunUntil(() => !Host.IsBusy);
        // The two mentions of heard.Add make separate delegates, but they are equal because target
        // and method are the same, so this takes off the listener added above.
        ConsoleLog.OnPrinted.Remove(heard.Add);
        // Shows that the line was printed with its mask; otherwise the next check could pass just
        // because nothing was heard.
        Assert.Contains(heard, said => said.Contains(ConsoleSecrets.Hidden));
        Assert.DoesNotContain("s3cr3t", string.Join('\n', heard.Concat(Logged.Select(entry => entry.Message))));
        var history = new CommandHistory();
        history.Add(line);
        // Going one step back finds nothing, so the line with the password was not kept.
        Assert.Equal("", history.Step(-1, ""));
    }
}
