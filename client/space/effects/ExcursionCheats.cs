/*
 * Puts two commands on the console that start and end the tour through WarpEngineInitiator, and
 * answers each with a line of text.
 */
using Excursion;

namespace Utility.Cheats;

/// <summary>A tour from place to place, which nobody has to steer.</summary>
public sealed class ExcursionCheats : CheatRegistrar
{
    private const int StaySeconds = 3;

    public override void RegisterCommands()
    {
        CommandDatabase.Register(["ENGAGE"], "Warp randomly", "engage <test>", Engage);
        CommandDatabase.Register(["IMPULSE"], "End warp randomly", "impulse", Impulse);
    }

    private static string Engage(IReadOnlyList<string> arguments)
    {
        // The first argument counts only as "test", in upper or lower case; the second is a
        // number, and 3 is used where ToInt gives null.
        WarpEngineInitiator.Init(arguments.FirstOrDefault()?.ToLowerInvariant() == "test", ConsoleArguments.ToInt(arguments.ElementAtOrDefault(1)) ?? StaySeconds);
        return "aye, taking us out...";
    }

    private static string Impulse(IReadOnlyList<string> arguments)
    {
        WarpEngineInitiator.End();
        return "aye, impulse only...";
    }
}
