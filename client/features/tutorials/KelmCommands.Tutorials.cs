/// <remarks>The first steps of a captain, played or passed over.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("TUTORIALDEBUG", "Toggle visibility ", "TUTORIALDEBUG")]
    public static string ToggleTutorialQueue(IReadOnlyList<string> arguments)
    {
        DebugDisplay.ToggleTutorialQueueInfo();
        return "";
    }

    [HostCommand("TUTORIALRUN", "Automatically runs through the NPE tutorial", "TUTORIALRUN")]
    public static string RunTutorial(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["TUTORIALRUN"]);
        // Any argument that contains "on", in any letter case, switches the runner on; another
        // word, such as "off", switches it off.
        TutorialRunner.Enable(arguments[0].Contains("on", StringComparison.OrdinalIgnoreCase));
        return "";
    }

    [HostCommand("TUTORIALSKIP", "Skips the NPE tutorial to the end.  An optional argument specifies the tutorial to skip instead.", "TUTORIALSKIP [tutorial_symbol]")]
    public static string SkipTutorial(IReadOnlyList<string> arguments)
    {
        ConsoleLog.Print("Skipping NPE tutorial...");
        // Comes before the event, so that the preparation is done when the tutorials receive it.
        TutorialCommands.PrepareSkip();
        // The skip is an event and not a state set from here, so what follows is up to the
        // tutorial that takes it.
        TutorialStateMachineManager.Instance.FireEvent("TutorialSkipped", ("symbol", "npe"));
        return "";
    }
}
