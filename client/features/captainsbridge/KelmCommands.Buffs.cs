/// <remarks>What strengthens the whole crew.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("GIVE-BUFF GB GIVE_BUFF", "Gives a buff to a character", "GIVE-BUFF archetype")]
    public string GiveBuff(IReadOnlyList<string> arguments)
    {
        // Without an archetype there is nothing to ask for, so the help of this command is
        // returned. Arguments after the first are ignored.
        if (arguments.Count == 0) return Help(["GIVE-BUFF"]);
        Ask(AdminMessages.GiveBuff(arguments[0]));
        // Says only that the request was made. No result of it is looked at here.
        return $"Giving buff {arguments[0]}...";
    }

    [HostCommand("REMOVE-BUFF RB REMOVE_BUFF", "Removes a buff from a character", "REMOVE-BUFF archetype")]
    public string RemoveBuff(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["REMOVE-BUFF"]);
        Ask(AdminMessages.RemoveBuff(arguments[0]));
        return $"Removing buff {arguments[0]}...";
    }

    [HostCommand("CLEARBUFFS", "Clear character buff cache", "CLEARBUFFS")]
    public string ClearBuffs(IReadOnlyList<string> arguments)
    {
        Ask(AdminMessages.ClearBuffs());
        return "Request sent.";
    }

    [HostCommand("LISTBUFFS", "Lists the current buffs the player has", "LISTBUFFS")]
    public string ListBuffs(IReadOnlyList<string> arguments)
    {
        var captain = Character.Get;
        // Describe numbers the buffs per source: two from the collection and one from the starbase
        // get the indexes 0, 1 and 0, and the count below is 3.
        List<string> lines = [.. Describe("Collection", captain.crewCollectionBuffs), .. Describe("Starbase", captain.starbaseBuffs), .. Describe("Captain's Bridge", captain.captainsBridgeBuffs)];
        // The lines end with their own line break, so they are joined without a separator.
        return $"Found {lines.Count} buffs.\n{string.Concat(lines)}";

        static IEnumerable<string> Describe(string source, List<Buff> buffs) =>
            buffs.Select((buff, index) => $"{source} Buff {index}: {buff.symbol} SN:{buff.shortName} Qty:{buff.buffValue}\n");
    }

    [HostCommand("RESETBUFFPIPS", "Resets the buffs that have been viewed", "RESETBUFFPIPS [starbase | cc]")]
    public string ResetBuffPips(IReadOnlyList<string> arguments)
    {
        // The pattern takes exactly one argument in this spelling. None, two, or "Starbase" with a
        // capital fall through to the help.
        if (arguments is ["starbase"])
        {
            // A panel that exists but isn't entered is refused as well, since the pips are reset
            // through the open panel.
            if (UIMgr.Instance.FindPanel<StarbaseMainPanel>() is not { isEntered: true } starbase) return ConsoleController.Refuse("ERROR! - Unable to find StarbaseMainPanel");
            starbase.ResetBuffPips();
            return "Starbase Pips reset";
        }
        // Tested after "starbase", so whatever is neither of the two words ends here.
        if (arguments is not ["cc"]) return Help(["RESETBUFFPIPS"]);
        if (UIMgr.Instance.FindPanel<StasisVaultPanel>() is not { isEntered: true } panel) return ConsoleController.Refuse("ERROR! - Unable to find StasisVaultPanel");
        panel.ResetBuffPips();
        return "Crew collection Pips reset";
    }
}
