/*
 * Registers a console command that prices one speed-up twice from the same seconds: the client's
 * own prediction is printed first, then the server's from the callback that handles its reply.
 */
namespace Utility.Cheats;

/// <summary>What it costs to bring a shuttle home at once, as the game and the server see it.</summary>
public sealed class ShuttleCostCheats : CheatRegistrar
{
    /// <summary>
    /// Goes only into the printed heading and the server request; the client's prediction doesn't
    /// take it, so changing it leaves that figure alone.
    /// </summary>
    private const string Formula = "2";

    public override void RegisterCommands() => CommandDatabase.Register(["shuttle"], "calculate shuttle speed up cost", "shuttle speedupcost time_remaining", CompareCosts);

    private static string CompareCosts(IReadOnlyList<string> arguments)
    {
        if (arguments is not ["speedupcost", ..]) return Help(["shuttle"]);
        var seconds = arguments.RequireFloat(1);
        ConsoleLog.Print(FormattableString.Invariant($"Calculate shuttle speed up cost v{Formula} for {seconds} seconds"));
        ConsoleLog.Print($"Client predicts cost to be {ConfigFromServer.Instance.shuttle_adventures.PredictSpeedupCost(seconds)}");
        Ask(AdminMessages.CalculateShulttleSpeedupCost(seconds, Formula), static reply => ConsoleLog.Print($"Server predicts cost to be {reply.GetObjectByKey("cost")}"));
        return "";
    }
}
