/*
 * Handles the BEHOLD console command, which lists the pending reward rolls, chooses an option from
 * the first of them, or asks the server for a new one. BeholdCommand picks the branch by the first
 * argument and works on the rolls that the character holds. Giving and choosing answer with a line
 * at once; the server's reply is handled later, in AfterGive or ChooseAsync.
 */
using System.Globalization;
using Game.Behold;

/// <remarks>Rewards of which the player takes one.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("BEHOLD", "Behold cheats", "BEHOLD [status|choose|give <symbol>|give <symbol1,q1;symbol2,q2;symbol3,q3>]")]
    public string BeholdCommand(IReadOnlyList<string> arguments)
    {
        var rolls = Character.Get.BeholdRewardRolls;
        // Without arguments the command acts as "stat"; the first argument is matched in lower
        // case.
        switch (arguments.Count == 0 ? "stat" : arguments[0].ToLowerInvariant())
        {
            case "stat" or "status":
                return rolls.Count == 0 ? "There are no pending beholds" : string.Concat(rolls.Select(Describe));
            case "choose":
                return arguments.Count < 2 ? Help(["BEHOLD"]) : ChooseBehold(arguments[1], rolls);
            case "give" or "give-defer":
                if (arguments.Count < 2) return Help(["BEHOLD"]);
                // The quantity is 1 unless a third argument gives it, and one that can't be read
                // is refused before anything is sent.
                if ((arguments.Count < 3 ? 1 : ConsoleArguments.ToInt(arguments[2])) is not { } quantity) return ConsoleController.Refuse("Invalid choice id string");
                // "give" opens the choice once the reply is there, while "give-defer" leaves the
                // new roll pending.
                Ask(AdminMessages.GiveBeholdReward(arguments[1], quantity), reply => AfterGive(reply, isOffered: arguments[0].Equals("give", StringComparison.OrdinalIgnoreCase)));
                return $"Giving {quantity}x behold with symbol {arguments[1]}";
            case "ostel":
                if (rolls.Count == 0) return "There are no pending beholds to display in the portal view";
                BeholdRewardFlow.PendingBeholdRewardRollChoiceOpener()(() => { });
                return "Opening the portal view for behold selections";
            default:
                return ConsoleController.Refuse("Unknown BEHOLD sub-command");
        }
    }

    /// <summary>
    /// The number in round brackets is the one that "choose" expects, not the roll's id in square
    /// brackets.
    /// </summary>
    private static string Describe(BeholdRewardRoll roll) =>
        $"[{roll.id}] Choice of {roll.Options.Count}:\n" + string.Concat(roll.Options.Select(option => $"   ({option.OptionId}) - {option.type} - {option.symbol}\n"));

    private string ChooseBehold(string choice, List<BeholdRewardRoll> rolls)
    {
        if (!long.TryParse(choice, CultureInfo.InvariantCulture, out var id)) return ConsoleController.Refuse("Invalid choice id string");
        if (rolls.Count == 0) return "There are no pending beholds";
        // Just the first roll is searched, so an option of a later roll is refused until those
        // before it are resolved.
        if (!rolls[0].Options.Any(option => option.OptionId == id))
            return ConsoleController.Refuse($"Option could not be found with id {id} in first pending behold - beholds must be resolved in order");
        ChooseAsync(rolls[0].id).Forget();
        return $"Choosing option {id} of pending behold reward roll {rolls[0].id}";

        async Task ChooseAsync(long roll) => Report(await BeholdRewardMessages.ChooseOptionAsync(roll, id));
    }

    private void AfterGive(NetMsg.Response reply, bool isOffered)
    {
        StandardSuccess(reply);
        if (isOffered) BeholdRewardFlow.PendingBeholdRewardRollChoiceOpener()(() => { });
    }
}
