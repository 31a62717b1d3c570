/*
 * Plays the profile of another captain: befriending, blocking, inviting, changing ranks, and
 * finding the way back from it. Look opens the profile from a fresh server reply, with fleet
 * options if a member is given. Tests that need the veteran or an edited rank must sign in before
 * calling it, since it loads an account itself when there is none. The buttons on show then tell
 * what the player may do.
 */
using Fleet;
using LocalServer;

namespace Tests.Features.Friends;

public sealed class ProfileTests : GameTest
{
    private const int Officer = 9004;
    private const int Alone = 9073;

    [Fact]
    public void FriendsBeginAndEndAtTheGangway()
    {
        Look(Alone);
        Assert.True(Sees("Just Passing") && Sees("In no fleet"));
        Press("Be friends");
        Shown<ConfirmationPopupPanel>();
        Answer("Good");
        Press("Take back your request");
        Answer("Take it back");
        // The first button returns once the request is withdrawn.
        RunUntil(() => Sees("Be friends"));

        Press("Block");
        Shown<ConfirmationPopupPanel>();
        Answer("Block");
        RunUntil(() => Sees("Unblock") && Sees("Blocked"));
        // The client's own list must know of the block too, where blocked captains count as muted.
        Assert.True(Account.Instance.friendInfo.IsPlayerMuted(7_000_000_000 + Alone));
        Assert.False(Sees("Be friends"));
    }

    /// <summary>Wherever two captains have met: who goes on from there is led back to the same one, and then to where that was.</summary>
    [Theory]
    [InlineData(typeof(HUD))]
    [InlineData(typeof(ChatPanel))]
    [InlineData(typeof(FriendPanel))]
    [InlineData(typeof(FleetHubPanel))]
    [InlineData(typeof(EventsPanel))]
    [InlineData(typeof(Game.FleetBossBattles.UI.FleetBossBattlesLeaderboard))]
    public void WhoeverGoesOnFromACaptainComesBackToThatOne(Type meeting)
    {
        LoadConfig();
        LoadPlatform();
        SignInAsVeteran();
        // The HUD is opened first, so each meeting place has something beneath it.
        Open<HUD>();
        Open(meeting);
        List<string> way = [Here()];
        foreach (var captain in new[] { Alone, Officer })
        {
            Look(captain);
            way.Add(Here());
            Answer("Write a message");
            way.Add(Here());
        }
        // Five places are expected: the start, then a profile and a chat for each of two captains.
        // If two were alike, a step back that went nowhere could pass unnoticed.
        Assert.Distinct(way);
        // The last place is where the player stands now, so it is skipped and four steps back
        // remain. Steps 0 and 2 use Escape, 1 and 3 the back button, so both ways are tried.
        foreach (var (steps, place) in way.AsEnumerable().Reverse().Skip(1).Index())
        {
            Frames(30);
            if (steps % 2 == 0) UIMgr.Instance.OnEscapeKeyPressed();
            else Press("backBtn");
            Rest();
            Assert.Equal(place, Here());
            // A field below would take the key.
            Assert.True(Selection.Current?.Object.GetInParents<UIPanel>() is null or { isActive: true });
        }

        // The topmost entered panel that counts as a place, with its subject, so that the profiles
        // of two captains differ although their panel type is the same. Without such a panel the
        // text is empty.
        static string Here() => UIMgr.Instance.AllPanels.Where(static panel => panel is { isEntered: true, IsPlace: true }).MaxBy(static panel => panel.Layer) is { } top ? $"{top.GetType().Name} {top.Subject}" : "";
    }

    [Fact]
    public void WhoHasNoFleetIsInvitedOnce()
    {
        Look(Alone);
        Press("Invite to your fleet");
        Answer("Invite");
        RunUntil(() => !Sees("Invite to your fleet"));
        // Opened again from a new reply, so the missing button must come from what the server
        // remembers and not from the panel's earlier state.
        Look(Alone);
        Assert.False(Sees("Invite to your fleet"));
    }

    /// <summary>Nobody can say whether it was done, so nobody says that it was not.</summary>
    [Theory]
    [InlineData("Mute", "Mute")]
    [InlineData("Block", "Block")]
    [InlineData("Be friends", null)]
    [InlineData("Invite to your fleet", "Invite")]
    public void WhenTheAnswerAboutSomebodyIsLostThePlayerReadsThat(string wish, string? deed)
    {
        Look(Alone);
        // Set after the profile has loaded, so that the fault meets the deed and not the
        // inspection.
        Server.Switches.Faults[Switches.Deeds] = Fault.Unheard;
        Press(wish);
        // A wish without a deed is sent at once, with no question to answer first.
        if (deed is not null) Answer(deed);
        RunUntil(() => Sees(LanguageManager.Get("ErrorUnansweredText")));
    }

    [Fact]
    public void NobodyIsTheirOwnFriend()
    {
        SignInAsVeteran();
        // Passing a member asks for the fleet options as well, so even the dismissal must be held
        // back from one's own profile.
        Look(Account.Instance.id, new() { rank = "MEMBER" });
        Assert.True(Sees("Marrow"));
        Assert.All(new[] { "Be friends", "Block", "Mute", "Invite to your fleet", "Dismiss from the fleet" }, caption => Assert.False(Sees(caption), caption));
    }

    /// <summary>What the roster of the fleet offers is offered here, and follows the rank.</summary>
    [Fact]
    public void ALeaderChangesRanks()
    {
        SignInAsVeteran();
        Server.Edit(player => player.Account["fleet"]!["rank"] = "LEADER");
        LoadPlayer();
        Look(Officer, new() { rank = "OFFICER" });
        // An officer can be given the fleet but not promoted again. Once lowered to member the two
        // swap, so the buttons must follow the new rank while the profile stays open.
        Assert.True(Sees("Hand over the fleet") && !Sees("Make an officer"));
        Press("Make a member");
        RunUntil(() => Sees("Make an officer"));
        Assert.False(Sees("Hand over the fleet"));
        Press("Make an officer");
        RunUntil(() => Sees("Make a member"));
        Press("Dismiss from the fleet");
        Shown<ConfirmationPopupPanel>();
        Answer("Dismiss");
        RunUntil(() => !Sees("Make a member"));
        // The server is asked as well, since vanished buttons alone don't prove the dismissal.
        Assert.Equal(0, Run(LoginMessages.PlayerInspectAsync(Officer, null))!.fleetInfo.fleetID);
    }

    private void Look(int player, FleetMember? member = null)
    {
        // Opening the panel once gets an account loaded; a test that has signed in already keeps
        // its own.
        if (!Account.Loaded) Open<PlayerInspectorPanel>();
        LoadPanels();
        var profile = Run(LoginMessages.PlayerInspectAsync(player, null))!;
        // Without a member the profile opens with no fleet options. With one, the rank decides:
        // MEMBER can be promoted, any other rank demoted, while dismissal and handing over are
        // passed as allowed for both.
        if (member is null) PlayerInspectorPanel.Open(profile);
        else PlayerInspectorPanel.OpenWithFleetOptions(profile, member, squadKick: false, fleetKick: true, promote: member.rank == "MEMBER", demote: member.rank != "MEMBER", promoteLeader: true, isSquadLeader: false);
        Rest();
        Shown<PlayerInspectorPanel>();
    }
}
