/*
 * Registers the console command CREWCRAFT and carries out its subcommands. Execute picks one by
 * the first argument and returns the text to print at once. Work that has to wait for a reply runs
 * on after that and prints to ConsoleLog itself. The longest path is ExecuteCrewSourceAsync, which
 * loads the sources, has the archetype cache fetch what they name, lists them, and then opens a
 * source if a symbol was given.
 */
using System.Text;
using Game.Archetype;
using Utility.Cheats;

namespace Game.CrewCrafting;

/// <summary>Where crew members come from, and what keystones are worth.</summary>
public sealed class CrewCraftingCheats : CheatRegistrar
{
    private const double SourcesTimeout = 2;

    public override void RegisterCommands() => CommandDatabase.Register(["CREWCRAFT"], "Do things with crew crafting", "CREWCRAFT [open|soon|breakdown|crewsrc|dust]", Execute);

    private static string Execute(IReadOnlyList<string> arguments)
    {
        // Null when only the subcommand was typed.
        var symbol = arguments.ElementAtOrDefault(1);
        switch (arguments.FirstOrDefault()?.ToLowerInvariant())
        {
            case "open":
                CrewCraftingPanel.OpenWith().Forget();
                return "Opening CrewCraftingPanel";
            case "crewsrc":
                ExecuteCrewSourceAsync(symbol).Forget();
                return "";
            // Has to stand before the plain case, which relies on the symbol not being null.
            case "dust" when symbol is null:
                return ConsoleController.Refuse("CREWCRAFT dust <archetype_symbol>");
            case "dust":
                Ask(CrewCraftingMessages.Dust(symbol.ToLowerInvariant()),
                    static reply => ConsoleLog.Print($"Dusting completed. Received {CrewCraftingMessages.DustEphemeralResponse.Read(reply).IsmReceived} ISM for asset."));
                return "Dusting asset";
            default:
                return Help(["CREWCRAFT"]);
        }
    }

    private static async Task ExecuteCrewSourceAsync(string? symbol)
    {
        // Marks the command as running until the finally block clears it, which also happens on
        // the early returns and on exceptions.
        KelmCommands.AsynchCommandInProcess = true;
        try
        {
            var sources = await CrewSourceService.InitializeAsync(SourcesTimeout);
            var (cache, sold) = (ArchetypeCache.Get, sources.CommerceSources.ToList());
            // The symbol asked for joins the rewards, so that it is in the cache for the lookup
            // below even if no offer names it. OfType drops it when it is null.
            foreach (var wanted in sold.Select(offer => offer.Reward).Append(symbol).OfType<string>().Distinct()) cache.FetchBySymbol(wanted);
            // GetCached only finds what has arrived, so the listing has to wait.
            await cache.WaitForCompleteAsync();

            var text = new StringBuilder();
            foreach (var (reward, store, listing) in sold)
                if (cache.GetCached(reward) is ICrew) text.Append($"{reward} -> {store}.{listing}\n");
            foreach (var (feature, crew) in sources.FeatureExclusiveSources) text.Append($"{feature} -> {string.Join(',', crew)}\n");
            ConsoleLog.Print(text.ToString());
            if (symbol is null) return;

            // A symbol that is unknown, or not a crew member, gets an empty list and so ends in
            // the same message as crew without sources.
            if ((cache.GetCached(symbol) is ICrew member ? sources.SourcesForCrew(member) : []) is not [var first, ..])
            {
                ConsoleLog.Print("No sources found for " + symbol, ConsoleLineKind.Trouble);
                return;
            }
            ConsoleLog.Print("Trying to open source for " + symbol);
            CrewSourceService.GoToSource(first);
        }
        finally { KelmCommands.AsynchCommandInProcess = false; }
    }
}
