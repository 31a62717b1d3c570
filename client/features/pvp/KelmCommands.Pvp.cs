/*
 * Carries out console commands that start test battles, run them in cycles, and send the server
 * requests about arena tickets, rankings and rewards. Pvp picks the action by its first argument
 * and mostly returns at once; a battle opens later, when the reply reaches OnShipBattleStart or
 * OnShipBossBattleStart, which read it and hand it to Show. A cycle runs as a routine: StartCycle
 * checks and reads the arguments, StartShipBattleCycle goes through the ships, and
 * LoopOverCyclesUntilMax repeats the battle for each. The commands steer a running cycle only
 * through shared flags, which the loop reads between battles.
 */
using System.Collections;
using ShipBattle;
using ShipBattle.Log;

/// <remarks>Test battles, one or many in a row, and the arena.</remarks>
public sealed partial class KelmCommands
{
    /// <summary>
    /// Used when the cycle command leaves out its numbers: five battles of 180 seconds make a run
    /// of about 15 minutes.
    /// </summary>
    private const float DefaultSecondsPerCycle = 180;
    private const int DefaultCycles = 5;

    /// <summary>
    /// Pairs of ships for the battles in the background of a boss battle; the first of a pair
    /// becomes ship0, the second ship1.
    /// </summary>
    private static readonly (string, string)[] _bossFights = [("model_scout", "model_explorer"), ("model_flagship", "model_warship")];

    /// <summary>
    /// True from the start of StartShipBattleCycle until its last ship is done. It keeps a second
    /// cycle from starting and lets halt-cycle refuse when there is nothing to halt.
    /// </summary>
    private bool pvpCycleInProgess;
    /// <summary>
    /// Raised by halt-cycle and lowered only by StartCycle, so it stays up while the routine passes
    /// over the ships that are left.
    /// </summary>
    private bool haltCycle;
    /// <summary>
    /// Read before each battle of a cycle, so cleanup can be switched on or off while one runs. It
    /// outlasts the cycle.
    /// </summary>
    private bool unloadUnusedAssets;

    [HostCommand("PVP", "ship battle test commands", """
        PVP [start [<ship-symbol>] | populate <division-sym> | add <tickets> | now | test [other] | flushdefs |
         seed | fakeMonth <month-int> | cycle <secPerCycle-float> <maxCycles-int>
         <listOfArchetypes-strings separated by spaces> | halt-cycle | cleanup on | cleanup off ]
        """)]
    public string Pvp(IReadOnlyList<string> arguments)
    {
        // Cases are tried from top to bottom, so a guarded case such as "add" with too few
        // arguments has to stand before the plain one, which reads the argument without checking
        // that it is there.
        switch (arguments.ElementAtOrDefault(0))
        {
            case null:
                return Help(["PVP"]);
            case "start":
                Ask(TestBattle(arguments.ElementAtOrDefault(1)), OnShipBattleStart);
                return "starting ship battle...";
            case "boss":
                Ask(TestBattle(arguments.ElementAtOrDefault(1)), OnShipBossBattleStart);
                return "starting ship battle...";
            case "test":
                Show(Battle.MakeTest(isSwapped: arguments.ElementAtOrDefault(1) == "other"));
                return "opening..";
            case "now":
                Ask(AdminMessages.ResetTickets("pvp"));
                return "resetting pvp tickets...";
            case "add" when arguments.Count < 2:
                return ConsoleController.Refuse("amount required");
            case "add":
                Ask(AdminMessages.AddTickets("pvp", arguments.RequireInt(1)));
                return "giving pvp tickets...";
            case "seed":
                // Both options go by position: "seed force rand" sets both, while "seed rand" sets
                // neither, because "rand" then stands where "force" is expected.
                Ask(AdminMessages.SeedPvpLeaderboards(arguments.ElementAtOrDefault(1) == "force", arguments.ElementAtOrDefault(2) == "rand"));
                return "seeding leaderboard with players...";
            case "flushdefs":
                // The request reaches only the server, so the tiers that the client's divisions
                // hold are cleared here. Before the divisions have come there is nothing to clear.
                foreach (var division in Character.Get.pvpDivisions ?? []) division.ClearRewardTiers();
                Ask(AdminMessages.FlushPvpDefs());
                return "resetting pvp tickets...";
            case "populate" when arguments.Count < 2:
                return ConsoleController.Refuse("division symbol required");
            case "populate":
                Ask(AdminMessages.GeneratePvpTraffic(arguments[1]));
                return "generating pvp traffic for existing users...";
            case "fakemonth":
                if (ConsoleArguments.ToInt(arguments.ElementAtOrDefault(1)) is not (>= 0 and <= 12 and var month)) return ConsoleController.Refuse("month between 1 and 12 required");
                AdminMessages.FakePvpRewardMonth(month).OnSuccess(StandardSuccess).OnError(StandardFailure).Send();
                return "setting pvp reward month...";
            case "cleanup":
                return SetCleanup(arguments.ElementAtOrDefault(1));
            case "cycle":
                return StartCycle(arguments);
            case "halt-cycle" when !pvpCycleInProgess:
                return ConsoleController.Refuse("Cannot halt cycle because no cycle is running");
            case "halt-cycle":
                // Only raises the flag. The loop looks at it after its wait, so the battle on
                // screen keeps the rest of its seconds.
                haltCycle = true;
                return "Halting cycle after current battle completes";
            case var word:
                return ConsoleController.Refuse($"unrecognized pvp command: {word}\n\n{Help(["PVP"])}");
        }
    }

    [HostCommand("WEBGL-PVPCYCLE", "Initiate PVP with WebGL memory stats output to browser console",
        "WEBGL-PVPCYCLE [start <interval-sec> <secPerCycle-float> <maxCycles-int> <listOfArchetypes-strings separated by spaces>]")]
    public string WebGLPvpCycle(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["WEBGL-PVPCYCLE"]);
        if (arguments[0] != "start") return ConsoleController.Refuse($"unrecognized WEBGL-PVPCYCLE command: {arguments[0]}\n\n{Help(["WEBGL-PVPCYCLE"])}");
        ConsoleLog.Print("Cannot use outside of a WebGL build!");
        // Drops "start" and the interval and hands the rest to the ordinary cycle: "start 5 60 3
        // model_scout" becomes "cycle 60 3 model_scout". The answer of that command is printed,
        // since this one returns its own.
        ConsoleLog.Print(Pvp(["cycle", .. arguments.Skip(2)]));
        return "Starting WebGL PVP Cycle...";
    }

    /// <summary>Holds from the next battle on.</summary>
    [HostCommand("BATTLELOG", "Print battle log to ui console", "BATTLELOG")]
    public static string PrintBattleLog(IReadOnlyList<string> arguments)
    {
        switch (arguments[0].ToLowerInvariant())
        {
            // The counts must match exactly: "start" takes one word more and "stop" none, and
            // anything else is refused without touching the preference.
            case "start" when arguments.Count == 2:
                Preferences.Set(BattleLog.EchoesKey, arguments[1].ToLowerInvariant());
                return "Started logging";
            case "stop" when arguments.Count == 1:
                Preferences.Delete(BattleLog.EchoesKey);
                return "Stopped logging";
            default:
                return ConsoleController.Refuse("Unrecognized command");
        }
    }

    public void OnShipBattleStart(NetMsg.Response response) => Show(ReadBattle(response));

    public void OnShipBossBattleStart(NetMsg.Response response)
    {
        // The battle is completed before Show, so that the panel opens with the boss flag and the
        // background battles already in place.
        var battle = ReadBattle(response);
        battle.bossBattle = true;
        battle.backgroundBattles = [.. _bossFights.Select(fight => new BackgroundBattle { ship0 = fight.Item1, ship1 = fight.Item2 })];
        Show(battle);
    }

    /// <summary>
    /// Without a ship the request names no archetype. StartShipBattleCycle relies on this when it
    /// passes null.
    /// </summary>
    private static NetMsg.Builder TestBattle(string? ship) => ship is null ? ShipBattleMessages.Create() : ShipBattleMessages.CreateForArchetype(ship);

    private static Battle ReadBattle(NetMsg.Response response)
    {
        var battle = new Battle();
        response.DeserializeInto("ship_battle", battle);
        return battle;
    }

    private static void Show(Battle battle)
    {
        // The last one may still be fought, or show what it has brought.
        UIMgr.Instance.ReturnToHUD();
        ShipBattlePanel.Open(battle);
    }

    private string SetCleanup(string? word)
    {
        // Checked before the assignment, so a missing or misspelt word leaves the setting as it
        // was.
        if (word is not ("on" or "off"))
            return ConsoleController.Refuse(word is null ? "Command 'cleanup' must be followed with either 'on' or 'off'" : $"unrecognized command following 'cleanup': {word}");
        unloadUnusedAssets = word == "on";
        return $"unloadUnusedAssets = {(unloadUnusedAssets ? "true" : "false")}";
    }

    private string StartCycle(IReadOnlyList<string> arguments)
    {
        if (pvpCycleInProgess) return ConsoleController.Refuse("Cannot start a cycle when one is already running! Call PVP halt-cycle.");
        // Lowered before the routine starts; left up from an earlier halt, it would end every loop
        // before its first battle.
        haltCycle = false;
        // Each number falls back on its own default, so "cycle 60" runs five battles of 60
        // seconds. Ships can be named only after both numbers.
        var (seconds, cycles) = (arguments.Count > 1 ? arguments.RequireFloat(1) : DefaultSecondsPerCycle, arguments.Count > 2 ? arguments.RequireInt(2) : DefaultCycles);
        StartRoutine(StartShipBattleCycle(seconds, cycles, arguments.Count > 3 ? [.. arguments.Skip(3)] : null));
        return arguments.Count > 3 ? "Starting PVP Cycle - arg 1: custom | arg 2: custom | arg 3: custom"
            : $"Starting PVP cycle - arg 1: {Kind(1)} | arg 2: {Kind(2)} | arg 3: default";

        string Kind(int index) => arguments.Count > index ? "custom" : "default";
    }

    /// <summary>Many battles, to see whether memory grows: so many with each of the ships.</summary>
    private IEnumerator StartShipBattleCycle(float secondsPerCycle, int maxCycles, string[]? archetypes)
    {
        ConsoleLog.Print("pvpCycleInProgress = true");
        pvpCycleInProgess = true;
        // With no ships named, the list holds a single null, so the loop still runs once, with the
        // request that names no archetype. Each ship gets the full number of battles: "cycle 60 3
        // a b" makes six, in about six minutes. After a halt the remaining ships are still
        // visited, but their loops end at once.
        foreach (var ship in archetypes ?? (string?[])[null])
            yield return StartRoutine(LoopOverCyclesUntilMax(secondsPerCycle, maxCycles, () => TestBattle(ship).OnSuccess(Answer).OnError(StandardFailure).Send()));
        ConsoleLog.Print("pvpCycleInProgress = false");
        pvpCycleInProgess = false;

        void Answer(NetMsg.Response response)
        {
            // Stands in for the usual success handler, so it has to lower the flag that the loop
            // raised before the request.
            AsynchCommandInProcess = false;
            OnShipBattleStart(response);
        }
    }

    private IEnumerator LoopOverCyclesUntilMax(float secondsPerCycle, int maxCycles, Action startBattle)
    {
        // The halt is tested only here, between battles. A maximum of zero or less starts none.
        for (var cycle = 0; cycle < maxCycles && !haltCycle; cycle++)
        {
            AsynchCommandInProcess = true;
            // Done before the next battle is requested, when the previous one has had its seconds.
            if (unloadUnusedAssets)
            {
                ConsoleLog.Print("Starting unload of unused assets...");
                Texture.UnloadUnused();
                ConsoleLog.Print("Completed unload of unused assets");
            }
            startBattle();
            ConsoleLog.Print($"Starting cycle #{cycle}");
            // Counts from the sending of the request, not from the end of the battle. A battle
            // that lasts longer is cut off when Show returns to the HUD for the next one.
            yield return Wait.Seconds(secondsPerCycle);
        }
    }
}
