/*
 * Plays through the fleet hub panel as a captain would: leaving, joining, founding, inviting,
 * dismissing and changing settings. Answers from the server arrive later, so tests wait with
 * RunUntil for a text or an account state before they go on, and use Rest before checking that
 * something is absent or unchanged. Changes made with Server.Edit reach the client through
 * LoadPlayer, or through ResetFleetData when they should look like somebody else's doing. The
 * roster test at the end needs no panel and checks the order of rows directly.
 */
using App;
using Fleet;
using LocalServer;

namespace Tests.Features.Fleets;

public sealed class FleetHubTests : GameTest
{
    private static Account Own => Account.Instance;

    [Fact]
    public void WhoLeavesFindsThePubAndWhoSitsDownTheReadyRoom()
    {
        Open<FleetHubPanel>();
        RunUntil(() => Sees("Third Lantern") && Sees("Captains: 45"));
        Answer("Settings");
        Answer("Leave the fleet");
        Answer("Leave");
        // Waits for the account and the screen together, since the invitation must appear once the
        // player is without a fleet.
        RunUntil(() => !Own.InFleet && Sees("Brisket invites you"));
        Assert.False(Sees("Third Lantern"));
        Answer("Sit down");
        Answer("Join");
        RunUntil(() => Sees("The Soup Navy") && Sees("Captains: 11"));
    }

    /// <summary>
    /// One message is a short line and the other needs several, so the box has to fit both.
    /// </summary>
    [Theory]
    [InlineData("Lights out at ten.")]
    [InlineData("Third lamp from the left flickers. Whoever passes it, please give it a knock. If that doesn't help, tell the fourth one to set an example.")]
    public void WhatTheLeaderSaysStandsInItsBox(string message)
    {
        LoadConfig();
        SignInAsVeteran();
        // A veteran is an officer, whom the server doesn't let set the message, so he leaves and
        // founds a fleet of his own.
        Do(FleetMessages.KickOrLeave(Own.GetFleetId, Own.kelmid));
        Do(FleetMessages.CreateFleet("Small Beginnings", 1, FleetType.OPEN, 0));
        Do(FleetMessages.SetMotd(Own.GetFleetId, message));
        var panel = Open<FleetHubPanel>();
        RunUntil(() => Sees(message));
        var text = panel.Object.GetAllInChildren<Text>().Single(shown => shown.Name == "motdText");
        var box = panel.Object.GetAllInChildren<Box>().Single(shown => shown.Name == "motdBox");
        // The text stands at the bottom of its rectangle, so its upper edge is the bottom plus the
        // height it needs, capped by the rectangle. With a bottom of 100, a height of 80 and a
        // need of 30 the edge is at 130, and the box must end between 134 and 160.
        var top = text.Rect.WorldRect.Min.Y + Math.Min(text.PreferredHeight, text.Rect.Height);
        Assert.InRange(box.Rect.WorldRect.Max.Y - top, 4, 30);
    }

    [Fact]
    public void TheBackKeyClosesTheCardBeforeTheRoom()
    {
        var panel = Open<FleetHubPanel>();
        RunUntil(() => Sees("Captains: 45"));
        Press("Settings");
        RunUntil(() => Sees("Leave the fleet"));
        // The first press may close no more than the card, so the panel must still be entered; the
        // second press leaves the room.
        panel.OnEscapePressed();
        RunUntil(() => !Sees("Leave the fleet"));
        Assert.True(panel.isEntered);
        panel.OnEscapePressed();
        Assert.False(panel.isEntered);
    }

    [Fact]
    public void SomebodyElseCanEndTheStay()
    {
        Open<FleetHubPanel>();
        Answer("Settings");
        Answer("Leave the fleet");
        // The player loses fleet and squadron on the server while the question about leaving is
        // still open on the screen.
        Server.Edit(player => player.Account["fleet"] = player.Account["squad"] = null);
        Server.PushNews("FLEET.CHANGED");
        UIMgr.Instance.FindPanel<FleetHubPanel>()!.ResetFleetData();
        RunUntil(() => Sees("Find a fleet"));
        Rest();
        // The question and the settings went with the fleet.
        Assert.False(Sees("Leave?") || Sees("Settings"));
    }

    [Fact]
    public void WhoeverJoinsClosesNothingThatIsBeingRead()
    {
        var panel = Open<FleetHubPanel>();
        RunUntil(() => Sees("Captains: 45"));
        Press("Who did what");
        Press("openBtn");
        RunUntil(() => Sees("The best fleets"));
        // Makes the panel load its fleet again, as when somebody joins. The opened list and the
        // chosen tab must both survive that.
        panel.ResetFleetData();
        Rest();
        Assert.True(Sees("The best fleets"));
        Assert.True(panel.Object.GetAllInChildren<Toggle>().Single(tab => tab.Object.GetInChildren<Text>()?.Value == "Who did what").IsOn);
    }

    /// <summary>Whoever was perhaps invited is not told to be unfit, and a name that nobody could look up is not told to be taken.</summary>
    [Theory]
    [InlineData("recruit")]
    [InlineData("number")]
    [InlineData("name")]
    public void ALostAnswerRefusesNobody(string whom)
    {
        LoadConfig();
        SignInAsVeteran(player =>
        {
            player.Account["fleet"]!["rank"] = "LEADER";
            if (whom == "name") player.Account["fleet"] = player.Account["squad"] = null;
        });
        var panel = Open<FleetHubPanel>();
        // What the recruit and number cases end with; the name case replaces both the button and
        // the fault.
        var (wish, fault) = ("Invite", Fault.Unheard);
        // Each case stops just before its last press, so the steps up to there run against a
        // server that still answers.
        switch (whom)
        {
            case "recruit":
                Answer("Invite");
                RunUntil(() => panel.Object.GetAllInChildren<FleetHubListPlayerPrefab>().Any());
                Rest();
                Press(panel.Object.GetInChildren<FleetHubListPlayerPrefab>()!.Object.GetInChildren<Button>()!);
                // The confirmation must be open first, because the "Invite" pressed at the end has
                // the same caption as the button that began this case.
                Shown<ConfirmationPopupPanel>();
                break;
            case "number":
                Answer("Settings");
                Answer("Invite by number");
                panel.Object.GetAllInChildren<TextEntry>().First(entry => entry.Object.Name == "inviteInput").Value = "7000009073";
                break;
            case "name":
                Answer("Found a fleet");
                panel.Object.GetAllInChildren<TextEntry>().First(entry => entry.Object.Name == "fleetNameInput").Value = "Lost Luggage";
                (wish, fault) = ("createBtn", Fault.Dropped);
                break;
        }
        // For a name the lookup of its availability gets lost, and for the invitations the deed
        // itself.
        Server.Switches.Faults[whom == "name" ? "fleet/availability" : Switches.Deeds] = fault;
        Answer(wish);
        Shown<ErrorPanel>();
        Assert.True(Sees(LanguageManager.Get("ErrorUnansweredText")));
        // None of the four refusals may appear, since a missing answer proves nothing about the
        // player or the name. The key serves as the failure message.
        Assert.All(["FleetNameNotAvailable", "FleetPlayerNotEligible", "FleetPlayerNotFound", "SquadPlayerNotFound"], refusal => Assert.False(Sees(LanguageManager.Get(refusal)), refusal));
    }

    [Fact]
    public void WhoIsDismissedLeavesTheSquadronsList()
    {
        var panel = Open<FleetHubPanel>();
        Answer("Manage");
        var list = panel.squadronSettingsPopup.Object.GetInChildren<FleetMemberModule>()!;
        var members = list.Object.GetAllInChildren<FleetHubListMembersPrefab>().Count();
        // Takes the first row button that can be pressed, as not every row need offer something to
        // do.
        Press(list.Object.GetAllInChildren<Button>().First(button => button.Object.Name == "rowBtn" && button.Interactable));
        Answer("Dismiss");
        Answer("Dismiss");
        // Exactly one row goes from the list that is already open, without the panel being opened
        // again.
        RunUntil(() => list.Object.GetAllInChildren<FleetHubListMembersPrefab>().Count() == members - 1);
    }

    [Fact]
    public void ALeaderCanEndAFleetWithOthersInIt()
    {
        LoadConfig();
        SignInAsVeteran();
        Server.Edit(player => player.Account["fleet"]!["rank"] = "LEADER");
        LoadPlayer();
        Open<FleetHubPanel>();
        Answer("Settings");
        Answer("Leave the fleet");
        Answer("End the fleet");
        RunUntil(() => Sees("Everybody in The Ember Watch would have to look for another fleet."));
        // The caption is answered once before the warning about the other members and twice after
        // it; the fleet stands until the last of these.
        Answer("End the fleet");
        Answer("End the fleet");
        RunUntil(() => !Own.InFleet && Sees("Find a fleet"));
    }

    [Fact]
    public void ThePlatformKnowsTheBestFleets()
    {
        LoadConfig();
        SignInAsVeteran();
        SignInToPlatform();
        Open<FleetHubPanel>();
        Press("openBtn");
        RunUntil(() => Sees("The best fleets") && Sees("Ninety Degrees"));
    }

    [Fact]
    public void AFleetIsFoundedOnTheLastSheet()
    {
        LoadConfig();
        LoadPlayer();
        Server.Edit(player => player.Character["level"] = 12);
        // Brings the new level to the client before the panel opens.
        LoadPlayer();
        var panel = Open<FleetHubPanel>();
        RunUntil(() => Sees("Why fly together?"));
        Press("Found a fleet");
        Rest();
        var name = panel.Object.GetAllInChildren<TextEntry>().First(entry => entry.Object.Name == "fleetNameInput");
        // With twelve letters the name is within the limits, so the refusal below must come from
        // its being taken. The sheet stays open, and a new name in the same field is enough to go
        // on.
        name.Value = "Lost Luggage";
        Press(Pressable("createBtn"));
        RunUntil(() => Sees("This name is taken, or not between 3 and 24 letters long."));
        name.Value = "Lost Sleep";
        Press(Pressable("createBtn"));
        RunUntil(() => Sees("Lost Sleep") && Sees("Captains: 1"));
        Assert.True(Own.IsFleetLeader);

        // Finds a button by its object name, afresh for each press.
        Button Pressable(string button) => panel.Object.GetAllInChildren<Button>().First(found => found.Object.Name == button);
    }

    [Fact]
    public void ALeaderSavesWhatIsDifferentAndCanTryAgain()
    {
        LoadConfig();
        SignInAsVeteran();
        Server.Edit(player => (player.Account["fleet"]!["rank"], player.Account["fleet"]!["nmin_level"]) = ("LEADER", 15));
        LoadPlayer();
        var panel = Open<FleetHubPanel>();
        Answer("Settings");
        // Not only full tens.
        Assert.True(Sees("15"));
        var save = panel.Object.GetAllInChildren<Button>().First(button => button.Object.Name == "saveChangesBtn");
        // Nothing differs from the saved settings yet, so there is nothing to save.
        Assert.False(save.Interactable);
        panel.Object.GetAllInChildren<TextEntry>().First(entry => entry.Object.Name == "fleetPitchInput").Value = "Come in.";
        // What others do meanwhile takes nothing away from it.
        panel.ResetFleetData();
        Rest();
        // Only the description's route fails. The changed text must outlive the error, so that the
        // button stays usable and a second press saves it.
        Server.Switches.Faults["fleet/update_guild_description"] = LocalServer.Fault.Error(503);
        Press(save);
        Shown<ErrorPanel>().Close();
        Server.Switches.Faults.Clear();
        Rest();
        Assert.True(save.Interactable);
        Press(save);
        RunUntil(() => Sees("It is written down."));
        // What was written is now what is saved, so the button rests again.
        Assert.False(save.Interactable);
    }

    [Theory]
    [InlineData(FleetRoster.SORT_DEFAULT, "Mine Ann Bob Me + Far Cid ? Alone Eve *")]
    [InlineData(FleetRoster.SORT_EVENT, "Far Cid ? Mine Me Bob Ann + Alone Eve *")]
    [InlineData(FleetRoster.SORT_ONLINE, "Me Eve Ann Bob Cid")]
    [InlineData(FleetRoster.SORT_DAILY_MISSIONS, "Far=0/1 Cid ? Mine=1/3 Ann Bob Me + Alone=0/1 Eve *")]
    public void MembersSitBySquadronOrByWhenTheyWereHere(int order, string expected)
    {
        // Makes the player kelmid 5, who is "Me" in the members below.
        Apply("'player': {'id': 1, 'kelmid': 5, 'fleet': {'id': 9}, 'squad': {'id': 0}}");
        // The members differ in what the orders look at. By event, Cid with rank 4 comes before Me
        // with 7 and Bob with 9, and Ann, who has none, ends her squadron. By presence the rows
        // are flat and follow last_active: 0, 60, 100, 500, 900. For daily missions Mine shows
        // 1/3, since Ann alone has reached her goal with 5 of 5, and Eve's goal of -1 doesn't
        // count as reached.
        var fleet = Read<GetFleetAllMembersAllSquadsResponse>("""
            {'squads': [{'id': 1, 'slabel': 'Far', 'enrollment': 'RESTRICTED'}, {'id': 2, 'slabel': 'Mine', 'enrollment': 'OPEN'}],
             'members': [
               {'kelmid': 1, 'display_name': 'Eve', 'squad_id': 0, 'last_active': 60, 'daily_meta_progress': {'progress': 0, 'goal': -1}},
               {'kelmid': 2, 'display_name': 'Cid', 'squad_id': 1, 'last_active': 900, 'event_rank': 4, 'daily_meta_progress': {'progress': 2, 'goal': 5}},
               {'kelmid': 4, 'display_name': 'Bob', 'squad_id': 2, 'last_active': 500, 'event_rank': 9, 'daily_meta_progress': {'progress': 2, 'goal': 5}},
               {'kelmid': 5, 'display_name': 'Me', 'squad_id': 2, 'last_active': 0, 'event_rank': 7, 'daily_meta_progress': {'progress': 1, 'goal': 5}},
               {'kelmid': 3, 'display_name': 'Ann', 'squad_id': 2, 'squad_rank': 'LEADER', 'last_active': 100, 'daily_meta_progress': {'progress': 5, 'goal': 5}}]}
            """);
        // Turns each row into a short word: a squadron's name, with its score and target if it has
        // one, "Alone" for members without a squadron, "+" for joining an open one, "?" for one
        // that is not open, "*" for creating one, and otherwise the member's name.
        var shown = FleetRoster.Arrange(fleet, order).Select(row => row.rowType switch
        {
            MemberActivityObject.SQAUD => (row.squad!.squadDetails.fleetID == 0 ? "Alone" : row.squad.squadDetails.fleetName) + (row.scoreTarget is { } target ? $"={row.score}/{target}" : ""),
            MemberActivityObject.JOIN_SQAUD => row.squad!.squadDetails.IsOpen ? "+" : "?",
            MemberActivityObject.CREATE_SQAUD => "*",
            _ => row.member!.displayName,
        });
        Assert.Equal(expected, string.Join(' ', shown));
    }
}
