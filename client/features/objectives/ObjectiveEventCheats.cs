/*
 * Registers the console command OBJECTIVE-EVENTS, which lists the events, completes the objectives
 * of one or resets one. Execute chooses by the first argument, and With finds the event meant
 * before anything is sent. The two tasks then send their requests one after the other, each
 * waiting for the last reply, while the console already has its text.
 */
using System.Text;
using Utility.Cheats;

namespace Game.ObjectiveEvent;

/// <summary>Events made of objectives, done at once or begun anew.</summary>
public sealed class ObjectiveEventCheats : CheatRegistrar
{
    public override void RegisterCommands() =>
        CommandDatabase.Register(["OBJECTIVE-EVENTS"], "Do things with objective events", "OBJECTIVE-EVENTS [list|complete-all <id>|reset <id>]", Execute);

    private string Execute(IReadOnlyList<string> arguments) => arguments.FirstOrDefault()?.ToLowerInvariant() switch
    {
        "list" => Describe(),
        "complete-all" => With(arguments, status =>
        {
            CompleteAllAsync(status).Forget();
            return $"Fake-completing all objectives of event {status.id}..";
        }),
        "reset" => With(arguments, status =>
        {
            ResetAsync(status.id).Forget();
            return $"Resetting state in event {status.id}..";
        }),
        _ => Help(["OBJECTIVE-EVENTS"]),
    };

    private static string Describe()
    {
        var text = new StringBuilder();
        foreach (var status in ObjectiveEventRoot.Get.Statuses)
        {
            text.Append($"\n[{status.id}] {status.Name} : ({status.StartAt.FormatSecondsFromNow()} - {status.EndAt.FormatSecondsFromNow()})");
            foreach (var objective in status.Objectives) text.Append($"\n   [{objective.id}] {objective.Archetype?.Symbol}");
            // The archetypes are listed only for an event without objectives of the player's own;
            // otherwise the same symbols could appear twice.
            if (status.Objectives.Count > 0) continue;
            foreach (var archetype in status.ObjectiveArchetypes) text.Append($"\n   {archetype.Symbol}");
        }
        return text.ToString();
    }

    /// <summary>The event that is named, or the only one that runs.</summary>
    private static string With(IReadOnlyList<string> arguments, Func<ObjectiveEventStatus, string> run)
    {
        var statuses = ObjectiveEventRoot.Get.Statuses;
        // With an id, only that event counts, whether it runs or not, and an unreadable id matches
        // none. Without one, the running events are candidates: one is taken, none is refused, and
        // with two the console asks for an id.
        List<ObjectiveEventStatus> chosen = [.. arguments.Count > 1 ? statuses.Where(status => status.id == ConsoleArguments.ToInt(arguments[1])) : statuses.Where(status => status.IsInProgress)];
        return chosen switch
        {
            [var status] => run(status),
            [] => ConsoleController.Refuse("There is no such event"),
            _ => ConsoleController.Refuse("id required with >1 active event"),
        };
    }

    private async Task CompleteAllAsync(ObjectiveEventStatus status)
    {
        // Claimable objectives are passed over, since their current milestone is already reached.
        // ToList fixes the selection before the first await, because the event's list may change
        // when it is loaded again between requests.
        foreach (var objective in status.Objectives.Where(objective => objective is { IsComplete: false, IsClaimable: false }).ToList())
        {
            KelmCommands.AsynchCommandInProcess = true;
            // Requests go out singly, and the first reply that the handler rejects ends the run;
            // objectives handled before it are not undone.
            if (!StandardAsyncHandler(await StandardGetBuilder("objective_fake_complete").Param("objective", objective.id).SendAsync(lockUI: false))) return;
        }
    }

    private async Task ResetAsync(int id)
    {
        KelmCommands.AsynchCommandInProcess = true;
        // The refresh below is sent only after a successful reset, so that it fetches the state
        // after the reset and not the one before.
        if (!StandardAsyncHandler(await StandardGetBuilder("reset_objective_event").Param("event", id).SendAsync(lockUI: false))) return;
        KelmCommands.AsynchCommandInProcess = true;
        StandardAsyncHandler(await ObjectiveEventMessages.Refresh(id).SendAsync(lockUI: false));
    }
}
