/*
 * Console commands that act on the running client: restart, forced logout, identities, version,
 * pause and resume, the speed of the clock and an added server delay. They hand their work to the
 * game's own services and return a line for the console, or an empty one when the effect shows
 * elsewhere. Two settings outlast a command: the delay, which is kept in NetMsg, and the
 * timescale, which a routine may go on changing until the next TIMESCALE stops it.
 */
using System.Collections;
using Core.Service;

/// <remarks>The running program.</remarks>
public sealed partial class KelmCommands
{
    /// <summary>
    /// Kept so that the next TIMESCALE command can stop it; null until "variable" is first asked
    /// for.
    /// </summary>
    private Routine? _variableTimescale;

    /// <inheritdoc cref="NetMsg.Delay"/>
    public static float GameServerDelay { get => NetMsg.Delay; private set => NetMsg.Delay = value; }

    [HostCommand("FORCERESTART", "Forcibly restarts the game", "FORCERESTART")]
    public static string ForceRestart(IReadOnlyList<string> arguments)
    {
        // "nc" as the sole argument, in lower case, restarts without asking. Anything else opens
        // the popup, and the restart then waits for its confirmation while the command has already
        // returned.
        if (arguments is ["nc"]) GameInit.ForceRestart(ignoreLoadingState: false);
        else
        {
            ConfirmationPopupPanel.Build()
                .Message("This command is for testing Pause/Resume only. Results are indeterminate at this time. Are you sure you want to forcibly restart the game?")
                .ConfirmText("RESTART GAME").CancelText("CANCEL")
                .OnConfirm(() => GameInit.ForceRestart(ignoreLoadingState: false)).Show();
        }
        return "";
    }

    [HostCommand("FORCELOGOUT", "Show force logout window", "FORCELOGOUT")]
    public static string ForceLogout(IReadOnlyList<string> arguments)
    {
        GameNotificationChat.Notification.ShowForceLogoutMessage("Error", "ForceLogout");
        return "";
    }

    [HostCommand("KELMID", "Show current player KELMID", "KELMID")]
    public static string ShowIds(IReadOnlyList<string> arguments)
    {
        // The account's KELMID and the platform user's id are printed separately, so that the two
        // can be compared.
        var account = Account.Instance;
        ConsoleLog.Print($"KELMID: {account.kelmid}\nCharacter_id: {account.character.id}\nPlayer_id: {account.id}");
        ConsoleLog.Print($"PlatformService KELMID: {ServiceManager.Resolve<Core.Platform.SDK.PlatformService>().User.id}");
        return "";
    }

    /// <summary>
    /// The build is the text of the REVISION resource without its line ends, or "LOCAL BUILD" when
    /// there is no such resource.
    /// </summary>
    [HostCommand("VERSION", "Display the version number", "VERSION")]
    public static string Version(IReadOnlyList<string> arguments) =>
        $"Version 0.1 - Build ({Resources.Text("REVISION")?.TrimEnd('\r', '\n') ?? "LOCAL BUILD"})";

    [HostCommand("APP-URL", "Show the application url that the app was launched from.", "APP-URL")]
    public static string AppUrl(IReadOnlyList<string> arguments)
    {
        var address = Machine.LaunchLink ?? "";
        ConsoleLog.Print($"Application launched from {address}");
        ConsoleLog.Print($"Host: {new Uri(address).Host}");
        return "";
    }

    [HostCommand("BACKGROUND BG", "Execute code as if app was backgrounded.", "BACKGROUND")]
    public static string Background(IReadOnlyList<string> arguments)
    {
        // Calls the game's pause handler directly, so the program itself stays in front.
        // FOREGROUND is the counterpart that ends the pause.
        GameInit.instance.HandlePauseChange(paused: true);
        return "App is now in background.";
    }

    [HostCommand("FOREGROUND FG", "Execute code as if app has returned from background.", "FOREGROUND")]
    public static string Foreground(IReadOnlyList<string> arguments)
    {
        GameInit.instance.HandlePauseChange(paused: false);
        return "App is now in foreground.";
    }

    [HostCommand("TIMESCALE TS", "Sets the current timescale", "TIMESCALE <value> | variable")]
    public string Timescale(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["TIMESCALE"]);
        // Stopped before the argument is looked at, because the routine sets the scale each frame
        // and would overwrite a fixed value. A refused argument therefore also ends it, and the
        // scale stays at the last one drawn.
        _variableTimescale?.Stop();
        if (arguments[0] == "variable")
        {
            _variableTimescale = StartRoutine(VariableTimescale(), nameof(VariableTimescale));
            return "variable timescale";
        }
        if (ConsoleArguments.ToFloat(arguments[0]) is not { } scale) return ConsoleController.Refuse("unknown timescale");
        Clock.Scale = scale;
        return $"setting timescale to {NetMsg.Builder.ToText(scale)}";
    }

    [HostCommand("SLOW-SERVER", "Adds a delay from the game server to test UI locking", "SLOW-SERVER <delay-seconds>")]
    public static string SlowServer(IReadOnlyList<string> arguments)
    {
        // Cleared first, so the command without an argument switches the delay off, and an
        // argument that can't be read leaves it at 0 rather than at its former value.
        GameServerDelay = 0;
        if (arguments.Count == 0) return "Game Server Delay cleared";
        if (ConsoleArguments.ToFloat(arguments[0]) is not { } delay) return ConsoleController.Refuse($"Argument {arguments[0]} couldn't be parsed as a float");
        GameServerDelay = delay;
        return $"Game Server Delay set to {NetMsg.Builder.ToText(delay)}";
    }

    private static IEnumerator VariableTimescale()
    {
        while (true)
        {
            // The root turns 0 to 20 into a scale from 0 to about 4.47 and favours the fast end: a
            // draw of 4 gives 2, one of 16 gives 4, and half of the draws lie above 3.16. A new
            // scale is drawn every frame.
            Clock.Scale = MathF.Sqrt(Chance.Range(0f, 20));
            yield return null;
        }
    }
}
