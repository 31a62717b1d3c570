/*
 * Registers console commands that equip Relikits, change or query continuum data on the server and
 * open the mission panel. A handler checks the argument count first, because Read indexes the list
 * directly, then parses its numbers with Read and, for equipping and removing, bounds the slot
 * with IsSlot. The string it returns speaks only of sending; the outcome is reported later by the
 * callbacks given to Send. While a request is out, Send keeps KelmCommands.AsynchCommandInProcess
 * raised.
 */
using Utility.Cheats;

namespace Game.Continuum;

/// <summary>The equipment of those who can get no better, and the containers that lead to it.</summary>
public sealed class ContinuumCheats : CheatRegistrar
{
    /// <summary>
    /// Valid slots run from 0 to SlotCount - 1. The refusal text in IsSlot spells out 0 - 3 by
    /// hand, so the two must change together.
    /// </summary>
    private const int SlotCount = 4;

    public override void RegisterCommands()
    {
        CommandDatabase.Register(["SET-RELIKIT"], "Set Relikit to crew's Relikit slot.", "SET-RELIKIT <crew id> <relikit symbol> <slot index>", SetRelikit);
        CommandDatabase.Register(["RM-RELIKIT"], "Remove Relikit from crew's Relikit slot.", "RM-RELIKIT <crew id> <slot index>", RemoveRelikit);
        CommandDatabase.Register(["E-RELIKIT"], "Set data expiring for crew's Relikit slot.", "E-RELIKIT <crew id> <slot index> <seconds>", RelikitExpiring);
        CommandDatabase.Register(["ZENTRITS"], "Add Zentrits to crew.", "ZENTRITS <crew id> <zentrit change>", AddZentrits);
        CommandDatabase.Register(["OPEN-CM"], "Opens Continuum Mission Panel", "OPEN-CM", OpenContinuumMissionPanel);
        CommandDatabase.Register(["TEST-GET-CONTAINERS"], "Calls continuum/containers to test serialization", "TEST-GET-CONTAINERS", TestGetContainersMessage);
        CommandDatabase.Register(["TEST-ADD-QUELLONS"], "Calls continuum/add_quellons to test serialization", "TEST-ADD-QUELLONS <amount> <index>", TestAddQuellonsMessage);
        CommandDatabase.Register(["TEST-REDEEM-CONTAINER"], "Calls continuum/redeem_container to test serialization", "TEST-REDEEM-CONTAINER <index>", TestRedeemContainerMessage);
        CommandDatabase.Register(["FILL-CONTAINERS"], "Fill all containers", "FILL-CONTAINERS", FillContainers);
        CommandDatabase.Register(["COMPLETE-QUEST-CHAIN"], "Complete continuum quest chain", "COMPLETE-QUEST-CHAIN <difficulty>", CompleteQuestChain);
    }

    /// <summary>
    /// The equip message needs an item id, so the typed symbol is first looked up among the
    /// player's Relikits. That happens before the numbers are parsed, so an unknown symbol is
    /// refused even if the crew id is malformed too.
    /// </summary>
    private static string SetRelikit(IReadOnlyList<string> arguments)
    {
        if (arguments.Count < 3) return Help(["SET-RELIKIT"]);
        if (Character.Get.items.Find(item => item.Type == ItemType.Relikit && item.symbol == arguments[1]) is not { } item)
            return ConsoleController.Refuse($"No item with symbol {arguments[1]} could be found in your inventory.");
        // The chain stops at the first check that fails, so fault holds the message of exactly
        // that check. Past this line crew and slot are both parsed and the slot is in range.
        if (!Read(arguments, 0, "crew id", out var crew, out var fault) || !Read(arguments, 2, "slot index", out var slot, out fault) || !IsSlot(slot, out fault)) return fault;
        return Send(ItemMessages.Equip(crew, item.id, slot), "Request to equip sent.", "Request to equip");
    }

    private static string RemoveRelikit(IReadOnlyList<string> arguments)
    {
        if (arguments.Count < 2) return Help(["RM-RELIKIT"]);
        if (!Read(arguments, 0, "crew id", out var crew, out var fault) || !Read(arguments, 1, "slot index", out var slot, out fault) || !IsSlot(slot, out fault)) return fault;
        return Send(ItemMessages.UnequipRelikit(crew, slot), "Request to unequip sent", "Request to unequip");
    }

    private static string RelikitExpiring(IReadOnlyList<string> arguments)
    {
        if (arguments.Count < 3) return Help(["E-RELIKIT"]);
        if (!Read(arguments, 0, "crew id", out var crew, out var fault) || !Read(arguments, 1, "slot index", out var slot, out fault)
            || !Read(arguments, 2, "seconds", out var seconds, out fault)) return fault;
        // Calls the callback overload directly, because a failure here goes to the ErrorPanel with
        // the server's reply instead of being printed as a plain console line.
        Send(AdminMessages.SetCrewSlotExpiring(crew, slot, seconds), static _ => ConsoleLog.Print("Request to set slot seconds successful."), static reply => ErrorPanel.TryHandleError(reply));
        return "Request to set slot seconds sent.";
    }

    private static string AddZentrits(IReadOnlyList<string> arguments)
    {
        if (arguments.Count < 2) return Help(["ZENTRITS"]);
        if (!Read(arguments, 0, "crew id", out var crew, out var fault) || !Read(arguments, 1, "zentrit change", out var change, out fault)) return fault;
        return Send(AdminMessages.AddZentrits(crew, change), "Request to add Zentrits sent.", "Request to add Zentrits", "successful.");
    }

    private static string OpenContinuumMissionPanel(IReadOnlyList<string> arguments)
    {
        UIMgr.Instance.GotoPanel<ContinuumMissionPanel>();
        return "Opening ContinuumMissionPanel";
    }

    private static string TestGetContainersMessage(IReadOnlyList<string> arguments) =>
        Send(ContinuumMessages.GetContainers(), "Request to get containers sent.", "Request to get containers", "successful.");

    private static string TestAddQuellonsMessage(IReadOnlyList<string> arguments)
    {
        if (arguments.Count < 2) return Help(["TEST-ADD-QUELLONS"]);
        if (!Read(arguments, 0, "amount", out var amount, out var fault) || !Read(arguments, 1, "index", out var index, out fault)) return fault;
        return Send(ContinuumMessages.AddQuellons(amount, index), "Request to add quellons sent.", "Request to add quellons", "successful.");
    }

    private static string TestRedeemContainerMessage(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["TEST-REDEEM-CONTAINER"]);
        // Read runs before either branch is chosen, so index is set when the request is built and
        // fault holds the refusal otherwise.
        return Read(arguments, 0, "index", out var index, out var fault)
            ? Send(ContinuumMessages.RedeemContainer(index), "Request to redeem container sent.", "Request to redeem container", "successful.")
            : fault;
    }

    private static string FillContainers(IReadOnlyList<string> arguments) =>
        Send(ContinuumMessages.FillContainers(), "Request to fill containers sent.", "Request to fill containers", "successful.");

    private static string CompleteQuestChain(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["COMPLETE-QUEST-CHAIN"]);
        // A null from ToInt means that the text could not be parsed. A parsed 0 still matches the
        // pattern and is sent like other numbers.
        return ConsoleArguments.ToInt(arguments[0]) is { } difficulty
            ? Send(ContinuumMessages.CompleteQuestChain(difficulty), "Request to complete quest chain sent.", "Request to complete quest chain", "successful.")
            : ConsoleController.Refuse($"Failed to parse argument  {arguments[0]}");
    }

    /// <summary>
    /// Builds both outcome lines from the same words: "Request to equip" becomes "Request to equip
    /// was successful." or "Request to equip failed." It returns the sent text at once, before the
    /// reply is in.
    /// </summary>
    private static string Send(NetMsg.Builder request, string sent, string what, string success = "was successful.")
    {
        Send(request, _ => ConsoleLog.Print($"{what} {success}"), _ => ConsoleLog.Print($"{what} failed.", ConsoleLineKind.Trouble));
        return sent;
    }

    /// <summary>Scripts wait for the answer.</summary>
    private static void Send(NetMsg.Builder request, NetMsg.CallbackDelegate success, NetMsg.CallbackDelegate failure)
    {
        // Raised before sending, so that a reply cannot lower the flag before it was set.
        KelmCommands.AsynchCommandInProcess = true;
        // Both outcomes pass through Then, because a path that left the flag raised would keep
        // scripts waiting.
        request.OnSuccess(Then(success)).OnError(Then(failure)).Send();

        static NetMsg.CallbackDelegate Then(NetMsg.CallbackDelegate answer) => reply =>
        {
            // Lowered before the answer runs, so the flag is down even if the callback throws.
            KelmCommands.AsynchCommandInProcess = false;
            answer(reply);
        };
    }

    /// <summary>
    /// The place must exist in the list, which callers ensure by their count check. Text that ToInt
    /// cannot parse gives number 0, a fault naming the argument and false; the 0 only satisfies the
    /// out parameter, so callers go by the returned value.
    /// </summary>
    private static bool Read(IReadOnlyList<string> arguments, int place, string name, out int number, out string fault)
    {
        var read = ConsoleArguments.ToInt(arguments[place]);
        number = read ?? 0;
        fault = read is null ? ConsoleController.Refuse($"Failed to parse argument '{name}'") : "";
        return read is not null;
    }

    /// <summary>
    /// With SlotCount at 4, slot 3 passes while -1 and 4 are refused. The result is read back from
    /// the length of fault, so it relies on Refuse returning some text.
    /// </summary>
    private static bool IsSlot(int slot, out string fault)
    {
        fault = slot is < 0 or >= SlotCount ? ConsoleController.Refuse("Slot index is out of range. Valid range is 0 - 3.") : "";
        return fault.Length == 0;
    }
}
