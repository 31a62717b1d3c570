/*
 * Adds console commands that bring an event's voyage to an encounter or set the delay of a phase
 * on the server. MeetEnemies checks that an event is in its voyage phase, answers the console at
 * once and leaves the rest to MeetEnemiesAsync. That one awaits BringAboutAsync, which finds or
 * begins the voyage, queues the encounter and moves time forward, and then opens the contest panel
 * or prints that nobody came.
 */
using Game;
using ServerState.Voyage;
using Voyages;

namespace Utility.Cheats;

/// <summary>The voyages of events: at the moment that one wants to see.</summary>
public sealed class EncounterCheats : CheatRegistrar
{
    private const string FirstEncounter = "the_narrow_bridge";

    public override void RegisterCommands()
    {
        CommandDatabase.Register(["VOYAGE-ENCOUNTER", "VENCOUNTER"], "Has enemies bar the way of an event's voyage, which begins if there is none", "VENCOUNTER [<symbol>]", MeetEnemies);
        CommandDatabase.Register(["SETPHASECOMPLETIONDELAY", "SPCD"], "Set event phase completion delay on server", "SETPHASECOMPLETIONDELAY <event instance id> <seconds>", SetPhaseCompletionDelay);
    }

    /// <summary>Sends the best who are free to the event's voyage, unless it is under way, and has it come to an encounter.</summary>
    public static async Task<Voyage?> BringAboutAsync(string symbol)
    {
        // Gives null when no event is in its voyage phase, or when the event names no voyage to
        // begin.
        if (Character.Get.Events.Find(static e => e is { IsRunning: true, IsVoyagePhase: true }) is not { VoyageContent.voyageSymbol: { } offered } running) return null;
        var voyage = VoyageService.Instance.FindEventVoyage(running) ?? await SampleVoyage.BeginAsync(offered);
        // A voyage that already waits for a decision is returned as it is, with nothing queued and
        // the symbol unused.
        if (voyage is null || voyage.WaitsForDecision) return voyage;
        // The encounter must be queued before time moves on by the length of one narrative event,
        // so that it is there to be met.
        await VoyageMessages.QueueDilemma(voyage.id, symbol).SendAsync(lockUI: true);
        await VoyageMessages.FastForward(voyage.id, (int)VoyageService.Instance.VoyagesSecondsPerNarrativeEvent).SendAsync(lockUI: true);
        return voyage.WaitsForDecision ? voyage : null;
    }

    private static string MeetEnemies(IReadOnlyList<string> arguments)
    {
        if (!Character.Get.Events.Exists(static e => e is { IsRunning: true, IsVoyagePhase: true })) return ConsoleController.Refuse("Requires a running Voyage Event");
        // The task is not awaited, so the console gets its answer first and the outcome shows
        // later.
        MeetEnemiesAsync(arguments.FirstOrDefault() ?? FirstEncounter).Forget();
        return "Closing the bridge...";
    }

    private static async Task MeetEnemiesAsync(string symbol)
    {
        // Set before the first await, so the flag already stands when MeetEnemies returns. The
        // finally block lowers it even when a request throws.
        KelmCommands.AsynchCommandInProcess = true;
        try
        {
            if (await BringAboutAsync(symbol) is { } voyage) VoyageEventContestPanel.Open(voyage);
            else ConsoleLog.Print("Nobody bars the way", ConsoleLineKind.Trouble);
        }
        finally { KelmCommands.AsynchCommandInProcess = false; }
    }

    private static string SetPhaseCompletionDelay(IReadOnlyList<string> arguments)
    {
        if (arguments.Count < 2) return Help(["SETPHASECOMPLETIONDELAY"]);
        // The first argument must be the id of an event in its voyage phase, and is checked before
        // the delay is parsed.
        if (GameEvent.FindByInstanceId(arguments.RequireInt(0)) is not { IsVoyagePhase: true } running) return ConsoleController.Refuse("Requires a running Voyage Event");
        if (ConsoleArguments.ToInt(arguments[1]) is not { } delay) return ConsoleController.Refuse("Unable to parse the value of delay parameter");
        Ask(EventMessages.SetPhaseCompletionDelay(running.instance_id, delay));
        return "Setting Phase completion delay";
    }
}
