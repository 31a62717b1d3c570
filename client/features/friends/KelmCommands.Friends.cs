/*
 * Adds a console command that opens a player's profile. It answers at once while the request still
 * runs; an error goes to the log.
 */
using System.Globalization;

/// <remarks>Other captains.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("PLAYER_INSPECT", "Inspect player in the game.", "PLAYER_INSPECT <player_id>")]
    public static string PlayerInspect(IReadOnlyList<string> arguments)
    {
        // A missing argument, text, a number beyond int and -1 are all refused before anything is
        // sent.
        if (arguments.Count == 0 || !int.TryParse(arguments[0], CultureInfo.InvariantCulture, out var id) || id == -1)
            return ConsoleController.Refuse("Please provide a numeric player id.");
        LoginMessages.PlayerInspectFlow.Execute(id, lockUi: false, reply => Log.Error($"Error: {reply.RequestText}")).Forget();
        return "Inspecting Player...";
    }
}
