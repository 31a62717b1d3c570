/*
 * Registers the BRIDGE console command and carries out its subcommands. CaptainsBridgeOps picks a
 * handler by the number of arguments and the first word; the handlers that change something pass
 * an admin message to Ask and return a line for the console, while the list is answered from local
 * data.
 */
using Utility.Cheats;

namespace Game.CaptainsBridge;

/// <summary>The captain's bridges at any level.</summary>
public sealed class CaptainsBridgeCheats : CheatRegistrar
{
    private const string Name = "BRIDGE";

    public override void RegisterCommands() => CommandDatabase.Register([Name], "Perform bridge operations",
        "BRIDGE [LEVELUP] | [SETLEVEL <symbol> <level>] | [PROGRESS <percent integer>] | [SETBUFFLEVEL <buff_id> <level>] | RESETBUFFS", CaptainsBridgeOps);

    /// <summary>
    /// The count includes the subcommand itself, so setlevel with its symbol and level makes 3.
    /// Case doesn't matter in the first word. A known word with the wrong number of arguments ends
    /// in the refusal, just like an unknown one or an empty list.
    /// </summary>
    internal static string CaptainsBridgeOps(IReadOnlyList<string> arguments) => (arguments.Count, arguments.FirstOrDefault()?.ToLowerInvariant()) switch
    {
        (1, "list") => CaptainsBridgeList(),
        (2, "resetbuffs") => CaptainsBridgeResetBuffs(arguments[1]),
        (2, "levelup") => CaptainsBridgeSetLevel(arguments[1], -1),
        (3, "progress") => CaptainsBridgeProgress(arguments[1], arguments.RequireInt(2)),
        (3, "setlevel") => CaptainsBridgeSetLevel(arguments[1], arguments.RequireInt(2)),
        (4, "setbufflevel") => CaptainsBridgeSetBuffLevel(arguments[1], arguments.RequireInt(2), arguments[3]),
        _ => ConsoleController.Refuse("unrecognized bridge command: \n\n" + Help([Name])),
    };

    private static string CaptainsBridgeList() => $"Available Captain's bridges:\n{string.Join('\n', CaptainsBridgeRoot.AvailableBridgeSymbols)}\n\n";

    private static string CaptainsBridgeResetBuffs(string groupSymbol)
    {
        Ask(AdminMessages.CaptainsBridgeResetBuffs(groupSymbol));
        return "Resetting captains bridge buffs";
    }

    /// <param name="level">The next one when it is below 0.</param>
    private static string CaptainsBridgeSetLevel(string groupSymbol, int level)
    {
        // A level below 0, such as the -1 from levelup, goes into the message unchanged; here it
        // only alters the text.
        Ask(AdminMessages.CaptainsBridgeSetLevel(groupSymbol, level));
        return level < 0 ? "Leveling up Captain's Bridge" : $"Setting level {level} for Captain's Bridge [{groupSymbol}]";
    }

    private static string CaptainsBridgeProgress(string groupSymbol, int percent)
    {
        Ask(AdminMessages.CaptainsBridgeProgress(groupSymbol, percent));
        return $"Setting bridge progress to {percent}%";
    }

    private static string CaptainsBridgeSetBuffLevel(string buffSymbol, int level, string groupSymbol)
    {
        // Refused before anything is sent: 0 stops here, 1 goes through.
        if (level < 1) return ConsoleController.Refuse("Buff level must be greater than zero");
        Ask(AdminMessages.CaptainsBridgeSetBuffLevel(buffSymbol, level, groupSymbol));
        return $"Upgrading buff {buffSymbol}";
    }
}
