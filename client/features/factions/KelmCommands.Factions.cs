/// <remarks>What factions think of the captain.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("REP", "Display or modify player faction reputation.", "REP [faction_symbol] [amount]")]
    public string Reputation(IReadOnlyList<string> arguments)
    {
        // Exactly two arguments change a reputation. With any other number, even one, the command
        // only prints the list.
        if (arguments is [var faction, _])
        {
            // The list goes along as a callback, so the text returned here does not contain it.
            Ask(AdminMessages.ModifyReputation(faction, arguments.RequireInt(1)), static _ => PrintFactionsToConsole());
            return "Request sent.";
        }
        PrintFactionsToConsole();
        return "";
    }

    [HostCommand("SHUTTLE_MISSION_COUNT SMC", "Change the count of completed shuttle missions for a faction", "SHUTTLE_MISSION_COUNT [faction_symbol] [amount]")]
    public string OverrideCompletedShuttleMissionCount(IReadOnlyList<string> arguments)
    {
        if (arguments is not [var faction, _]) return ConsoleController.Refuse("");
        Ask(AdminMessages.OverrideCompletedShuttleMissionCount(faction, arguments.RequireInt(1)));
        return "Request sent.";
    }

    [HostCommand("EXPIREFACTIONWINNER EFW", "Expire all faction winner rewards in set time.", "EXPIREFACTIONWINNER <seconds>")]
    public string ExpireFactionWinnerCommand(IReadOnlyList<string> arguments)
    {
        // Without exactly one argument the refusal carries the help text, looked up by the short
        // name.
        if (arguments.Count != 1) return ConsoleController.Refuse(Help(["EFW"]));
        Ask(AdminMessages.ExpireFactionWinners(arguments.RequireInt(0)));
        return "Expiring faction winnners...";
    }

    /// <summary>
    /// Prints the reputations that the client holds at this moment and asks nobody. Numbers start
    /// at 1, so the faction at index 0 is printed as "1."; an empty list gives only "None.".
    /// </summary>
    private static void PrintFactionsToConsole()
    {
        ConsoleLog.Print("Faction Reputations:");
        var factions = Character.Get.factions;
        if (factions.Count == 0) ConsoleLog.Print("  None.");
        foreach (var (i, faction) in factions.Index()) ConsoleLog.Print($"  {i + 1}. {faction.name}: {faction.reputation}");
    }
}
