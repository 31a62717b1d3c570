/*
 * Plays the expedition of event 9154 against the test server, from setting out to the vote that
 * closes a phase. The constructor signs the veteran in before each test. Where an attempt should
 * not be running, the test clears attempt_ends_in, and where a conflict is to be started, it
 * clears active_conflict first. Conflicts aren't played out: the server's record is set to
 * "Succeeded" and the client then completes them by the usual request.
 */
using System.Text.Json.Nodes;

namespace Tests.Features.Events;

/// <summary>An expedition: attempts cost a ticket and last a while, and what is won in them counts for the event.</summary>
public sealed class ExpeditionTests : GameTest
{
    private const int Mission = 6902, Camp = 6903;

    /// <summary>
    /// Both are looked up at each use, because the content is replaced by another object when the
    /// next phase opens. A reference kept from before would show the old phase.
    /// </summary>
    private static GameEvent Patrol => GameEvent.FindByInstanceId(9154)!;
    private static GameEvent.ExpeditionContent Expedition => Patrol.ExpeditionEventContent!;

    public ExpeditionTests()
    {
        LoadConfig();
        SignInAsVeteran();
        LoadPanels();
    }

    [Fact]
    public void AnAttemptBeginsWithATicketAndEndsWhenTheCaptainWants()
    {
        Server.Edit(player =>
        {
            player.Character["active_conflict"] = null;
            player.FindEvent(9154)["content"]!["attempt_ends_in"] = null;
        });
        LoadPlayer();
        // Without a running attempt the server refuses the conflict. The same request succeeds
        // below, once the ticket is paid.
        Assert.True(Run(MissionMessages.StartConflict(Camp, [30, 33, 34], Quest.MasteryLevel.Standard, false).SendAsync(lockUI: false)).IsError);

        Patrol.OpenContentUI();
        Shown<ExpeditionPanel>();
        Answer("Set out");
        Shown<DisputePanel>();
        Assert.Equal(2, Character.Get.eventTickets!.Balance);
        // No crew member starts the new attempt with debuffs left from an earlier one.
        Assert.Equal(0, Expedition.crewDebuffs.Sum(worn => worn.debuffs));
        Do(MissionMessages.StartConflict(Camp, [30, 33, 34], Quest.MasteryLevel.Standard, false));

        Press("End the attempt");
        // The first press is on the screen's button, and this answers the question that it raises,
        // which has the same words.
        Answer("End the attempt");
        Shown<ExpeditionPanel>();
        // Ending the attempt also ends the conflict begun in it and sets its crew free, so that
        // they can be used elsewhere.
        Assert.Null(Character.Get.activeConflict);
        Assert.Equal(CrewActiveStatus.Idle, Character.Get.FindCrew(30)!.ActiveStatus);
        Assert.False(Expedition.attemptEndsAt.IsIncomplete);
    }

    /// <summary>A ticket isn't taken without a word for what the phase leaves no time for.</summary>
    [Fact]
    public void InThePhasesLastMinutesTheCaptainIsAskedFirst()
    {
        Server.Edit(player => player.FindEvent(9154)["content"]!["attempt_ends_in"] = null);
        LoadPlayer();
        // Leaps to 120 seconds before the phase ends: with 5,000 seconds left, it would skip
        // 4,880.
        Time.Leap(TimeSpan.FromSeconds(Patrol.NextEnd.SecondsFromNow - 120));
        Patrol.OpenContentUI();
        Shown<ExpeditionPanel>();
        var tickets = Character.Get.eventTickets!.Balance;
        Press("Set out");
        Shown<PurchasePopupPanel>();
        Assert.True(Sees("Little time left"));
        Press("Cancel");
        Rest();
        Assert.Equal((tickets, false), (Character.Get.eventTickets!.Balance, Expedition.attemptEndsAt.IsIncomplete));
    }

    [Fact]
    public void AWonConflictBringsPointsAndLeadsBackToTheExpedition()
    {
        // The attempt itself is left running here, so the conflict can start without a ticket.
        Server.Edit(player => player.Character["active_conflict"] = null);
        Do(MissionMessages.StartConflict(Camp, [30, 33, 34], Quest.MasteryLevel.Standard, false));
        Server.Edit(player => player.Character["active_conflict"]!["status"] = "Succeeded");
        var (points, stars) = (Patrol.victory_points, Expedition.totalStars);
        Do(MissionMessages.CompleteConflict(Camp, false));
        Assert.Equal((points + 100, stars + 1), (Patrol.victory_points, Expedition.totalStars));
        // The event's screen is opened first, since leaving the episode has to lead back to it.
        EventsPanel.Open(Patrol);
        Shown<EventsPanel>();
        Character.Get.GetMissionById(Mission)!.Continue(null);
        Shown<DisputePanel>().OnEscapePressed();
        Shown<EventsPanel>();
    }

    /// <summary>There are two ways to leave the camp, and the patrol goes on by the one that the captain takes first.</summary>
    [Fact]
    public void TheNextPhaseTellsWhatTheCaptainHasVotedFor()
    {
        const int AnswerPolitely = 5, LeaveAFairTrade = 6;
        // The fair trade comes first and the polite answer second. The vote must read the same
        // after both, so a later ending doesn't replace the first.
        foreach (var end in (int[])[LeaveAFairTrade, AnswerPolitely])
        {
            Server.Edit(player => player.Character["active_conflict"] = null);
            Do(MissionMessages.StartConflict(Camp, [30, 33, 34], Quest.MasteryLevel.Standard, false));
            Server.Edit(player =>
            {
                var run = player.Character["active_conflict"]!;
                (run["status"], run["results"]) = ("Succeeded", new JsonArray(new JsonObject { ["id"] = end, ["crew"] = 30, ["success"] = true }));
            });
            Do(MissionMessages.CompleteConflict(Camp, false));
            Assert.Equal("Trade with the camp", Expedition.vote);
        }
        // Two days take the patrol past the end of its phase, and the server's beat lets it act on
        // the new time. The phase just finished is the last in the list.
        Time.Leap(TimeSpan.FromHours(48));
        Server.Beat();
        RunUntil(() => Patrol.opened_phase == 2);
        Assert.StartsWith("The patrols have left bread.", Expedition.completedPhases[^1].vote_result);
    }

    [Fact]
    public void WhoeverHasMoreVotesDecidesForAll()
    {
        Server.Edit(player => player.Character["active_conflict"] = null);
        // "sleep" isn't among the things that can be voted for, so the server must refuse it.
        Assert.True(Run(AdminMessages.GiveEventVotePoints(9154, "sleep", 5).SendAsync(lockUI: false)).IsError);
        Do(AdminMessages.GiveEventVotePoints(9154, "trade", 5));
        // The captain is brought to the quest that ends with the vote.
        Do(AdminMessages.GiveEventVotePointsForPlayer(9154, 2));
        Assert.Equal(Camp, Character.Get.GetMissionById(Mission)!.current_quest!.id);
        // The captain's own vote is set against the five points for trade. The result must still
        // be the text that a vote for trade brings.
        Server.Edit(player => player.FindEvent(9154)["content"]!["vote"] = "Answer the camp");
        Time.Leap(TimeSpan.FromHours(48));
        Server.Beat();
        RunUntil(() => Patrol.opened_phase == 2);
        Assert.StartsWith("The patrols have left bread.", Expedition.completedPhases[^1].vote_result);
    }

    [Fact]
    public void TheEpisodeClosesWhenTheTimeIsUp()
    {
        Expedition.OpenUI();
        var episode = Shown<DisputePanel>();
        // An hour outlasts the attempt. Nothing is pressed in between, so the open episode has to
        // notice the end by itself.
        Time.Leap(TimeSpan.FromHours(1));
        RunUntil(() => Sees("The attempt is over"));
        Answer("OK");
        Assert.False(episode.isEntered);
    }
}
