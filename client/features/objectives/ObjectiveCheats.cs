/*
 * Registers the console command OBJECTIVES, which lists the player's objectives, changes them
 * through requests to the server, or opens the area where one is done. Execute chooses by the
 * first argument and returns its text at once, without waiting for any reply. ShowPoolAsync runs
 * on after that and prints the pool itself when it has arrived.
 */
using Game.Archetype;
using Utility.Cheats;

namespace Game.Objective;

/// <summary>Objectives as far on as one wants to see them.</summary>
public sealed class ObjectiveCheats : CheatRegistrar
{
    public override void RegisterCommands() =>
        CommandDatabase.Register(["OBJECTIVES"], "Do things with objectives", "OBJECTIVES [pool|list|give <symbol>|claim <id>|goto <id>]", Execute);

    private string Execute(IReadOnlyList<string> arguments)
    {
        // The first word is matched without regard to case, while the second keeps its case, since
        // it may be a symbol. Either is null when missing.
        var (word, named) = (arguments.FirstOrDefault()?.ToLowerInvariant(), arguments.ElementAtOrDefault(1));
        switch (word)
        {
            case "list":
                foreach (var objective in ObjectiveRoot.Get.Objectives) ConsoleLog.Print($"[{objective.id}] {objective.Archetype?.Symbol}");
                return "";
            case "pool":
                ShowPoolAsync().Forget();
                return "Retrieving Pool";
            // The guard covers all three words, so this case must stay ahead of the next ones,
            // which rely on a name being there.
            case "increment" or "inc" or "complete" when named is null:
                return ConsoleController.Refuse("symbol or id required");
            case "increment" or "inc":
                // Sent as typed, without being parsed here; left out, it is one step.
                var delta = arguments.ElementAtOrDefault(2) ?? "1";
                StandardGet("objective_increment").Param("objective", named!).Param("delta", delta).Send();
                return $"incrementing {named} progress by {delta}..";
            case "complete":
                StandardGet("objective_fake_complete").Param("objective", named!).Send();
                return $"Fake-completing {named}..";
            // Without a second argument, this and the two cases below do not match and end in the
            // help text.
            case "give" when named is not null:
                Ask(ObjectiveMessages.Give().Param("objective", named));
                return $"Giving objective {named}";
            case "claim" when named is not null:
                Ask(ObjectiveMessages.ClaimReward(ConsoleArguments.ToInt(named) ?? 0));
                return $"Giving objective {named}";
            case "goto" when named is not null:
                // An id that cannot be read is null, equals no objective's id and is refused like
                // an unknown one.
                if (ObjectiveRoot.Get.Objectives.FirstOrDefault(objective => objective.id == ConsoleArguments.ToInt(named)) is not { } chosen)
                    return ConsoleController.Refuse($"Invalid objective {named}");
                chosen.Archetype?.NavigateToUI(null);
                return "";
            default:
                return Help(["OBJECTIVES"]);
        }
    }

    private static async Task ShowPoolAsync()
    {
        // Raised before the first await and lowered in the finally block, so that the early return
        // on an error and an exception lower it as well.
        KelmCommands.AsynchCommandInProcess = true;
        try
        {
            var reply = await ObjectiveMessages.Pool().SendAsync(lockUI: false);
            if (ErrorPanel.TryHandleError(reply)) return;
            var pool = Ephemeral.DeserializeResponse<ObjectiveMessages.PoolResponse>(reply);
            // The loop below reads symbols and milestones, so the cache has to finish loading
            // first.
            await ArchetypeCache.Get.WaitForCompleteAsync();
            foreach (var archetype in pool.ObjectiveArchetypes)
            {
                ConsoleLog.Print($"{archetype.Symbol} [{archetype.Id}]:");
                foreach (var milestone in archetype.Milestones) ConsoleLog.Print($"   {milestone.Requirement}\n      Rewards:\n      {string.Join(',', milestone.Rewards)}");
            }
        }
        finally { KelmCommands.AsynchCommandInProcess = false; }
    }
}
