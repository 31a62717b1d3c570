/*
 * Types the continuum's commands as an admin and compares what they say, then looks at what they
 * change. The theory gives each line a fresh fixture, so a row can't build on the one before. The
 * fact runs several commands in one session and reads the captain's state, which is up to date
 * because Say waits for open requests.
 */
namespace Tests.DevTools;

/// <summary>Each command of the continuum, used rightly and wrongly.</summary>
public sealed class ContinuumCommandTests : ConsoleTest
{
    /// <summary>
    /// The rows also fix the order of the checks: an unknown item is reported before a bad crew id,
    /// and a bad crew id before a bad slot. Slots run from 0 to 3, yet a slot in range can still be
    /// refused by the server, as slot 3 is here.
    /// </summary>
    [Theory]
    [InlineData("SET-RELIKIT 461 borrowed_hour", "Help information about SET-RELIKIT")]
    [InlineData("SET-RELIKIT x still_spark 1", "No item with symbol still_spark could be found in your inventory.")]
    [InlineData("SET-RELIKIT x borrowed_hour y", "Failed to parse argument 'crew id'")]
    [InlineData("SET-RELIKIT 461 borrowed_hour 4", "Slot index is out of range. Valid range is 0 - 3.")]
    [InlineData("SET-RELIKIT 461 borrowed_hour 1", "Request to equip sent.\nRequest to equip was successful.")]
    [InlineData("SET-RELIKIT 461 borrowed_hour 3", "Request to equip sent.\nRequest to equip failed.")]
    [InlineData("RM-RELIKIT 461 -1", "Slot index is out of range. Valid range is 0 - 3.")]
    [InlineData("RM-RELIKIT 461 0", "Request to unequip sent\nRequest to unequip was successful.")]
    [InlineData("E-RELIKIT 461 0 soon", "Failed to parse argument 'seconds'")]
    [InlineData("E-RELIKIT 461 0 60", "Request to set slot seconds sent.\nRequest to set slot seconds successful.")]
    [InlineData("ZENTRITS 461 many", "Failed to parse argument 'zentrit change'")]
    [InlineData("ZENTRITS 461 -100", "Request to add Zentrits sent.\nRequest to add Zentrits successful.")]
    [InlineData("TEST-GET-CONTAINERS", "Request to get containers sent.\nRequest to get containers successful.")]
    [InlineData("TEST-ADD-QUELLONS 5", "Help information about TEST-ADD-QUELLONS")]
    [InlineData("TEST-ADD-QUELLONS 5 1", "Request to add quellons sent.\nRequest to add quellons successful.")]
    [InlineData("TEST-REDEEM-CONTAINER", "Help information about TEST-REDEEM-CONTAINER")]
    [InlineData("TEST-REDEEM-CONTAINER 1", "Request to redeem container sent.\nRequest to redeem container failed.")]
    [InlineData("FILL-CONTAINERS", "Request to fill containers sent.\nRequest to fill containers successful.")]
    [InlineData("COMPLETE-QUEST-CHAIN hard", "Failed to parse argument  hard")]
    [InlineData("COMPLETE-QUEST-CHAIN 2", "Request to complete quest chain sent.\nRequest to complete quest chain successful.")]
    public void EachCommandSaysHowItWent(string line, string answer) => Assert.StartsWith(answer, Say(line));

    [Fact]
    public void TheyBringAboutWhatOneWantsToSee()
    {
        Say("FILL-CONTAINERS");
        Say("ZENTRITS 462 5000");
        Say("COMPLETE-QUEST-CHAIN 2");
        var captain = Character.Get;
        Assert.Equal((4, false, true), (captain.continuumContainers!.FullCount, captain.FindCrew(462)!.AnyRelikitSlotLocked, captain.ContinuumMissionProgress!.IsMasteryChainRewarded(Quest.MasteryLevel.Epic)));
        // Slot 1 gets 0 seconds left, the clock moves on, and only then is the refresh sent that
        // makes the client see it. Index 1 then reads 0 while the other three slots stay filled.
        Say("E-RELIKIT 463 1 0");
        Time.Leap(TimeSpan.FromMinutes(2));
        Do(ItemMessages.RefreshRelikit(463, 3413));
        Assert.Equal([3420, 0, 3417, 3422], captain.FindCrew(463)!.relikit);
    }
}
