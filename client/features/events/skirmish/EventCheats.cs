/*
 * Registers three console commands that show or change a running skirmish. A handler chooses a
 * branch by its first argument and falls back to the help text when no branch fits. The chosen
 * branch goes through InSkirmish, which finds the event and its skirmish content or refuses, so
 * the branches need no null checks for these. Requests leave through Ask, and the text returned
 * beside them tells only that something was sent, not how it ended.
 */
using System.Text;
using ShipBattle;

namespace Utility.Cheats;

/// <summary>Skirmishes of events, at the battle that one wants to see.</summary>
public sealed class EventCheats : CheatRegistrar
{
    private const string NoSkirmish = "Requires a running Skirmish Event";

    public override void RegisterCommands()
    {
        CommandDatabase.Register(["INTEL"], "Give Intel.", "INTEL <amount> [<id>]", GiveIntel);
        CommandDatabase.Register(["SKIRMISH", "SK"], "Skirmish Event operations.", "SKIRMISH [START | DETAILS | RESET | REPAIR | LOOT | DIFFICULTY <difficulty>] [<id>]", Skirmish);
        CommandDatabase.Register(["SKIRMISHPREPARE", "SKP"], "Skirmish Event operations.",
            "SKIRMISHPREPARE [ASSIGNSHIP <shipId> | ADDCREW <crewId> <slot> | REMOVECREW <crewId>] <difficulty> [<id>]", Prepare);
    }

    /// <summary>
    /// The amount is read inside the callback, so a missing event is refused before the amount is
    /// parsed. INTEL 50 gives 50 to the first event in its skirmish phase, INTEL 50 7 to the event
    /// that 7 resolves to.
    /// </summary>
    private static string GiveIntel(IReadOnlyList<string> arguments) => arguments.Count == 0 ? Help(["INTEL"]) : InSkirmish(arguments.ElementAtOrDefault(1), (running, _) =>
    {
        var amount = arguments.RequireInt(0);
        Ask(AdminMessages.GiveIntel(running.instance_id, amount));
        return $"Giving {amount} Intel...";
    });

    /// <summary>
    /// The words are matched in lower case. A difficulty without a value fails its guard and ends
    /// at the help text. Start, details and difficulty take an event id; reset, repair and loot
    /// take none and act on the first event in its skirmish phase.
    /// </summary>
    private static string Skirmish(IReadOnlyList<string> arguments) => arguments.FirstOrDefault() switch
    {
        "start" or "s" => InSkirmish(arguments.ElementAtOrDefault(1), static (running, _) =>
        {
            Ask(ShipBattleMessages.StartForEventCheat(running.instance_id, running.opened_phase), reply => Fight(reply, running));
            return "Battle start sent...";
        }),
        "details" or "d" => InSkirmish(arguments.ElementAtOrDefault(1), static (_, skirmish) => Describe(skirmish)),
        "difficulty" or "dif" when arguments.Count > 1 => InSkirmish(arguments.ElementAtOrDefault(2), (running, _) =>
        {
            Ask(EventMessages.SkirmishDifficulty(running.instance_id, running.opened_phase, arguments[1]));
            return "Difficulty sent...";
        }),
        "reset" or "r" => InSkirmish(null, static (running, _) =>
        {
            Ask(EventMessages.ResetSkirmishProgression(running.instance_id, running.opened_phase));
            return "Reset request sent...";
        }),
        "repair" or "rh" => AfterVictory(EventMessages.SkirmishHullRepair, "Repair request sent..."),
        "loot" or "l" => AfterVictory(EventMessages.SkirmishClaimLoot, "Claim request sent..."),
        _ => Help(["SKIRMISH"]),
    };

    /// <summary>
    /// The guards count the subcommand too, so that the indexes read in the callbacks exist. In
    /// addcrew 12 3 elite there are four arguments: crew 12, slot 3 and the difficulty at index 3;
    /// an event id would follow at index 4.
    /// </summary>
    private static string Prepare(IReadOnlyList<string> arguments) => arguments.FirstOrDefault() switch
    {
        "assignship" or "as" when arguments.Count > 2 => InSkirmish(arguments.ElementAtOrDefault(3), (running, _) =>
        {
            Ask(ShipMessages.ShipForEvent(arguments.RequireInt(1), running.instance_id, running.opened_phase, arguments[2]));
            return "Ship request sent...";
        }),
        "addcrew" or "ac" when arguments.Count > 3 => InSkirmish(arguments.ElementAtOrDefault(4), (running, _) =>
        {
            Ask(BattleStationsMessages.AddCrewForEvent(arguments.RequireInt(1), arguments.RequireInt(2), running.instance_id, running.opened_phase, arguments[3]));
            return "Crew assign request sent...";
        }),
        "removecrew" or "rc" when arguments.Count > 2 => InSkirmish(arguments.ElementAtOrDefault(3), (running, _) =>
        {
            Ask(BattleStationsMessages.RemoveCrewForEvent(arguments.RequireInt(1), running.instance_id, running.opened_phase, arguments[2]));
            return "Crew assign request sent...";
        }),
        _ => Help(["SKIRMISHPREPARE"]),
    };

    /// <param name="reference">The id of the event; without one, the first that has a skirmish.</param>
    private static string InSkirmish(string? reference, Func<GameEvent, GameEvent.SkirmishEventContent, string> run)
    {
        var found = reference is null or "*" ? Character.Get.Events.Find(static running => running.IsSkirmishPhase) : KelmCommands.ResolveEvent(reference);
        // The pattern fails both for no event and for an event without skirmish content, so run
        // gets neither as null.
        return found is { SkirmishContent: { } skirmish } ? run(found, skirmish) : ConsoleController.Refuse(NoSkirmish);
    }

    private static string AfterVictory(Func<int, int, NetMsg.Builder> request, string answer) => InSkirmish(null, (running, skirmish) =>
    {
        // The progress is checked before anything is sent, and only a won battle lets the request
        // out.
        if (skirmish.currentProgress != GameEvent.SkirmishEventContent.ProgressSuccess) return ConsoleController.Refuse("Only allowed after winning a battle");
        Ask(request(running.instance_id, running.opened_phase));
        return answer;
    });

    /// <summary>Whoever has fought is back in the skirmish.</summary>
    private static void Fight(NetMsg.Response reply, GameEvent running)
    {
        var battle = new Battle();
        reply.DeserializeInto("ship_battle", battle);
        ShipBattlePanel.Open(battle, new SkirmishQuestContext(running));
    }

    private static string Describe(GameEvent.SkirmishEventContent skirmish)
    {
        // The blank line at the end of the literal leaves a line break after the start cost, so
        // that the first difficulty begins on a line of its own.
        var text = new StringBuilder($"""
            Current Difficulty: {skirmish.currentDifficulty}
            Progress: {skirmish.currentProgress}
            Battle Index: {skirmish.battleIndex}
            Current Hull: {skirmish.hull}
            Max Hull: {skirmish.maxHull}
            Exp Hull Repair: {skirmish.expHullRepair}
            Current Intel: {skirmish.currency?.Balance}
            Start Cost: {skirmish.startCost}

            """);
        foreach (var (difficulty, config) in skirmish.configs)
        {
            text.Append($"{difficulty}: Ship ID: {config.current_ship_id}\n");
            foreach (var station in config.battleStations) text.Append($"Crew ID: {station.crewID} Slot: {station.shipSlot}\n");
        }
        return text.ToString();
    }
}
