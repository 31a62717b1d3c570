/// <remarks>Beginning again.</remarks>
public sealed partial class KelmCommands
{
    /// <summary>
    /// The first word picks the kind of reset, in lower case, and words after it are ignored. The
    /// returned text appears at once, while the reply handlers finish the work later.
    /// </summary>
    [HostCommand("RESET", "resets the current account", "RESET")]
    public static string Reset(IReadOnlyList<string> arguments)
    {
        switch (arguments)
        {
            case []:
                AdminMessages.Reset().OnSuccess(OnResetComplete).OnError(static reply => Report(reply)).Send();
                return "Resetting Account, restart client after completion...";
            case ["conflict", ..]:
                Ask(AdminMessages.ResetConflicts(), OnResetComplete);
                return "Resetting conflicts...";
            case ["quiet", ..]:
                Ask(AdminMessages.Reset(), OnQuietResetComplete);
                return "Resetting Account queitly, client state will be unstable until application restart.";
            default: return ConsoleController.Refuse("Unknown reset command: " + arguments[0]);
        }
    }

    /// <summary>
    /// Serves both the plain reset and the conflict reset, and leaves the current scene behind in
    /// either case.
    /// </summary>
    private static void OnResetComplete(NetMsg.Response reply)
    {
        Report(reply);
        Scenes.Load("ContinueFromReset");
    }

    /// <summary>The screens that are open keep what they show of the old account.</summary>
    private static void OnQuietResetComplete(NetMsg.Response reply)
    {
        // Stays raised until EndQuietReset, which both outcomes of the player request below have
        // to reach.
        AsynchCommandInProcess = true;
        // Clears the old account first, so that the player fetched next doesn't meet its data.
        Account.Reset();
        LoginMessages.Player().OnSuccess(static _ => EndQuietReset("Quiet reset complete, suggest you log out soon.")).OnError(static failed =>
        {
            ErrorPanel.DoStandardError(failed);
            // The error panel has told what went wrong, so there is nothing to add in the console.
            EndQuietReset("");
        }).Send();
    }

    private static void EndQuietReset(string said)
    {
        ConsoleLog.Print(said);
        AsynchCommandInProcess = false;
    }
}
