/*
 * Adds a command that toggles a duel, held in a static field so that the next call finds it.
 */
using KelmSpace;

/// <remarks>Battles to look at.</remarks>
public sealed partial class KelmCommands
{
    private static SpaceDuel? _duel;

    [HostCommand("DUEL", "Has two ships fight before the camera; once more ends it", "DUEL [model] [model]")]
    public string Duel(IReadOnlyList<string> arguments)
    {
        // While a duel runs the arguments are ignored, so changing ships takes two calls.
        if (_duel.Live() is { } running)
        {
            running.Object.Destroy();
            return "The duel is over";
        }
        _duel = SpaceDuel.Begin(arguments.ElementAtOrDefault(0) ?? "model_cruiser", arguments.ElementAtOrDefault(1) ?? "model_warship");
        return "The duel begins";
    }
}
