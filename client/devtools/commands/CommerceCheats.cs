/*
 * Registers a console command that resets the daily free pull or sets its reset time through
 * server requests. DailyFreePullCheat picks the subcommand, and each handler sends its message and
 * returns at once. What became of the request is printed later by the success and error callbacks,
 * so the returned text says only that it was sent.
 */
using Utility.Cheats;

namespace Game;

/// <summary>Brings back the shop's free pull of the day.</summary>
public sealed class CommerceCheats : CheatRegistrar
{
    private const string Name = "daily_free_pull";

    public override void RegisterCommands() => CommandDatabase.Register(
        [Name, "dfp"], "Cheats to manipulate the state of Daily Free Pull feature", "dfp reset | dfp time <seconds>", DailyFreePullCheat);

    private static string DailyFreePullCheat(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help([Name]);
        // Name and argument count must both fit: "reset" alone and "time 60" are taken, while
        // "reset 60" or "time" without a number is refused.
        return (arguments[0].ToLowerInvariant(), arguments.Count) switch
        {
            ("reset", 1) => ResetDailyFreePull(),
            ("time", 2) => SetResetTime(arguments[1]),
            _ => ConsoleController.Refuse("unknown subcommand"),
        };
    }

    private static string ResetDailyFreePull()
    {
        CommerceMessages.ResetDailyFreePull().OnSuccess(_ => ConsoleLog.Print("Daily Free Pull was reset succefully")).OnError(PrintError).Send();
        return "request sent";
    }

    private static string SetResetTime(string text)
    {
        // Text that isn't a whole number is refused here, before a request is sent.
        if (ConsoleArguments.ToInt(text) is not { } seconds) return ConsoleController.Refuse($"{text} is not a number");
        CommerceMessages.DailyFreePullResetTime(seconds).OnSuccess(_ => ConsoleLog.Print("Reset time was set succefully")).OnError(PrintError).Send();
        return "request sent";
    }

    private static void PrintError(NetMsg.Response response) => ConsoleLog.Print($"error: {response.RequestText}", ConsoleLineKind.Trouble);
}
