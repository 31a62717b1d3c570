/*
 * Console commands that try out outside services and report in the console. The achievement tests
 * do not act at once: they store preferences for a later loading of achievements to find, and two
 * of them share one status key. The crash command hands its arguments to TestCrashReports, which
 * may end the process or throw before any reply is made. The commands that delete consent and
 * rating records go through Wipe, which sends the request and returns one common message.
 */
using Core.Platform.SDK.Analytics;
using Core.Service;
using PlatformService = Core.Platform.SDK.PlatformService;

/// <remarks>Outside services: achievements, reports, advertisements, and what the server keeps of the player's consent.</remarks>
public sealed partial class KelmCommands
{
    /// <summary>
    /// Two commands use this key: one stores a status under it, the other deletes it when its test
    /// is switched off. Both must keep to the same constant, or switching off would leave the
    /// stored status behind.
    /// </summary>
    private const string AchievementsStatus = "AchievementsLoadStatus", WipeSent = "Request to wipe data sent. Restart your client for the changes to take effect.";

    /// <summary>Does what somebody wants to see in the reports of errors.</summary>
    public static void TestCrashReports(IReadOnlyList<string> arguments)
    {
        // The word is compared in upper case, so "crash" works as well. Without arguments the
        // value is null, which matches no case, and like an unknown word it does nothing.
        switch (arguments.FirstOrDefault()?.ToUpperInvariant())
        {
            case "CRASH":
                ConsoleLog.Print("Crashing App!");
                // FailFast ends the process on the spot, without running finally blocks or
                // returning, so the message has to be printed before it. The break is never
                // reached and is there because the language wants each case closed.
                Environment.FailFast("CRASHLYTICS TEST CRASH");
                break;
            case "ERROR":
                ConsoleLog.Print("Throwing Exception!");
                // The exception leaves through the calling command, so that command's own reply is
                // not made. Only the second argument is added: "ERROR boom now" ends in ": boom".
                throw new InvalidOperationException("CRASHLYTICS TEST EXCEPTION" + (arguments.Count > 1 ? ": " + arguments[1] : ""));
            case "STATE":
                // The reporter is there from the first moment on.
                ConsoleLog.Print("Crashlytics is Initialized: YES");
                break;
        }
    }

    [HostCommand("ADID", "Show the device advertising ID if availbale.", "ADID")]
    public static string ShowAdvertisingId(IReadOnlyList<string> arguments)
    {
        // The identifier arrives in a callback, which prints it. The command itself therefore has
        // nothing to return but an empty reply.
        AdvertisingIdentifierService.instance.GetIdentifier(found => ConsoleLog.Print($"ADID = {found.Provider}: {found.Value}"));
        return "";
    }

    /// <summary>
    /// Prints one row for each known achievement and asks the cloud provider about each, adding ":
    /// unlocked" to those it reports as such.
    /// </summary>
    [HostCommand("ACHIEVEMENTS", "Show achievements in native overlay (GC/GPGS).", "ACHIEVEMENTS")]
    public static string ShowAchievements(IReadOnlyList<string> arguments)
    {
        // A desktop has no overlay for them.
        foreach (var achievement in Skyvault.Achievements.All) ConsoleLog.Print(achievement.InternalId + (Skyvault.Cloud.Provider.IsUnlocked(achievement) ? ": unlocked" : ""));
        return "";
    }

    [HostCommand("ACHIEVEMENTS_TEST_CRASH", "Set up the client to crash upon loading achievements", "ACHIEVEMENTS_TEST_CRASH [0|1]")]
    public static string TestAchievementCrash(IReadOnlyList<string> arguments)
    {
        // Only a first argument of exactly "0" switches the test off. No argument, "1" or any
        // other word switches it on.
        var isOff = arguments is ["0", ..];
        // Switching off also removes the stored load status, including one put there by
        // ACHIEVEMENTS_PROVOKE_CRASH. Switching on leaves that status alone.
        if (isOff) Preferences.Delete(AchievementsStatus);
        Preferences.Set("AchievementsTestCrash", isOff ? 0 : 1);
        return "Setting up the client to crash next time achievements are loaded for iOS";
    }

    [HostCommand("ACHIEVEMENTS_TEST_RESET", "Set up the client to fail upon loading achievements", "ACHIEVEMENTS_TEST_RESET [0|1]")]
    public static string TestAchievementFailure(IReadOnlyList<string> arguments)
    {
        // Follows the same rule as the crash test, where only "0" means off, but under a key of
        // its own, so the two tests can be on or off independently.
        Preferences.Set("AchievementsGoogleFakeFailure", arguments is ["0", ..] ? 0 : 1);
        return "Setting up the client to fake failing to load achievements and user next time loading Google";
    }

    /// <summary>
    /// The first string holds two names parted by a space. The short one, APC, is what the help
    /// lookup below uses, so renaming it here means changing it there.
    /// </summary>
    [HostCommand("ACHIEVEMENTS_PROVOKE_CRASH APC", "Provoke iOS crash due to achievements in GameCenter", "APC success | pending")]
    public static string ProvokeAchievementCrash(IReadOnlyList<string> arguments)
    {
        // Accepts exactly one argument, in lower case, because the word is stored unchanged as the
        // status. Anything else is refused together with the help text.
        if (arguments is not ["pending" or "success"]) return ConsoleController.Refuse(Help(["APC"]));
        Preferences.Set(AchievementsStatus, arguments[0]);
        return $"PlayerPrefs string '{AchievementsStatus}' assigned value of '{arguments[0]}'";
    }

    [HostCommand("CRASHLYTICS", "Test crashlytics by causing a crash or a null reference exception.", "CRASHLYTICS [CRASH | ERROR | STATE]")]
    public static string Crashlytics(IReadOnlyList<string> arguments)
    {
        ConsoleLog.Print("Crashlytics");
        TestCrashReports(arguments);
        return "";
    }

    /// <summary>
    /// The arguments are not read, so DEBOUNCE gets the same fixed answer.
    /// </summary>
    [HostCommand("SENTRY", "Check Sentry integration", "SENTRY [DEBOUNCE]")]
    public static string Sentry(IReadOnlyList<string> arguments) => "Sentry is not supported on this platform";

    [HostCommand("ANALYTIC-TEST ANALYTICS-TEST", "Send a test analytics", "ANALYTIC-TEST")]
    public static string SendTestAnalytic(IReadOnlyList<string> arguments)
    {
        // The service is resolved at each call and not kept. The event carries two fixed keys,
        // which makes it easy to recognise where analytics are looked at.
        ServiceManager.Resolve<PlatformService>().Analytics.TrackEvent(
            new CoreEvent("test_category", "test_event_name", new Dictionary<string, object?> { ["key1"] = "value1", ["key2"] = "value2" }), sendImmediately: true);
        return "Sent a test analytic. Go look for it!";
    }

    [HostCommand("IRONSOURCE", "Launch the Ironsource test scene", "IRONSOURCE")]
    public static string ShowAdTest(IReadOnlyList<string> arguments)
    {
        UIMgr.Instance.GotoPanel<IronSourceTestPanel>();
        return "Launching the test panel";
    }

    [HostCommand("RATINGS-STATS-DEL", "Will delete ratings stats for this kelmid on current platform.", "RATINGS-STATS-DEL")]
    public static string ForgetRating(IReadOnlyList<string> arguments) => Wipe(LoginMessages.WipeRelevantStats);

    [HostCommand("LEGAL-STATS-DEL", "Will delete legal disclosure stats for this kelmid.", "LEGAL-STATS-DEL")]
    public static string ForgetLegalDisclosure(IReadOnlyList<string> arguments) => Wipe(LoginMessages.WipeLegalDisclosureStats);

    [HostCommand("ADS-CONSENT-STATS-DEL", "Will delete ads consent stats for this kelmid.", "ADS-CONSENT-STATS-DEL")]
    public static string ForgetAdsConsent(IReadOnlyList<string> arguments) => Wipe(LoginMessages.WipeAdsConsentStats);

    /// <summary>
    /// The request is passed in as an action and run before the message is returned, so an
    /// exception while sending prevents the "sent" reply. An action gives nothing back: the reply
    /// means that the call was made, not that the server has deleted anything.
    /// </summary>
    private static string Wipe(Action send)
    {
        send();
        return WipeSent;
    }
}
