/*
 * Drives the console commands for test battles and for battle logging, from their plain answers to
 * whole fights on screen. Say sends a line and returns its answer, while ConsoleLog holds what is
 * written later, as frames go by. Tests that open a battle must call LoadPanels first and then run
 * frames until the panel reports what they wait for.
 */
using ShipBattle;

namespace Tests.DevTools;

/// <summary>Test battles, many in a row, and the states of the arena.</summary>
public sealed class ArenaCommandTests : ConsoleTest
{
    /// <summary>
    /// The third value tells whether the answer counts as trouble. PVP reads its subcommand in
    /// small letters only: "fakeMonth" is unknown, while "fakemonth" gets as far as the check of
    /// the month.
    /// </summary>
    [Theory]
    [InlineData("PVP fakeMonth 3", "unrecognized pvp command: fakeMonth\n\nHelp information about PVP", true)]
    [InlineData("PVP fakemonth 13", "month between 1 and 12 required", true)]
    [InlineData("PVP add", "amount required", true)]
    [InlineData("PVP add 3", "giving pvp tickets...\nRequest succeeded")]
    [InlineData("PVP now", "resetting pvp tickets...\nRequest succeeded")]
    [InlineData("PVP populate", "division symbol required", true)]
    [InlineData("PVP populate leviathan", "generating pvp traffic for existing users...\nRequest succeeded")]
    [InlineData("PVP seed force rand", "seeding leaderboard with players...\nRequest succeeded")]
    [InlineData("PVP flushdefs", "resetting pvp tickets...\nRequest succeeded")]
    [InlineData("PVP cleanup", "Command 'cleanup' must be followed with either 'on' or 'off'", true)]
    [InlineData("PVP cleanup on", "unloadUnusedAssets = true")]
    [InlineData("PVP halt-cycle", "Cannot halt cycle because no cycle is running", true)]
    [InlineData("PVP cycle x", "PVP broke off", true)]
    [InlineData("WEBGL-PVPCYCLE", "Help information about WEBGL-PVPCYCLE", true)]
    [InlineData("BATTLELOG stop now", "Unrecognized command", true)]
    [InlineData("BATTLELOG START FH", "Started logging")]
    public void EachIsAnswered(string line, string beginning, bool isTrouble = false)
    {
        // The counter is compared with its value before the command, so only trouble from this
        // line matters.
        var troubles = ConsoleLog.Troubles;
        Assert.StartsWith(beginning, Say(line));
        Assert.Equal(isTrouble, ConsoleLog.Troubles > troubles);
    }

    [Fact]
    public void OneBattleFollowsTheOther()
    {
        LoadPanels();
        Say("PVP cycle 20 2 wayfarer patient_mule");
        var seen = new HashSet<Battle>();
        RunUntil(() =>
        {
            // The same battle is met on many frames, and the set keeps it once. Two rounds against
            // each of the two ships make four entries, in the order in which they were first seen.
            if (ShipBattlePanel.ActiveBattle() is { } battle) seen.Add(battle);
            return ConsoleLog.Lines.Any(line => line.Text == "pvpCycleInProgress = false");
        });
        Assert.Equal(["model_courier", "model_courier", "model_mule", "model_mule"], seen.Select(battle => battle.enemy!.model));
    }

    [Theory]
    [InlineData("d", 2)]
    [InlineData("h", 0)]
    public void BothShipsAreToldAsTheyBegin(string letters, int ships)
    {
        LoadPanels();
        Say($"BATTLELOG start {letters}");
        Say("PVP start");
        RunUntil(() => UIMgr.Instance.FindPanel<ShipBattlePanel>() is { } panel && panel.IsOngoing());
        // The log letters choose what is written: "d" tells the hull of both ships, "h" of
        // neither.
        Assert.Equal(ships, ConsoleLog.Lines.Count(line => line.Text.Contains("\"max_hull\":")));
    }

    [Fact]
    public void ManyBattlesLeaveNothingBehind()
    {
        LoadPanels();
        // Ten battles first fill whatever is kept after a first use, so that it is not taken for a
        // leak. The six that follow may then add at most 600,000 bytes together, about 100,000 for
        // each. There is no lower bound, because memory may also shrink.
        for (var i = 0; i < 10; i++) Fight();
        var before = GC.GetTotalMemory(forceFullCollection: true);
        for (var i = 0; i < 6; i++) Fight();
        // Each of them takes megabytes while it runs.
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - before, long.MinValue, 600_000);

        void Fight()
        {
            Say("PVP start");
            // Waiting for the fight to be under way makes sure that the 120 frames after it belong
            // to a running battle.
            RunUntil(() => UIMgr.Instance.FindPanel<ShipBattlePanel>() is { } panel && panel.IsOngoing());
            Frames(120);
        }
    }
}
