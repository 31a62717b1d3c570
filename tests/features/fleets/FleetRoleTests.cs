/*
 * Checks which changes to membership and rank the server grants a player, and with what words it
 * refuses the rest. xUnit builds a new instance for each case, so the sign-in in the constructor
 * comes before all of them. Outcomes are mostly read back with Look, which asks the server about a
 * captain, so a change counts once the server reports it.
 */
namespace Tests.Features.Fleets;

/// <summary>What the player changes about the others' places in the fleet. A veteran is an officer of it, and leads a squadron.</summary>
public sealed class FleetRoleTests : GameTest
{
    private const int Fleet = 81001;
    private const int Squad = 81011;
    private const int Leader = 9001;
    private const int OtherOfficer = 9004;
    private const int InSquad = 9005;
    private const int Member = 9011;
    private const int Stranger = 9003;
    private const int Alone = 9073;

    public FleetRoleTests() => SignInAsVeteran();

    /// <summary>
    /// Membership is judged by the group in the request: Member can be promoted in Fleet, yet
    /// counts as a stranger when the kick names Squad.
    /// </summary>
    [Theory]
    [InlineData("kick", Fleet, Leader, "Your rank doesn't allow this")]
    [InlineData("kick", Fleet, OtherOfficer, "Your rank doesn't allow this")]
    [InlineData("kick", Fleet, Stranger, "This captain isn't one of yours")]
    [InlineData("kick", 81002, Stranger, "This captain isn't one of yours")]
    [InlineData("kick", Squad, Member, "This captain isn't one of yours")]
    [InlineData("promote", Fleet, Member, "Only the leader may do this")]
    [InlineData("promote_to_leader", Fleet, Member, "Only the leader may do this")]
    [InlineData("invitekelmid", Fleet, Stranger, "This captain is in a fleet already")]
    [InlineData("invitekelmid", 81002, Alone, "Your rank doesn't allow this")]
    public void ARankHasItsLimits(string action, int group, int captain, string refusal)
    {
        var request = NetMsg.Post($"fleet/{action}").Param("id", group).Param("kelmid", Kelmid(captain));
        Assert.Equal(refusal, Run(request.SendAsync(lockUI: false)).RequestTextAsDictionary!["message"]);
    }

    [Fact]
    public void ALeaderRaisesLowersAndHandsOver()
    {
        // Ranks are the leader's to change and the veteran is an officer, so the rank is raised on
        // the server first and then loaded into the client.
        Server.Edit(player => player.Account["fleet"]!["rank"] = "LEADER");
        LoadPlayer();
        Do(FleetMessages.PromoteOfficer(Fleet, Kelmid(Member)));
        Assert.Equal("OFFICER", Look(Member).rank);
        Do(FleetMessages.DemoteOfficer(Fleet, Kelmid(Member)));
        Assert.Equal("MEMBER", Look(Member).rank);
        Do(FleetMessages.PromoteLeader(Fleet, Kelmid(Member)));
        // One request moves the leadership: Member gains it, the player loses it, and the fleet
        // names its new leader by kelmid.
        Assert.Equal(("LEADER", false, Kelmid(Member)), (Look(Member).rank, Account.Instance.IsFleetLeader, Account.Instance.fleetInfo.leaderPlayerKelmid));
        Assert.Equal("OFFICER", Look(Leader).rank);
    }

    [Fact]
    public void WhoIsDismissedCanBeInvitedAgain()
    {
        Do(FleetMessages.KickOrLeave(Squad, Kelmid(InSquad)));
        Assert.Equal(Fleet, Look(InSquad).fleetID);
        // Attempt 0 expects the captain still in Fleet and dismisses them; later attempts go on
        // while they have no fleet. An invitation may need repeating, so up to 20 are sent, two
        // days apart, and the loop ends early once one is accepted.
        for (var attempt = 0; attempt < 20 && Look(InSquad).fleetID == (attempt == 0 ? Fleet : 0); attempt++)
        {
            if (attempt == 0) Do(FleetMessages.KickOrLeave(Fleet, Kelmid(InSquad)));
            Assert.Equal(0, Look(InSquad).fleetID);
            Do(FleetMessages.InviteByKelmid(Fleet, Kelmid(InSquad)));
            Time.Leap(TimeSpan.FromDays(2));
            Server.Beat();
            LoadPlayer();
        }
        Assert.Equal(Fleet, Look(InSquad).fleetID);
    }

    /// <summary>
    /// Captain 9005 becomes 7000009005, which is too large for an int.
    /// </summary>
    private static long Kelmid(int captain) => 7_000_000_000 + captain;

    private static global::Fleet.BasicFleetInfo Look(int captain) => Run(LoginMessages.PlayerInspectAsync(captain, null))!.fleetInfo;
}
