/*
 * Adds a console command that sends a trial error report or a trial event through the same
 * reporter that the game uses; other arguments bring up the help.
 */
using Core.Reporting;
using Utility.Cheats;

/// <summary>Tries out the reports of errors and of what players do.</summary>
public sealed class FirebaseCheats : CheatRegistrar
{
    public override void RegisterCommands() =>
        CommandDatabase.Register(["FIREBASE"], "Commands to test Firebase", "firebase [crashlytics | analytics]", Execute);

    private static string Execute(IReadOnlyList<string> arguments)
    {
        switch (arguments)
        {
            case ["crashlytics", ..]:
                // The subcommand's own name is dropped before the rest is passed on.
                KelmCommands.TestCrashReports([.. arguments.Skip(1)]);
                return "";
            case ["analytics", ..]:
                ConsoleLog.Print("Sending analytic for testing!");
                // Goes straight to the reporter, so FirebaseDelegate.AnalyticsEnabled does not
                // hold it back.
                Reporter.Current.Event("test", ("parameter1", 123.45));
                return "";
            default:
                return Help(["FIREBASE"]);
        }
    }
}
