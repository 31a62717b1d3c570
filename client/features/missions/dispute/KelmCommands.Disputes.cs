/// <remarks>Disputes, up to their decision and past it.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("STARTDISPUTE", "Start the specified dispute", "STARTDISPUTE <dispute_symbol>")]
    public string StartDispute(IReadOnlyList<string> arguments)
    {
        // Without a symbol there is nothing to send, and reading the first argument would fail, so
        // the command's help is shown instead.
        if (arguments.Count == 0) return Help(["STARTDISPUTE"]);
        Ask(AdminMessages.StartDispute(arguments[0]), OnDisputeStarted);
        // Empty, because the outcome is printed by the reply handler.
        return "";
    }

    [HostCommand("DISPUTE", "Advance a dispute.", "DISPUTE <dispute_symbol> [points <faction_symbol> <points> | completemissions]")]
    public string AdvanceDispute(IReadOnlyList<string> arguments)
    {
        switch (arguments)
        {
            // Forms that are too short end here, so the cases below can read their numbers by
            // index. "D points F" gets help, while "D points F 50" goes on with 50 at index 3.
            case [] or [_] or [_, "points"] or [_, "points", _] or [_, "leaderboard"]:
                return Help(["DISPUTE"]);
            case [var dispute, "points", var faction, ..]:
                Ask(AdminMessages.GiveDisputePoints(dispute, faction, arguments.RequireInt(3)), OnDisputeAdvanced);
                return "";
            case [var dispute, "completemissions", ..]:
                Ask(AdminMessages.CompleteDisputeMissions(dispute), OnDisputeAdvanced);
                return "";
            case [var dispute, "leaderboard", ..]:
                Ask(AdminMessages.SetDisputeLeaderboardScore(dispute, arguments.RequireInt(2)), OnDisputeAdvanced);
                return "";
            // At least two arguments are left by now, so index 1 exists.
            default:
                return ConsoleController.Refuse("Unknown Command: " + arguments[1]);
        }
    }

    [HostCommand("DISPUTE_SKIP DSK", "DISPUTE SKIP [<dispute_symbol>] Skip any (or current) dispute resolving for faction[0].", "DISPUTE_SKIP")]
    public string SkipDispute(IReadOnlyList<string> arguments)
    {
        // An empty list is allowed here and must not fail. No reply handler is passed, so the
        // returned text tells only what was asked for.
        Ask(AdminMessages.SkipDispute(arguments.FirstOrDefault() ?? ""));
        return arguments.Count == 0 ? "Skipping all active Disputes..." : "SkippingDispute..." + arguments[0];
    }

    private static void OnDisputeStarted(NetMsg.Response reply) => ConsoleLog.Print("Dispute started");

    /// <summary>
    /// Shared by points, missions and leaderboard, so the request text printed after the message
    /// tells which of them was answered.
    /// </summary>
    private static void OnDisputeAdvanced(NetMsg.Response reply)
    {
        ConsoleLog.Print("Dispute advanced");
        ConsoleLog.Print(reply.RequestText);
    }
}
