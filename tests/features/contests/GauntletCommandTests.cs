/*
 * Types the GAUNTLET and BRIDGE commands into the console with Say and checks two things for each:
 * the text that comes back, and the state that the player's gauntlet or bridge is in afterwards.
 * The state is read from the client's own objects, so a command passes only if its effect has
 * arrived there. Within a test the commands build on one another, and their order can't be changed
 * freely.
 */
using Game.CaptainsBridge;
using Tests.DevTools;

namespace Tests.Features.Contests;

/// <summary>The commands that lead the gauntlet and the captain's bridges from state to state.</summary>
public sealed class GauntletCommandTests : ConsoleTest
{
    private const string Sent = "Request sent\nRequest succeeded";

    /// <summary>
    /// It is read anew each time. In the tuples below Say stands before it, and since tuples are
    /// evaluated from left to right, the state is the one after the command.
    /// </summary>
    private static GauntletState State => Character.Get.ActiveGauntlet!.state;

    [Fact]
    public void TheGauntletChangesItsState()
    {
        // The morning keeps the whole chain within one day, so the date given to destroydaily is
        // still that of the gauntlet just ended.
        Time.LeapToHour(10);
        Assert.Equal((Sent, GauntletState.ENDED_WITH_REWARDS), (Say("GAUNTLET endplayers"), State));
        Assert.Equal((Sent, GauntletState.ENDED), (Say("GAUNTLET expireplayers"), State));
        Assert.Equal((Sent, GauntletState.UNAVAILABLE), (Say($"GAUNTLET destroydaily {Time.GetUtcNow():yyyy-MM-dd}"), State));
        Assert.Equal((Sent, GauntletState.NONE), (Say("GAUNTLET filldaily 3"), State));
        Assert.Equal((Sent, Skill.engineering_skill), (Say("GAUNTLET replacedaily loud_hands"), Character.Get.ActiveGauntlet!.contestData!.featuredSkill));
        Assert.Contains("There is no such gauntlet", Say("GAUNTLET replacedaily nothing"));
    }

    /// <summary>
    /// Command words are case-sensitive: "filldaily 3" works above, while the same in capitals gets
    /// help. So do a missing or surplus argument, a number or date that can't be read, and skip
    /// without its amount.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("FILLDAILY 3")]
    [InlineData("filldaily 3 4")]
    [InlineData("filldaily x")]
    [InlineData("destroydaily tomorrow")]
    [InlineData("skip")]
    public void WhatIsWrongOnlyGetsHelp(string arguments)
    {
        // The flag is cleared first, so that finding it set afterwards proves that even a wrong
        // command sets it.
        Gauntlet.dirty = false;
        Assert.Contains("GAUNTLET [FILLDAILY <days>]", Say($"GAUNTLET {arguments}"));
        Assert.True(Gauntlet.dirty);
    }

    [Fact]
    public void EverybodyRestsWhenTheTimeIsSkipped()
    {
        // Not everybody is active before the skip; otherwise the check after it would pass even if
        // nothing happened.
        Assert.Equal(2, Character.Get.ActiveGauntlet!.CountActiveGauntletCrew());
        Say("GAUNTLET skip 14400");
        Assert.All(Character.Get.ActiveGauntlet!.contestData!.selectedCrew!, static member => Assert.Equal((false, 0), (member.disabled, member.debuff)));
    }

    [Fact]
    public void BridgesRiseAndFall()
    {
        var symbol = CaptainsBridgeRoot.AvailableBridgeSymbols.First();
        // The bridge is looked up at each use, so the levels compared are those after the latest
        // command.
        CaptainsBridgeDefinition Bridge() => CaptainsBridgeRoot.Get(symbol);
        Assert.Contains(symbol, Say("BRIDGE LIST"));
        Assert.Contains("unrecognized bridge command", Say("BRIDGE levelup"));
        var level = Bridge().level;
        Assert.StartsWith("Leveling up Captain's Bridge", Say($"BRIDGE levelup {symbol}"));
        Assert.Equal(level + 1, Bridge().level);
        Assert.StartsWith($"Setting level 2 for Captain's Bridge [{symbol}]", Say($"BRIDGE setlevel {symbol} 2"));
        Assert.Equal(2, Bridge().level);
        Say($"BRIDGE progress {symbol} 50");
        Assert.Equal(15, Bridge().buffs.Sum(static buff => buff.level));
        Assert.Equal("Buff level must be greater than zero", Say($"BRIDGE setbufflevel x 0 {symbol}"));
        // The buffs stand at 15 in sum from the command before, so the 0 below is the work of the
        // reset.
        Say($"BRIDGE resetbuffs {symbol}");
        Assert.Equal(0, Bridge().buffs.Sum(static buff => buff.level));
    }
}
