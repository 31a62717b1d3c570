/*
 * Registers console commands that drive voyages for testing, such as starting, refreshing,
 * reviving, recalling and finishing them. RegisterCommands gives the commands long names and short
 * aliases, and RunPart reaches the same handlers through those aliases when the player types
 * VOYAGES and a word. A typical handler checks its arguments, hands a request from VoyageMessages
 * to Ask and returns a line at once, while the outcome is printed later by a callback. OfActive
 * finds the running voyage for handlers that need one. Callbacks look the voyage up again through
 * Own, and some then refresh the open log or show the summary.
 */
using System.Collections;
using Game;
using Game.Archetype;
using ServerState.Voyage;
using Voyages;

namespace Utility.Cheats;

/// <summary>Voyages: on their way and home again in no time.</summary>
public sealed class VoyageCheats : CheatRegistrar
{
    private const string Usage = "Voyages [describe | start | summary \nrefresh | revive | recall \nspeedup | hp | proto \nfillcrew | queuedilemma";
    private const string StartUsage = "VSTART <voyage_symbol> <ship_id> <crew_symbols>";

    /// <summary>
    /// Looked up anew at each use, so a callback prints the voyage as it stands after the reply and
    /// not as it was when the command was typed. It can be null, which its users have to allow for.
    /// </summary>
    private static Voyage? Own => VoyageService.Instance.GetActiveVoyage();

    /// <summary>
    /// Null unless the log is the top panel and has been entered, so commands typed on another
    /// screen leave the UI alone.
    /// </summary>
    private static VoyageDetailsPanel? OpenLog => UIMgr.Instance.TopPanel is VoyageDetailsPanel { isEntered: true } panel ? panel : null;

    public override void RegisterCommands()
    {
        // This one has no alias of its own; its first argument picks the command, see RunPart.
        CommandDatabase.Register(["VOYAGES"], "Commands to test voyages", Usage, RunPart);
        Add("DESCRIBE", "VDESCRIBE", "Describes a console voyage", "VDESCRIBE <voyage_symbol>", Describe);
        Add("DESCRIBE-ACTIVE", "VACTIVE", "Describes active voyages", "VACTIVE", DescribeActive);
        Add("START", "VSTART", "Starts a console voyage", StartUsage, Start);
        Add("SUMMARY", "VSUMMARY", "Summarizes a console voyage", "VSUMMARY", OfActive(Summarize));
        Add("REFRESH", "VREFRESH", "Refreshes a console voyage", "VREFRESH", OfActive(Refresh));
        Add("REVIVE", "VREVIVE", "Revives a console voyage", "VREVIVE [<consumable symbol>]", OfActive(Revive));
        Add("RECALL", "VRECALL", "Recalls a console voyage", "VRECALL", OfActive(Recall));
        Add("SPEEDUP", "VSPEEDUP", "Speeds up a console voyage", "VSPEEDUP", OfActive(SpeedUp));
        Add("COMPLETE", "VCOMPLETE", "Completes a console voyage", "VCOMPLETE", OfActive(Complete));
        Add("CHANGEHP", "VHP", "Change a voyages hp to <amount>", "VHP <amount>", ChangeHp);
        Add("FILLCREW", "VFILLCREW", "Fills the crew slots with random owned crew", "VFILLCREW", FillCrew);
        Add("SELECT", "VSELECT", "Open the voyage select panel.", "VSELECT", Select);
        Add("EXCLUSIVE-CREW", "VEC", "List Voyage Exclusive Crew", "VEC", ListExclusiveCrew);
        Add("FASTFORWARD", "VFF", "Fast forwards the voyage by <seconds>", "VFF <seconds>", FastForward);
        Add("QDILEMMA", "VQD", "Forces the next encounter to be the dilemma <symbol>", "VQD <symbol>", QueueDilemma);
        Add("CALC", "VCALC", "Simulate Pending Phase Calculation State for Voyage Event", "VCALC <EventId> <1|0>", TogglePendingCalculation);

        // The long name is built here: "CALC" with "VCALC" registers VOYAGE-CALC and VCALC.
        // RunPart finds commands by alias, so an alias that is renamed must be changed there too.
        static void Add(string name, string alias, string description, string usage, ConsoleCommand.Callback run) =>
            CommandDatabase.Register(["VOYAGE-" + name, alias], description, usage, run);
    }

    /// <summary>
    /// Turns "VOYAGES start abc 5 11" into VSTART with the arguments "abc 5 11". No argument, or a
    /// word that the switch doesn't list, ends in the help text.
    /// </summary>
    private static string RunPart(IReadOnlyList<string> arguments)
    {
        // The listed words become their alias by a leading V, so "describe" gives "Vdescribe" for
        // VDESCRIBE, which relies on Find disregarding case. "queuedilemma" has to be mapped by
        // hand because its alias, VQD, is not built from the word.
        var name = arguments.FirstOrDefault() switch
        {
            "hp" => "VHP",
            "queuedilemma" => "VQD",
            "describe" or "start" or "summary" or "refresh" or "revive" or "recall" or "speedup" or "complete" or "fillcrew" => "V" + arguments[0],
            _ => null,
        };
        return name is null ? Help(["VOYAGES"]) : CommandDatabase.Find(name)!.Run([.. arguments.Skip(1)]);
    }

    /// <summary>
    /// Wraps a handler so that it gets the voyage along with its arguments. The lookup happens each
    /// time the command runs, not when it is registered, so it finds a voyage begun in the
    /// meantime, and the handler never sees null.
    /// </summary>
    private static ConsoleCommand.Callback OfActive(Func<Voyage, IReadOnlyList<string>, string> run) => arguments =>
        VoyageService.Instance.FindActiveCommon() is { } voyage ? run(voyage, arguments) : ConsoleController.Refuse("No ship of yours is on a voyage");

    private static string Describe(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return ConsoleController.Refuse("Please include a voyage symbol");
        // The callback ignores the reply and reads the description from VoyageService by symbol,
        // so the record has to be there by the time it runs.
        Ask(VoyageMessages.Describe(arguments[0]), _ => PrintDescription(arguments[0]));
        return "Retrieving Voyage";
    }

    private static void PrintDescription(string symbol)
    {
        // Reached when the service holds no description for the symbol, even after the server was
        // asked.
        if (VoyageService.Instance.GetVoyageDescription(symbol) is not { } voyage)
        {
            ConsoleLog.Print($"There is no voyage {symbol}", ConsoleLineKind.Trouble);
            return;
        }
        ConsoleLog.Print($"Voyage: '{voyage.name}'");
        ConsoleLog.Print(" Skills:");
        ConsoleLog.Print($"  Primary: {voyage.orderSkills?.primary_skill}");
        ConsoleLog.Print($"  Secondary: {voyage.orderSkills?.secondary_skill}");
        ConsoleLog.Print(" Crew Slots:");
        foreach (var slot in voyage.crewSlots)
        {
            ConsoleLog.Print($"   symbol: {slot.symbol}");
            ConsoleLog.Print($"   name: {slot.name}");
            ConsoleLog.Print($"   skill: {slot.skill}");
        }
        ConsoleLog.Print($"   {voyage.description}");
    }

    private static string DescribeActive(IReadOnlyList<string> arguments)
    {
        Ask(VoyageMessages.DescribeActiveVoyages(), static reply =>
        {
            // A reply without a "voyages" list counts as an empty one, and entries that are not
            // dictionaries are skipped, so the closing "Done" is printed in those cases too.
            foreach (var voyage in (reply.GetObjectByKey("voyages") as IList ?? Array.Empty<object>()).OfType<IDictionary<string, object?>>())
            {
                foreach (var (key, value) in voyage) ConsoleLog.Print($"    {key}: {value}");
                ConsoleLog.Print("=======================");
            }
            ConsoleLog.Print("Done");
        });
        return "Getting Descriptions:";
    }

    /// <summary>The crew are named by their ids.</summary>
    private static string Start(IReadOnlyList<string> arguments)
    {
        if (arguments.Count < 3) return ConsoleController.Refuse(StartUsage);
        // Everything after the symbol and the ship is crew: "abc 5 11 12" has four arguments, so
        // indexes 2 and 3 are read and the crew is 11 and 12, in the order typed.
        List<int> crew = [.. Enumerable.Range(2, arguments.Count - 2).Select(arguments.RequireInt)];
        Ask(VoyageMessages.ConsoleStart(arguments[0], arguments.RequireInt(1), crew), static _ => ConsoleLog.Print($"Successfully started voyage {Own?.id}"));
        return "Starting Voyage";
    }

    private static string Summarize(Voyage voyage, IReadOnlyList<string> arguments)
    {
        Ask(VoyageMessages.Summary(voyage.id), static _ => ConsoleLog.Print("Got a summary"));
        return "Summarizing Voyage";
    }

    private static string Refresh(Voyage voyage, IReadOnlyList<string> arguments)
    {
        // Not awaited, so the command can return its line while the reply is still on its way.
        RefreshAsync(voyage.id).Forget();
        return "Refreshing Voyage";
    }

    /// <summary>
    /// Asks for the whole story and prints it line by line, after the antimatter that is left. It
    /// awaits the reply itself instead of using Ask, and so has to report errors and keep the
    /// in-process flag on its own.
    /// </summary>
    private static async Task RefreshAsync(int voyageId)
    {
        // Set before the first await, so it is already on when Refresh returns. The finally block
        // clears it after success, an error reply or an exception; otherwise it would stay on.
        KelmCommands.AsynchCommandInProcess = true;
        try
        {
            var reply = await VoyageMessages.Refresh(voyageId, newOnly: false);
            if (reply.IsError)
            {
                KelmCommands.Report(reply);
                return;
            }
            ConsoleLog.Print($"Voyage has {Own?.hp} resources remaining");
            foreach (var line in Ephemeral.DeserializeResponse<NarrativeLog>(reply).narrativeEvents) ConsoleLog.Print($"{line.index} - {line.counter} : {line.text}");
            if (Own is { state: Voyage.State.failed }) ConsoleLog.Print("Your voyage has run out of resources!");
        }
        finally { KelmCommands.AsynchCommandInProcess = false; }
    }

    private static string Revive(Voyage voyage, IReadOnlyList<string> arguments)
    {
        var request = VoyageMessages.Revive(voyage.id);
        // Only exactly one argument asks for a revival by item; with none, or with several, the
        // plain request goes out.
        if (arguments is [var symbol])
        {
            if (symbol != VoyageConsumableArchetype.VoyageRevivalTokenSymbol) return ConsoleController.Refuse("Wrong consumable type");
            if (Character.Get.GetFirstItemOfType(ItemType.VoyageConsumable, symbol) is not { } item) return ConsoleController.Refuse("Unable to revive: No matching consumable found");
            // Replaces the plain request, so just one revival is sent. It goes to the same path,
            // with the item's archetype added.
            request = VoyageMessages.ReviveWithConsumable(voyage.id, item.ArchetypeId);
        }
        Ask(request, static _ =>
        {
            ConsoleLog.Print("Your voyage has been revived!");
            ConsoleLog.Print($"It now has {Own?.hp} resources remaining");
            ShowInLog();
        });
        return "Reviving Voyage";
    }

    private string Recall(Voyage voyage, IReadOnlyList<string> arguments)
    {
        // The log index and antimatter that the client holds now are sent as what the player has
        // last seen.
        Ask(VoyageMessages.Recall(voyage.id, voyage.logIndex, voyage.hp), AfterChange);
        return "Recalling Voyage";
    }

    private static string SpeedUp(Voyage voyage, IReadOnlyList<string> arguments)
    {
        Ask(VoyageMessages.Speedup(voyage.id), AfterReturn);
        return "Speeding Up Voyage";
    }

    private static string Complete(Voyage voyage, IReadOnlyList<string> arguments)
    {
        Ask(VoyageMessages.Complete(voyage.id), AfterReturn);
        return "Completing Voyage";
    }

    /// <summary>
    /// Shared by SpeedUp and Complete. Rewards gives the granted loot if there is any and the
    /// pending loot otherwise; if Own is null by now, the console says that none were found.
    /// </summary>
    private static void AfterReturn(NetMsg.Response reply)
    {
        ConsoleLog.Print("Successfully completed voyage");
        ConsoleLog.Print("Congrats! You received:");
        if (Own?.Rewards() is { Count: > 0 } rewards) rewards.ForEach(reward => ConsoleLog.Print($"   {reward.quantity}x {reward.symbol}"));
        else ConsoleLog.Print("   No rewards found.");
        // The summary opens only over the log; from any other screen the console lines are all
        // there is.
        if (OpenLog is not null && Own is { } voyage) VoyageSummaryPanel.Open(voyage);
    }

    private string ChangeHp(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return ConsoleController.Refuse("VHP <amount> <optional : voyage_id>");
        var amount = arguments.RequireInt(0);
        // "VHP 50" is for the active voyage, "VHP 50 42" for the voyage with id 42.
        if (Find(arguments) is not { } voyage) return ConsoleController.Refuse("Voyage not found");
        Ask(VoyageMessages.ChangeHP(voyage.id, amount), AfterChange);
        return $"Changing Voyage HP by {amount}";
    }

    private string FastForward(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return ConsoleController.Refuse("vff <seconds> <optional : voyage id>");
        var seconds = arguments.RequireInt(0);
        if (Find(arguments) is not { } voyage) return ConsoleController.Refuse("Voyage with this id not found");
        Ask(VoyageMessages.FastForward(voyage.id, seconds), AfterChange);
        return $"Fast forwarding voyage by {seconds} seconds";
    }

    /// <summary>The voyage of the second argument, or the active one.</summary>
    private static Voyage? Find(IReadOnlyList<string> arguments) =>
        arguments.Count == 2 ? VoyageService.Instance.FindVoyageById(arguments.RequireInt(1)) : VoyageService.Instance.FindActiveCommon();

    /// <summary>
    /// Not static, unlike ShowInLog, because it goes through StandardSuccess first; Recall,
    /// ChangeHp and FastForward are instance methods for its sake.
    /// </summary>
    private void AfterChange(NetMsg.Response reply)
    {
        StandardSuccess(reply);
        ShowInLog();
    }

    /// <summary>Whoever reads the log sees what has changed.</summary>
    private static void ShowInLog() => OpenLog?.GetNarrativeLog().Forget();

    private static string QueueDilemma(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return ConsoleController.Refuse("VQD <symbol>");
        // The symbol is checked before the voyage, so a bare VQD shows its usage even when no ship
        // is under way. The wrapped handler is then built and run on the spot.
        return OfActive(static (voyage, arguments) =>
        {
            Ask(VoyageMessages.QueueDilemma(voyage.id, arguments[0]));
            return $"Queueing dilemma {arguments[0]}";
        })(arguments);
    }

    private static string FillCrew(IReadOnlyList<string> arguments)
    {
        // The seats are filled in the open panel, so the command needs the panel to be entered,
        // not merely to exist.
        if (UIMgr.Instance.FindPanel<VoyageSelectPanel>() is not { isEntered: true } panel) return ConsoleController.Refuse("Open the preparations of a voyage first: VSELECT");
        panel.FillPosts();
        return "Filled crew slots with random crew";
    }

    private static string Select(IReadOnlyList<string> arguments)
    {
        UIMgr.Instance.GotoPanel<VoyageSelectPanel>();
        return "Launched the voyage select panel";
    }

    private static string ListExclusiveCrew(IReadOnlyList<string> arguments)
    {
        ConsoleLog.Print("List of owned Voyage Exclusive crew");
        foreach (var member in Character.Get.crew)
            if (member.IsVoyageExclusive(out var antimatter)) ConsoleLog.Print($"name: {member.name} | symbol: {member.symbol} | antimatter_bonus: {antimatter}");
        return "-------------";
    }

    /// <summary>
    /// Flips the flag of one event. Clearing it is done on the event directly, while setting it
    /// goes through GameEventService with the event's instance id. The line returned reads the flag
    /// afterwards, so it shows the new state.
    /// </summary>
    private static string TogglePendingCalculation(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return ConsoleController.Refuse("VCALC <eventId>");
        if (ConsoleArguments.ToInt(arguments[0]) is not { } id) return ConsoleController.Refuse("Wrong eventId argument");
        if (Character.Get.FindEvent(id) is not { } counted) return ConsoleController.Refuse("Event with this id not found");
        if (counted.PendingCalculation) counted.SetPendingCalculation(false);
        else GameEventService.OnPhaseCalculationStarted(counted.instance_id);
        return $"Voyage Event Pending Calculation Flag changed to {counted.PendingCalculation} successfully!";
    }
}
