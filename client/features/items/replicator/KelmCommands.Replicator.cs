/*
 * Lets a host command reset the replicator, or open its panel for the item that a symbol names.
 */
using Game.Archetype;

/// <remarks>The replicator.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("REPLICATOR REPL", "Replicator related commands", "REPL[ICATOR] reset | <symbol>")]
    public string Replicator(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["REPLICATOR"]);
        // Any beginning of the word counts, so "r" and "res" reset too, and are not looked up as
        // symbols.
        if ("reset".StartsWith(arguments[0], StringComparison.Ordinal))
        {
            Ask(AdminMessages.ResetReplicator());
            return "resetting replicator...";
        }
        ItemArchetypeCache.WithArchetype(arguments[0], static archetype =>
        {
            if (archetype is not null) ReplicatorPanel.Open(archetype, null, null);
        });
        return "opening replicator...";
    }
}
