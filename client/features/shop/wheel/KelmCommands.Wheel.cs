/// <remarks>The prize wheel.</remarks>
public sealed partial class KelmCommands
{
    /// <summary>
    /// With no argument, history is 0. An argument that ToInt turns into null is refused before
    /// anything is sent.
    /// </summary>
    [HostCommand("ZARVO-RESET", "Forcibly resets zarvo drops. Optionally clears history as well (pass 1 as argument.)", "ZARVO-RESET [include_history]")]
    public static string ZarvoReset(IReadOnlyList<string> arguments)
    {
        var history = arguments.Count == 0 ? 0 : ConsoleArguments.ToInt(arguments[0]);
        if (history is null) return ConsoleController.Refuse("INVALID ARGUMENT - Pass 1 as argument to include history");
        // The number goes along as it was typed, and the text returned does not wait for an
        // answer.
        Ask(AdminMessages.ZarvoReset(history.Value));
        return "Resetting Zarvo";
    }
}
