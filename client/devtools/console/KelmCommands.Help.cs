/*
 * Answers the console commands HELP and ECHO, and turns typed references into game events or crew
 * members. HELP and ECHO return their text, and HELP without a name also logs the list line by
 * line. Both lookups read the reference as a number through ConsoleArguments.ToInt and give null
 * when nothing matches, which their callers have to handle.
 */
using System.Text;

/// <remarks>Help, and what several commands look up.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("HELP", "Displays help information for the given command.", "HELP [command]")]
    public static string Help(IReadOnlyList<string> arguments)
    {
        if (arguments is [var name, ..])
            return CommandDatabase.Find(name)?.HelpText ?? $"Cannot find help information about {name.ToUpperInvariant()}. Are you sure it is a valid command?";
        var text = new StringBuilder("Listing commands:\n");
        foreach (var command in CommandDatabase.All)
        {
            var line = $"{command.Usage} - {command.Description}";
            Log.Info(line);
            text.Append(line).Append('\n');
        }
        return text.ToString();
    }

    /// <summary>The event of an id; without one, or for "*", the first.</summary>
    public static GameEvent? ResolveEvent(string? reference)
    {
        if (reference is null or "*") return Character.Get.Events.FirstOrDefault();
        // Text that isn't a number gives null here; it doesn't fall back to the first event.
        return ConsoleArguments.ToInt(reference) is { } id ? Character.Get.FindEvent(id) : null;
    }

    [HostCommand("ECHO", "Repeat message to console.", "ECHO <message>")]
    public static string Echo(IReadOnlyList<string> arguments) => string.Join(' ', arguments);

    /// <summary>One of the player's crew, by id or else by symbol.</summary>
    public static Crew? FindCrew(string idOrSymbol)
    {
        // A number that is no crew member's id goes on to the symbol search too.
        if (ConsoleArguments.ToInt(idOrSymbol) is { } id && Character.Get.FindCrew(id) is { } member) return member;
        ConsoleLog.Print($"No crew with ID {idOrSymbol}found, searching by symbol.");
        return Character.Get.crew?.Find(other => other.symbol == idOrSymbol);
    }
}
