/*
 * Types console commands for fleets, squadrons and starbases and checks the beginning of what they
 * print, or the account afterwards. Say hands back the printed text, in which the success line
 * appears once per request that went through.
 */
using Tests.DevTools;

namespace Tests.Features.Fleets;

/// <summary>Commands that bring a fleet and its starbase to the state that one wants to see.</summary>
public sealed class FleetCommandTests : ConsoleTest
{
    /// <summary>
    /// Repeated in the expected text to count requests: giving four kinds of item takes four,
    /// removing three takes three.
    /// </summary>
    private const string Done = "\nRequest succeeded";

    /// <summary>
    /// In the DTR rows the second number is a count when more numbers follow: "10 2 0 1" donates 10
    /// of 0 and 10 of 1, while "10 3 0 1" promises three, finds two and breaks off. FLEET knows
    /// "leader" but not "LEADER", so the case of its subcommand matters.
    /// </summary>
    [Theory]
    [InlineData("sbitems", "Please enter a quantity")]
    [InlineData("sbitems 3", "Giving 3 of seed_case beam_girder field_coil linen_roll ..." + Done + Done + Done + Done)]
    [InlineData("REMOVE_STARBASE_ITEMS", "Removing seed_case\nbeam_girder\nlinen_roll\n from account..." + Done + Done + Done)]
    [InlineData("COMPLETEROOM", "Upgrading Starbase room... Please re-enter starbase upon completion" + Done)]
    [InlineData("DTR 10 2 0 1 garden_deck", "Donating 10 0 to garden_deckDonating 10 1 to garden_deck" + Done + Done)]
    [InlineData("DTR 10 3 0 1 garden_deck", "DONATETOROOM broke off")]
    [InlineData("DTR 10 5 garden_deck", "Donating 10 5 to garden_deck\nRequest failed:")]
    [InlineData("ROOMLVL drill_deck -1", "Settings the level of room drill_deck to max" + Done)]
    [InlineData("RESET_STARBASE", "Resetting Starbase..." + Done)]
    [InlineData("RESETBUFFPIPS starbase", "ERROR! - Unable to find StarbaseMainPanel")]
    [InlineData("FLEET LEADER", "unrecognized fleet command: LEADER\n\nHelp information about FLEET")]
    [InlineData("FLEET leader", "Fleet eligibility and leadership requested" + Done)]
    [InlineData("FLEETACTIVITY conflict CLAIMS 3", "unrecognized FleetActivity command\n\nHelp information about FLEETACTIVITY")]
    [InlineData("FLEETACTIVITY all points 500", Done)]
    [InlineData("FLEETACTIVITY tea reset", "\nRequest failed:")]
    [InlineData("FLEETESTATE ajar", "unrecognized fleet enrollment state command: \n\n")]
    [InlineData("FLEETESTATE open", "Fleet Enrollment State change requested\nRequest failed:")]
    [InlineData("SQUADRON", "FleetInfo: ID: 81001, Name: The Ember Watch, Rank: OFFICER\nSquadron Info: ID: 81011")]
    [InlineData("SQUADRON leave", "Leader cannot leave - use disband")]
    [InlineData("SQUADRON create tea OPEN", "ERROR: Already a member of a squad")]
    [InlineData("SQUADRON search", "Request sent\nSquadron search successful: ")]
    [InlineData("SQUADRON leader", "Request sent\nPlayer ")]
    [InlineData("SQUADRON join 42 x", "unrecognized squadron command: \n\n")]
    public void EachIsAnswered(string line, string start) => Assert.StartsWith(start, Say(line));

    [Fact]
    public void TheLeaderOfASquadronEndsIt()
    {
        // Disbanding comes first because creating a squadron is refused while the player still
        // belongs to one.
        Say("SQUADRON disband");
        Assert.False(Account.Instance.InSquadron);
        Say("SQUADRON create Tea OPEN");
        Assert.Equal("Tea", Account.Instance.squadInfo.fleetName);
    }
}
