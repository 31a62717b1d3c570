/*
 * Sends fleet messages to the local server without any panel and checks the replies together with
 * the player's account on the client. Reply hands back the response where a refusal or its code
 * matters, and Do carries out the steps in between. What other captains do happens in leaps: the
 * clock moves on, Server.Beat lets the server catch up, and LoadPlayer brings the result to the
 * client. That order matters, as without the last step the account would still show the old state.
 */
using Fleet;

namespace Tests.Features.Fleets;

/// <summary>How the player comes into a fleet, founds one, settles how it is, and leaves it again.</summary>
public sealed class FleetMembershipTests : GameTest
{
    /// <summary>
    /// Fleets on the server that stand for one way of admission each: at once, after an
    /// application, not at all, and from a level above 11.
    /// </summary>
    private const int TakesAll = 81007, AsksFirst = 81001, Closed = 81003, HighLevel = 81006;

    private static Account Own => Account.Instance;

    public FleetMembershipTests() => LoadConfig();

    [Theory]
    [InlineData(TakesAll, 200, 0)]
    [InlineData(AsksFirst, 409, FleetError.Submitted)]
    [InlineData(Closed, 403, 0)]
    [InlineData(HighLevel, 400, 0)]
    [InlineData(12, 404, 0)]
    public void AFleetSaysWhomItTakes(int fleet, int status, int code)
    {
        // Level 50 keeps the level from being the reason in the other rows; 11 is too low for the
        // fleet that asks for more.
        SetLevel(fleet == HighLevel ? 11 : 50);
        var reply = Reply(FleetMessages.JoinFleet(fleet));
        // An application that was taken in also comes back as an error, 409 with the code
        // Submitted, so IsError alone doesn't mean that it failed.
        Assert.Equal((status, code), (reply.StatusCode, reply.IsError ? FleetError.CodeOf(reply) : 0));
        Assert.Equal(status == 200 ? fleet : 0, Own.GetFleetId);
    }

    [Fact]
    public void AnApplicationIsAnsweredOnceItHasBeenRead()
    {
        SetLevel(50);
        // Three open applications are the limit, so the fourth, to yet another fleet, is turned
        // down with TooManyRequests.
        int[] asking = [AsksFirst, 81005, 81008];
        foreach (var fleet in asking) Assert.Equal(FleetError.Submitted, FleetError.CodeOf(Reply(FleetMessages.JoinFleet(fleet))));
        Assert.Equal(FleetError.TooManyRequests, FleetError.CodeOf(Reply(FleetMessages.JoinFleet(83003))));
        Time.Leap(TimeSpan.FromDays(2));
        Server.Beat();
        LoadPlayer();
        // One of three says yes nearly always, and then the others need not answer any more.
        Assert.Contains((int)Own.GetFleetId, asking);
        // Whoever is let in on application starts as a plain member.
        Assert.False(Own.IsFleetLeaderOrOfficer);
    }

    /// <summary>A fleet that has said no can be asked again at once.</summary>
    [Fact]
    public void TheBoardKnowsWhoHasStillToAnswer()
    {
        SetLevel(50);
        Reply(FleetMessages.JoinFleet(AsksFirst));
        Assert.Equal([AsksFirst], Asked());
        // Open applications are kept in the player's hidden data, and taking them out has the
        // effect of a refusal.
        Server.Edit(player => player.Hidden.Remove("fleet_applications"));
        Assert.Empty(Asked());

        // Searches anew at each call, so the second check sees the changed data.
        static IEnumerable<int> Asked() => Ephemeral.DeserializeResponse<SearchFleetResponse>(Reply(FleetMessages.SearchFleet(0, 40, ""))).fleets.Where(fleet => fleet.isAsked).Select(fleet => (int)fleet.fleetID);
    }

    /// <summary>Recruits are chosen by how they did in the latest event.</summary>
    [Fact]
    public void RecruitsHaveTheirPlaceInTheLatestEvent()
    {
        SignInAsVeteran();
        var places = Ephemeral.DeserializeResponse<FleetPlayerSearch>(Reply(FleetMessages.FindProspectivePlayers(0))).members.ConvertAll(recruit => recruit.rank);
        Assert.Contains(places, place => place > 0);
        // No two recruits share a place. Those with zero are left out, as several may have none.
        Assert.Equal(places.Count(place => place > 0), places.Where(place => place > 0).Distinct().Count());
    }

    /// <summary>A squadron can't take in who has left its fleet, and doesn't write to him either.</summary>
    [Fact]
    public void WhoLeavesAFleetWaitsForNoneOfItsSquadrons()
    {
        SignInAsVeteran();
        // Squadrons are ended with the same message as fleets, by their own number. The veteran
        // has to give up his before he applies to another.
        Do(FleetMessages.DisbandFleet(Own.GetSquadId));
        var squads = new SearchSquadResponse();
        Reply(FleetMessages.SearchSquad(Own.GetFleetId, 0, 50, "")).DeserializeInto(squads);
        // It must be restricted, so that the request waits for an answer instead of being granted,
        // and it must have room.
        var asked = squads.squads.First(squad => squad.IsRestricted && squad.size < squad.maxSize);
        Assert.Equal(FleetError.Submitted, FleetError.CodeOf(Reply(FleetMessages.JoinSquad(asked.fleetID, Own.GetFleetId))));
        Do(FleetMessages.KickOrLeave(Own.GetFleetId, Own.kelmid));
        // Looks at the stored data on the server: the entry has to be gone altogether, not merely
        // empty.
        Server.Edit(player => Assert.False(player.Hidden.ContainsKey("fleet_applications")));
    }

    [Fact]
    public void AFoundedFleetIsItsLeadersUntilItEnds()
    {
        SetLevel(30);
        // The three refusals have different reasons: a name that exists already in other capitals,
        // one of two letters where three are needed, and a minimum level of 40 above the founder's
        // own 30.
        Assert.True(Reply(FleetMessages.CheckName("the soup NAVY")).IsError);
        Assert.True(Reply(FleetMessages.CreateFleet("ab", 0, FleetType.OPEN, 0)).IsError);
        Assert.True(Reply(FleetMessages.CreateFleet("Too High", 0, FleetType.OPEN, 40)).IsError);
        Do(FleetMessages.CreateFleet("Small Beginnings", 1, FleetType.RESTRICTED, 20));
        var fleet = Own.GetFleetId;
        Assert.Equal(("Small Beginnings", true, 1, 20), (Own.fleetInfo.fleetName, Own.IsFleetLeader, Own.fleetInfo.iconIndex, Own.fleetInfo.minLevel));
        Assert.Contains(Own.chats.chatInfoList, chat => chat.chatType == "FLEET.OFFICER");
        // Even a fleet that takes everybody is closed to somebody who already has one.
        Assert.True(Reply(FleetMessages.JoinFleet(TakesAll)).IsError);

        Do(FleetMessages.SetMotd(fleet, " Hello "));
        Do(FleetMessages.UpdateSettings(2, 0, fleet));
        Do(FleetMessages.UpdateDescription("We are few.", fleet));
        Do(FleetMessages.ChangeEnrollmentState(fleet, FleetType.CLOSED));
        // The refused text of 500 letters must leave the earlier description in place, as the
        // details below show. They also show the message of the day without its outer spaces.
        Assert.True(Reply(FleetMessages.UpdateDescription(new('x', 500), fleet)).IsError);
        var details = Details(fleet);
        Assert.Equal(("Hello", 2, 0, "We are few.", "CLOSED", 1), (details.motd, details.iconIndex, details.minLevel, details.desc, details.enrollmentState, details.size));
        // The client's own copy has to follow the changes as well as the server's details.
        Assert.Equal((2, "CLOSED"), (Own.fleetInfo.iconIndex, Own.fleetInfo.enrollmentState));

        Do(FleetMessages.CreateSquad(fleet, "Even Smaller", FleetType.OPEN));
        Assert.True(Own.IsSquadLeader);
        // Squadrons send small letters, and read capitals.
        Do(NetMsg.Post("fleet/changeestate").Param("id", Own.GetSquadId).Param("estate", "restricted"));
        Assert.True(Own.squadInfo.IsRestricted);

        // Who leaves alone turns off the light.
        Do(FleetMessages.KickOrLeave(fleet, Own.kelmid));
        // Leaving the fleet ends the membership in its squadron, too.
        Assert.Equal((false, false), (Own.InFleet, Own.InSquadron));
        // The chats are waited for, since they may disappear later than the membership does.
        RunUntil(() => !Own.chats.chatInfoList.Exists(chat => chat.chatType!.StartsWith("FLEET", StringComparison.Ordinal)));
        Assert.Equal(404, Reply(FleetMessages.GetFleetDetails(fleet)).StatusCode);
        Do(FleetMessages.AutoJoin());
        Assert.True(Own.InFleet);
    }

    /// <summary>A veteran is an officer of his fleet, and leads a squadron in it.</summary>
    [Fact]
    public void TheServerJudgesTheRank()
    {
        SignInAsVeteran();
        var (fleet, squad) = (Own.GetFleetId, Own.GetSquadId);
        Assert.Equal(403, Reply(FleetMessages.SetMotd(fleet, "Mine")).StatusCode);
        Assert.Equal(403, Reply(FleetMessages.DisbandFleet(fleet)).StatusCode);
        Assert.Equal(403, Reply(FleetMessages.UpdateDescription("Theirs", 81002)).StatusCode);
        // Another fleet's member list is refused, while its details may be read, with the message
        // of the day left blank.
        Assert.Equal(403, Reply(FleetMessages.GetCompleteMemberInfo(81002)).StatusCode);
        Assert.Equal("", Details(81002).motd);
        Do(FleetMessages.DisbandFleet(squad));
        // Ending the squadron costs the player his place there but not in the fleet.
        Assert.Equal((fleet, 0), (Own.GetFleetId, Own.GetSquadId));

        Server.Edit(player => player.Account["fleet"]!["rank"] = "LEADER");
        LoadPlayer();
        // A leader with others in his fleet can't simply leave, unlike one who is alone in it.
        Assert.Equal(400, Reply(FleetMessages.KickOrLeave(fleet, Own.kelmid)).StatusCode);
        Assert.True(Own.InFleet);
    }

    /// <summary>Whoever wants to fly with the player joins an open fleet, and writes to one that asks first. Then his answer counts.</summary>
    [Theory]
    [InlineData(FleetType.OPEN, 2, 0)]
    [InlineData(FleetType.RESTRICTED, 1, 1)]
    [InlineData(FleetType.CLOSED, 1, 0)]
    public void CaptainsComeToAFoundedFleet(FleetType enrollment, int size, int letters)
    {
        SetLevel(30);
        Do(FleetMessages.CreateFleet("Small Beginnings", 0, enrollment, 0));
        var fleet = Own.GetFleetId;
        Time.Leap(TimeSpan.FromMinutes(30));
        Server.Beat();
        LoadPlayer();
        // The founder counts in the size. After half an hour an open fleet has 2 captains and no
        // letter, one that asks first has 1 and a letter, and a closed one has 1 and none.
        Assert.Equal((size, letters), (Details(fleet).size, Own.mailboxCounts.reasons.guildAccept));
        if (letters == 0) return;

        var applicant = FindApplication();
        // Invites somebody who has already applied, so that an invitation is still open when his
        // application is accepted. The size must then be 2, and he must not come twice.
        Do(FleetMessages.InviteByKelmid(fleet, applicant.fromGt));
        Do(MailboxMessages.Accept(applicant.msgId));
        Assert.Equal(2, Details(fleet).size);
        // Once dismissed he doesn't come back by the invitation that he hadn't read yet.
        Do(FleetMessages.KickOrLeave(fleet, applicant.fromGt));

        // Who has written to a fleet that ends waits no longer.
        Time.Leap(TimeSpan.FromMinutes(30));
        Server.Beat();
        LoadPlayer();
        // Size 1 shows that the dismissed captain stayed away, and the one letter comes from a new
        // applicant, as the differing subject confirms.
        Assert.Equal((1, 1), (Details(fleet).size, Own.mailboxCounts.reasons.guildAccept));
        Assert.NotEqual(applicant.subject, FindApplication().subject);
        Do(FleetMessages.DisbandFleet(fleet));
        Assert.Equal(0, Own.mailboxCounts.reasons.guildAccept);

        static Mailbox.MessageDetails FindApplication()
        {
            var mail = new Mailbox.ListBodyResponse();
            Reply(MailboxMessages.ListWithBody(MailboxMessages.Received, null, 0, 50)).DeserializeInto(mail);
            // Picks by reason, because the mailbox may hold other letters.
            return mail.msgs.First(letter => letter.reason == "SOCIAL.GUILD.ACCEPT");
        }
    }

    [Fact]
    public void EachNewCaptainIsInvitedOnce()
    {
        SetLevel(6);
        // Two days with one beat each give the server two occasions to invite, and still a single
        // invitation may be there.
        for (var day = 0; day < 2; day++)
        {
            Time.Leap(TimeSpan.FromDays(1));
            Server.Beat();
            LoadPlayer();
        }
        var invitations = new SearchFleetResponse();
        Reply(MailboxMessages.FleetInvites()).DeserializeInto(invitations);
        var invitation = Assert.Single(invitations.fleets);
        Assert.Equal((true, 1, "First Anchor"), (invitation.IsInvitation, Own.fleetInviteCounts.received, invitation.fleetName));
        // The invitation is a letter, so it is accepted through the mailbox by its gift number and
        // not by the fleet's.
        Do(MailboxMessages.Accept(invitation.inviteGiftId));
        Assert.Equal("First Anchor", Own.fleetInfo.fleetName);
    }

    /// <summary>
    /// Edits the level on the server and loads the player again, so that both sides agree before a
    /// message is sent.
    /// </summary>
    private void SetLevel(int level)
    {
        Server.Edit(player => player.Character["level"] = level);
        LoadPlayer();
    }

    private static GetFleetDetailsResponse Details(long fleet)
    {
        // The details lie under "fleet" in the reply, so that part is read into the object and not
        // the whole.
        var details = new GetFleetDetailsResponse();
        Reply(FleetMessages.GetFleetDetails(fleet)).DeserializeInto("fleet", details);
        return details;
    }
}
