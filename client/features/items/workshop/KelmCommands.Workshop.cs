/*
 * Opens the workshop from a typed command, which answers at once while OpenWorkshop fetches the
 * items; the order of the symbols becomes the path from the wanted item down to the part.
 */
using Game.Archetype;
using Game.CrewQuarters;

/// <remarks>The workshop.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("WORKSHOP", "Opens the workshop for an item, or for a part of one", "WORKSHOP <symbol> [part]")]
    public string Workshop(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["WORKSHOP"]);
        // Raised before the task starts; its finally block lowers it again, even when a lookup
        // throws.
        AsynchCommandInProcess = true;
        OpenWorkshop([.. arguments]).Forget();
        return $"Opening the workshop for {arguments[^1]}";
    }

    private static async Task OpenWorkshop(string[] symbols)
    {
        try
        {
            var path = await Task.WhenAll(symbols.Select(symbol => ArchetypeCache.Get.FetchBySymbolAsync<ItemArchetype>(symbol)));
            var wearer = Character.Get.crew.First(crew => crew is { Available: true, IsImmortal: false });
            new CrewQuartersCraftPanelContext(new(wearer, 0), path[0]!) { breadcrumbs = [.. path.OfType<ItemArchetype>()] }.Resume();
        }
        finally { AsynchCommandInProcess = false; }
    }
}
