/*
 * Checks how an event's record derives its state from dates, phases and replies. The first tests
 * read or merge small records without any screen and look at the properties at once. The last one
 * signs in and lets time leap, so that the client has to fetch each new phase from the server.
 * Merge changes a record in place, which is why a test can hold on to one event and watch it.
 */
namespace Tests.Features.Events;

/// <summary>What an event says about itself as time and replies go by.</summary>
public class GameEventTests : GameTest
{
    /// <summary>
    /// The ids are filled in here, so a test names just the fields that it is about. The doubled
    /// braces stand for single ones in the text.
    /// </summary>
    private static GameEvent Event(string fields) => Read<GameEvent>($"{{'id': 1, 'instance_id': 11, {fields}}}");

    /// <summary>
    /// An event runs from its start until its last phase is complete. A phase with no time left
    /// that is still calculating therefore keeps it running, and an event without phases has ended.
    /// </summary>
    [Theory]
    [InlineData("'seconds_to_start': 60, 'phases': [{'id': 1, 'seconds_to_end': 90}]", false, false, false)]
    [InlineData("'phases': [{'id': 1, 'seconds_to_end': 0, 'status': 'complete'}, {'id': 2, 'seconds_to_end': 90}]", true, false, false)]
    [InlineData("'phases': [{'id': 1, 'seconds_to_end': 0, 'status': 'calculating'}]", true, false, true)]
    [InlineData("'phases': [{'id': 1, 'seconds_to_end': 0, 'status': 'complete'}]", false, true, false)]
    [InlineData("'phases': []", false, true, false)]
    public void ItsDatesDecideWhetherItRuns(string fields, bool isRunning, bool hasEnded, bool isCalculating)
    {
        var e = Event(fields);
        Assert.Equal((isRunning, hasEnded, isCalculating), (e.IsRunning, e.HasEnded, e.IsCalculatingCurrentPhase));
    }

    [Fact]
    public void AnEventThatTheServerRemovesIsHeardOf()
    {
        Apply("'player': {'id': 1, 'character': {'id': 5, 'events': [{'id': 1}, {'id': 2}]}}");
        var left = 0;
        Character.Get.EventsChanged.Add(() => left = Character.Get.Events.Count);
        // Building the response is enough to apply it, so the object itself isn't kept. The count
        // is read inside the callback, which shows that the event has left the list before the
        // change is raised.
        _ = new NetMsg.Response("""[{"action": "delete", "player": {"id": 1, "character": {"id": 5, "events": [{"id": 1}]}}}]""");
        Assert.Equal(1, left);
    }

    [Fact]
    public void AnAnnouncedCalculationHoldsUntilTheRecordKnows()
    {
        var e = Event("'phases': [{'id': 1, 'seconds_to_end': 5, 'status': 'pending'}]");
        e.SetPendingCalculation(true);
        // Ten seconds take the phase past its end at five. By its dates alone the event would be
        // over, and the announcement keeps it running.
        Time.Leap(TimeSpan.FromSeconds(10));
        Assert.True(e is { IsRunning: true, HasEnded: false });
        // A reply that still says "pending" knows nothing of the count yet and mustn't take the
        // announcement back. The status "complete" below does.
        Merge(e, "{'phases': [{'id': 1, 'seconds_to_end': 5, 'status': 'pending'}]}");
        Assert.True(e.PendingCalculation);
        Merge(e, "{'phases': [{'id': 1, 'seconds_to_end': 0, 'status': 'complete'}]}");
        Assert.True(e is { PendingCalculation: false, HasEnded: true });
    }

    [Fact]
    public void TheNextPhaseBringsContentOfItsOwn()
    {
        var e = Event("'content': {'content_type': 'shuttles', 'shuttles': [{'token': 4}]}, 'opened_phase': 0");
        var changes = 0;
        e.OnContentChanged.Add(() => changes++);
        var first = e.content;
        // The shuttles are given a way back to their event when the record is read.
        Assert.Same(e, e.ShuttleContent!.shuttles![0].gameEvent);
        Merge(e, "{'opened_phase': 1, 'content': {'content_type': 'shuttles', 'shuttles': []}}");
        Assert.NotSame(first, e.content);
        Assert.Equal(1, changes);
        // The phase moves on without content in the reply. What belonged to the phase before must
        // go rather than be offered again.
        Merge(e, "{'opened_phase': 2}");
        Assert.Null(e.content);
    }

    /// <summary>
    /// The mission covers its phases from event_phase to event_phase_max, both included, and phase
    /// 1 is open. The range 0 to 1 finds the content, 0 to 0 ends too early, and event 3 isn't
    /// among the character's events.
    /// </summary>
    [Theory]
    [InlineData("'event_id': 2, 'event_phase': 0, 'event_phase_max': 1", true)]
    [InlineData("'event_id': 2, 'event_phase': 0, 'event_phase_max': 0", false)]
    [InlineData("'event_id': 3, 'event_phase': 0, 'event_phase_max': 1", false)]
    public void AMissionFindsWhatItsPhasesOffer(string fields, bool isFound)
    {
        Apply("""
            'player': {'id': 1, 'character': {'id': 5, 'events': [{'id': 2, 'opened_phase': 1, 'content': {'content_type': 'shuttles'},
              'phases': [{'id': 1, 'seconds_to_end': 0, 'status': 'complete'}, {'id': 2, 'seconds_to_end': 60}]}]}}
            """);
        var mission = Read<Mission>($"{{'id': 8, {fields}}}");
        Assert.Equal(isFound, mission.FindEventContentStrict<GameEvent.ShuttleEventContent>() is not null);
    }

    /// <summary>
    /// Reaching a step leads on to the next: 0 points aim at 10, and exactly 10 already aim at 20.
    /// Beyond the last step, as with 25, the goal stays at that step, so the index doesn't run out
    /// of the list.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 10)]
    [InlineData(10, 1, 20)]
    [InlineData(25, 1, 20)]
    public void AGoalLeadsFromStepToStep(int points, int step, int stepPoints)
    {
        var goal = Read<GameEvent.PhaseGoal>($"{{'id': 1, 'victory_points': {points}, 'rewards': [{{'points': 10}}, {{'points': 20}}]}}");
        Assert.Equal((step, stepPoints), (goal.CurrentRewardIndex, goal.CurrentRewardVictoryPoints));
    }

    [Fact]
    public void WhatIsEarnedAndNotClaimedIsListedUpToTheRunningPhase()
    {
        const string Reward = "[{'type': 'currency', 'symbol': 'honor', 'quantity': 1}]";
        var e = Event($$"""
            'victory_points': 30, 'unclaimed_threshold_rewards': {{Reward}},
            'phases': [
              {'id': 1, 'seconds_to_end': 0, 'goals': [{'id': 1, 'victory_points': 15, 'claimed_reward_points': 5,
                'rewards': [{'points': 5, 'rewards': {{Reward}}}, {'points': 15, 'rewards': {{Reward}}}, {'points': 16, 'rewards': {{Reward}}}]}]},
              {'id': 2, 'seconds_to_end': 9, 'goals': []},
              {'id': 3, 'seconds_to_end': 99, 'goals': [{'id': 2, 'victory_points': 5, 'rewards': [{'points': 1, 'rewards': {{Reward}}}]}]}]
            """);
        // One reward is the event's own. The other is the step at 15 of the first phase: the step
        // at 5 is claimed, 16 isn't reached with 15 points, and the third phase hasn't begun,
        // although its goal has points enough.
        Assert.Equal(2, e.AllUnclaimedRewards.Count);
    }

    [Fact]
    public void TheCharacterFollowsItsEventsFromPhaseToPhase()
    {
        LoadConfig();
        SignInAsVeteran();
        LoadPlayer();
        // This reference and the patrol's are kept to the end, so the replies must bring these
        // same objects up to date and not put others in their place.
        var running = Character.Get.Events[0];
        Assert.Equal(("lanterns_over_ostra", true, 0), (running.symbol, running.IsRunning, running.CurrentPhase!.index));
        var patrol = GameEvent.FindByInstanceId(9154)!;
        Assert.Equal((1, 4), (patrol.opened_phase, patrol.ExpeditionEventContent!.totalStars));
        var changes = 0;
        Character.Get.EventsChanged.Add(() => changes++);
        // Its points have been counted by then.
        Time.Leap(TimeSpan.FromDays(2) + TimeSpan.FromSeconds(62));
        // Waiting for the phase as well as for a change matters, since a change may be raised
        // before the new phase has arrived.
        RunUntil(() => changes > 0 && running.opened_phase == 1);
        Assert.Equal(1, running.CurrentPhase.index);

        // The device wakes up late for the next phases of two events.
        Time.Leap(TimeSpan.FromDays(2.5));
        // A single leap passes the ends of phases in both events. The client has to catch up with
        // each of them, and the ended event must also learn that all its phases are complete.
        RunUntil(() => patrol.opened_phase == 2 && running.HasEnded && running.phases.TrueForAll(phase => phase.status == GameEvent.Phase.Status.complete));
    }
}
