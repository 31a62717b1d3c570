/*
 * Checks how fleet data from the server turns into what the client knows about membership, rank,
 * enrollment and chats. Some tests feed JSON straight into the account or into a fresh object; the
 * others sign in as the veteran and wait for real replies.
 */
using Fleet;

namespace Tests.Features.Fleets;

public class FleetTests : GameTest
{
    [Theory]
    [InlineData("{'id': 5000000000, 'rank': 'LEADER'}", true, true)]
    [InlineData("{'id': 5, 'rank': 'CADET'}", true, false)]
    [InlineData("{'id': 0, 'rank': 'LEADER'}", false, false)]
    [InlineData("null", false, false)]
    public void OnlyAMemberHasARank(string fleet, bool isMember, bool isLeader)
    {
        // An officer's fleet is applied first, so the second state has something to overwrite: a
        // null fleet or an id of 0 must end the membership and the rank with it. The id 5000000000
        // also shows that ids may exceed 32 bits.
        Apply("'player': {'id': 1, 'fleet': {'id': 5, 'rank': 'OFFICER'}}");
        Apply($"'player': {{'id': 1, 'fleet': {fleet}}}");
        Assert.Equal((isMember, isLeader), (Account.Instance.InFleet, Account.Instance.IsFleetLeaderOrOfficer));
        Assert.False(Account.Instance.InSquadron);
    }

    [Fact]
    public void AnotherFleetBringsItsChats()
    {
        SignInAsVeteran();
        // Requests left over from signing in have to finish first, or they could raise the count
        // or fill the new chats.
        RunUntil(() => Http.InFlight.Count == 0);
        Frames(2);
        var fleet = Account.Instance.fleetInfo;
        var heard = 0;
        fleet.OnFleetLoaded.Add(() => heard++);
        // Starting from empty chats, the wait below can end only when chats have been loaded
        // again.
        Account.Instance.chats = new();

        Apply($"'player': {{'id': {Account.Instance.id}, 'fleet': null}}");
        Assert.Equal((1, false, "no name"), (heard, fleet.IsMember, fleet.fleetName));
        RunUntil(() => Account.Instance.chats.chatInfoList.Count > 0);
        Apply($"'player': {{'id': {Account.Instance.id}, 'fleet': {{'id': 6}}}}");
        Assert.Equal((2, true), (heard, Account.Instance.InFleet));
        // The fleet object is updated in place, which is why the handler added above still hears
        // the second change.
        Assert.Same(fleet, Account.Instance.fleetInfo);
    }

    [Theory]
    [InlineData("OPEN", FleetType.OPEN, true)]
    [InlineData("Open", FleetType.OPEN, false)]
    [InlineData("", FleetType.CLOSED, false)]
    public void AFleetSaysWhomItTakes(string enrollment, FleetType type, bool isOpen)
    {
        // "Open" is still read as the type OPEN but doesn't make the fleet open, so the two
        // properties treat upper and lower case differently. An empty text counts as CLOSED.
        var fleet = Read<FleetDetails>($"{{'enrollment': '{enrollment}', 'nmin_level': 10, 'event_rank': 3}}");
        Assert.Equal((type, isOpen, "Player Lv. 10+ Fleet", "3"), (fleet.EntrollmentState, fleet.IsOpen, fleet.MinLevelString, fleet.GetRankString()));
    }

    [Fact]
    public void OthersSeeThePlayersFleet()
    {
        SignInAsVeteran();
        NetMsg.Response? reply = null;
        NetMsg.Get($"player/inspect/{Account.Instance.id}").OnSuccess(r => reply = r).Send();
        RunUntil(() => reply is not null);
        var player = new PlayerPublic();
        reply!.DeserializeInto("player", player);
        Assert.Equal(Account.Instance.fleetInfo.ToString(), player.fleetInfo.ToString());
    }
}
