/*
 * Drives the screens of an event, from its announcement through play, goals and story to the
 * evening on which it is settled. Many tests open EventsPanel and close it at once: that leaves a
 * loaded player whose records can be changed before the screen is opened on them. Server.Edit
 * changes the server's record and needs LoadPlayer or a later reply to reach the client, while
 * Merge changes the client's record directly. Shown, Press and Answer then walk through the panels
 * in the order in which the player meets them.
 */
using Core.Service;
using Game;

namespace Tests.Features.Events;

/// <summary>What an event's screens say in each of its states.</summary>
public sealed class EventScreenTests : GameTest
{
    /// <summary>
    /// Looked up anew at each use, so it still gives the present record after LoadPlayer. The
    /// player must have this event, or the first use of the result fails.
    /// </summary>
    private static GameEvent Lanterns => GameEvent.FindByInstanceId(9151)!;

    /// <summary>
    /// The half seconds leave some room for time to pass before the text is read: 600.5 seconds are
    /// shown as 10m 0s and 60.5 as 1m 0s.
    /// </summary>
    [Theory]
    [InlineData("'seconds_to_start': 600.5", "Coming soon", "10m 0s")]
    [InlineData("'seconds_to_end': 60.5", "Phase 1 of 2", "1m 0s")]
    [InlineData("'seconds_to_end': 0, 'status': 'calculating'", "Phase 1 of 2 has ended", "Counting points")]
    public void TheHeadSaysHowLongItGoesOn(string fields, string title, string time)
    {
        Open<EventsIntroPanel>();
        // A start belongs to the event and an end to its phase, so fields that mention "end" go
        // into the first phase and the others into the event itself.
        Merge(fields.Contains("end") ? Lanterns.phases[0] : Lanterns, $"{{{fields}}}");
        EventsIntroPanel.Open(Lanterns);
        RunUntil(() => Sees(title) && Sees(time));
    }

    /// <summary>Ships that are stronger in an event can be built from what it sells.</summary>
    [Theory]
    [InlineData(GameEvent.EventContentType.skirmish, "green_harbour")]
    [InlineData(GameEvent.EventContentType.voyage, "lamplighter")]
    public void EventsSellSchematicsOfTheirShips(GameEvent.EventContentType kind, string ship)
    {
        Open<EventsPanel>().Close();
        LoadPlatform();
        var running = Character.Get.Events.Find(known => known.IsRunning && known.ContentType == kind)!;
        EventsPanel.Open(running);
        RunUntil(() => Sees("Schematics for this event"));
        // A player who has none of the schematics has no such item at all, which counts as zero.
        int Owned() => Character.Get.items.Find(item => item.symbol == ship + "_schematic")?.Quantity ?? 0;
        int Buy() => Run(FactionMessages.BuyStoreOffer($"{running.instance_id}.{ship}_schematic:{ship}_schematic", "event_ships", useEntitlement: false).SendAsync(lockUI: false)).StatusCode;
        var owned = Owned();
        // The offer can be bought four times and the fifth attempt is refused. The four purchases
        // bring 20 schematics together, and the refused one must add nothing to them.
        Assert.Equal([200, 200, 200, 200, 400], Enumerable.Range(0, 5).Select(_ => Buy()));
        Assert.Equal(owned + 20, Owned());
    }

    [Theory]
    [InlineData("leaderboardsBtn", typeof(EventLeaderboardPage))]
    [InlineData("allRewardsBtn", typeof(EventRewardsPage))]
    public void ThePageOfAnEventIsStillOpenAfterALookElsewhere(string button, Type page)
    {
        var panel = Open<EventsPanel>();
        Press(button);
        Rest();
        LookAway(panel);
        // The page is looked for by its type among all components inside the panel, because the
        // test has no reference to it and it may have been built anew after the look elsewhere.
        RunUntil(() => panel.Object.GetAllInChildren<Component>().Exists(page.IsInstanceOfType));
    }

    /// <summary>The server announces a count before the record knows of it, and there may be no phase any more.</summary>
    [Fact]
    public void ACountWithoutAPhaseHasNoNumber()
    {
        var panel = Open<EventsPanel>();
        // With the announcement set and the phases gone, the header has no phase number to show.
        // It is given the event directly, so that it has to cope with just this state.
        Lanterns.SetPendingCalculation(true);
        Lanterns.phases.Clear();
        panel.Object.GetInChildren<EventsPanelHeader>()!.Set(Lanterns);
        Assert.True(Sees("Counting points"));
    }

    /// <summary>
    /// The points run from 4,000 to 10,000. With nothing to claim the goal is the next step, and
    /// after the last step it stays at 4,000. With 4,200 points and a reward still unclaimed, the
    /// goal is the step already reached, and "Play on" gives up the main colour to "Claim reward".
    /// </summary>
    [Theory]
    [InlineData("'unclaimed_threshold_rewards': []", "Next reward", "/ 10,000", true)]
    [InlineData("'unclaimed_threshold_rewards': [], 'next_threshold_rewards': []", "All rewards claimed", "/ 4,000", true)]
    [InlineData("'victory_points': 4200", "Claim reward", "/ 4,000", false)]
    public void OnlyOneThingIsAmber(string fields, string title, string goal, bool isPlayingOn)
    {
        Open<EventsPanel>().Close();
        Merge(Lanterns, $"{{{fields}, 'last_threshold_points': 4000, 'next_threshold_points': 10000}}");
        // A goal of all captains can put a claimable reward of its own on the screen, as the next
        // test shows. Without goals the event's own steps decide alone.
        Lanterns.phases[0].goals.Clear();
        EventsPanel.Open(Lanterns);
        Rest();
        Assert.True(Sees(title) && Sees(goal));
        Assert.Equal(isPlayingOn, SceneTree.FindAll<Button>().Single(button => button.Label?.Value == "Play on").Colors.Normal == Theme.Color("main"));
    }

    /// <summary>Beside the player's own points, a reward for those of all captains would look as if it weren't earned yet.</summary>
    [Fact]
    public void WhatAllCaptainsHaveReachedStandsBesideTheirPoints()
    {
        Open<EventsPanel>().Close();
        // The player's own 160 of 200 points earn nothing yet, but the captains' 15,400 have
        // passed their step at 15,000 and none of it is claimed. The screen must therefore show
        // the captains' pair of numbers and leave out the player's.
        Merge(Lanterns, "{'victory_points': 160, 'unclaimed_threshold_rewards': [], 'last_threshold_points': 0, 'next_threshold_points': 200}");
        var goal = Lanterns.phases[0].goals[0];
        (goal.victory_points, goal.claimed_reward_points, goal.rewards![0].points) = (15400, 0, 15000);
        goal.rewards = [goal.rewards[0]];
        EventsPanel.Open(Lanterns);
        RunUntil(() => Sees("All captains together") && Sees("15,400") && Sees("/ 15,000") && Sees("Claim reward"));
        Assert.False(Sees("/ 200"));

        // A large server's captains earn billions.
        Lanterns.ThresholdRewards![0].points = 3_000_000_000;
        // This number is larger than the 2,147,483,647 that an int can hold, so the text comes out
        // right only if the points keep a wider type all the way to the page.
        Press("Rewards");
        RunUntil(() => Sees("3,000,000,000"));
    }

    /// <summary>Events are announced days before they begin.</summary>
    [Fact]
    public void WhoeverWillBeThereIsToldAgainWhenItBegins()
    {
        Open<HUD>();
        // Both services are provided before the question is answered, so that the promise to come
        // is given while they are in place.
        ServiceManager.ProvideWithDefaultContainer(new Game.Hud.HudPopupQueueService(delayInitialization: true));
        ServiceManager.ProvideWithDefaultContainer(new GameEventService());
        var coming = Character.Get.Events.Find(known => !known.HasStarted)!;
        EventsIntroPanel.Open(coming);
        Shown<EventsIntroPanel>();
        Answer("I'll be there");
        Time.Leap(TimeSpan.FromDays(1));
        // On another day the game begins anew.
        using var tomorrow = new GameEventService();
        // The start is set again after the leap, as the day may have used up the time that was
        // left. The new service must know of the promise without having heard it: it keeps quiet
        // with 600 seconds to go and speaks up at zero.
        Merge(coming, "{'seconds_to_start': 600}");
        Assert.False(tomorrow.ShouldPopupEvent(coming));
        Merge(coming, "{'seconds_to_start': 0}");
        Assert.True(tomorrow.ShouldPopupEvent(coming));
    }

    [Fact]
    public void AGoalThatBringsNothingIsNoNews()
    {
        Open<EventsPanel>();
        // The goal has points but no rewards, so the call must return without opening its panel.
        EventsGoalCompletePanel.Open(Lanterns, new() { points = 10 }, null);
        Rest();
        Assert.False(UIMgr.Instance.IsPanelOpen<EventsGoalCompletePanel>());
    }

    /// <summary>
    /// A rank of 0 stands for no place. The server's reason, if there is one, takes the place of
    /// the general sentence, and with a real rank neither is needed.
    /// </summary>
    [Theory]
    [InlineData(0, null, "Your squadron has no place this time")]
    [InlineData(0, "You joined too late", "You joined too late")]
    [InlineData(3, null, "Your squadron")]
    public void TheEndSaysWhyASquadronHasNoPlace(int rank, string? reason, string text)
    {
        Open<EventResolutionPanel>().Close();
        // None of the fields set here names a winner, so the screen mustn't claim one.
        EventResolutionPanel.OpenWithResult(Lanterns, new() { final_rank = 2000, final_squad_rank = rank, no_squad_reason = reason }, null);
        Rest();
        Assert.True(Sees(text));
        Assert.False(Sees("Won by Ostran Compact"));
    }

    [Fact]
    public void WhatHasBeenEarnedIsClaimedAndTheScreenComesBack()
    {
        Open<EventsPanel>().Close();
        Server.Edit(player =>
        {
            var running = player.FindEvent(9151);
            running["claimed_threshold_reward_points"] = 0;
            // A JSON node can have just one parent, so the rewards of the third step are copied.
            // Assigning the node itself would throw.
            running["unclaimed_threshold_rewards"] = running["threshold_rewards"]![2]!["rewards"]!.DeepClone();
        });
        LoadPlayer();
        EventsPanel.Open(Lanterns);
        Shown<EventsPanel>();
        Press("Claim reward");
        Shown<EventRewardsPanel>();
        Answer("Continue");
        Shown<EventsPanel>();
        // The next reward is named once the claimed one is no longer waiting, so this shows that
        // the claim has reached the event's record.
        Assert.True(Sees("Next reward"));
    }

    [Fact]
    public void TheStoryIsToldBeforeTheFirstMission()
    {
        Open<EventsPanel>().Close();
        EventsPanel.Open(Lanterns);
        Shown<EventsPanel>();
        Press("Play on");
        Shown<MissionResponsePanel>();
        Answer("Offer your shuttles.");
        Answer("Continue");
        Answer("Continue");
        Shown<RewardsPanel>();
        Answer("Continue");
        Shown<ShuttleBayPanel>();
        Assert.Equal(Quest.Status.Completed, Lanterns.quest!.status);
        // The whole way from the story to the shuttles must leave nothing in the server's log.
        Assert.Empty(ServerLog);
    }

    [Fact]
    public void ALevelThatTheStoryBringsIsToldBeforeTheFirstMission()
    {
        Open<EventsPanel>().Close();
        // One point below the next level, so that whatever experience the story gives is enough to
        // reach it. The level must then be told after the rewards and before the shuttles.
        Server.Edit(player => player.Character["xp"] = (int)player.Character["xp_for_next_level"]! - 1);
        LoadPlayer();
        EventsPanel.Open(Lanterns);
        Shown<EventsPanel>();
        Press("Play on");
        Shown<MissionResponsePanel>();
        foreach (var answer in new[] { "Offer your shuttles.", "Continue", "Continue" }) Answer(answer);
        Shown<RewardsPanel>();
        Answer("Continue");
        Shown<LevelUpPanel>();
        Answer("Continue");
        Shown<ShuttleBayPanel>();
    }

    [Fact]
    public void WhoLeavesTheStoryIsBackAtItsEvent()
    {
        Open<EventsPanel>().Close();
        EventsPanel.Open(Lanterns);
        Shown<EventsPanel>();
        Press("Play on");
        Shown<MissionResponsePanel>();
        Answer("close");
        Shown<EventsPanel>();
        Assert.True(Sees("Lanterns over Ostra"));
    }

    [Fact]
    public void WhoLooksAtAnEventSeesThatItsPointsAreCounted()
    {
        Open<EventsPanel>().Close();
        EventsPanel.Open(Lanterns);
        var panel = Shown<EventsPanel>();
        // The announcement comes while the phase's record still says that it is running. The
        // player is told and gets the screen back, and the record is brought up to date only
        // afterwards.
        Game.GameEventService.OnPhaseCalculationStarted(Lanterns.instance_id);
        Shown<ErrorPanel>();
        Assert.False(panel.isEntered);
        Answer("OK");
        Shown<EventsPanel>();
        Merge(Lanterns.phases[0], "{'seconds_to_end': 0, 'status': 'calculating'}");
        Character.Get.EventsChanged.Raise();
        RunUntil(() => Sees("Counting points"));
        // The later change of the record must alter the text and not close the screen a second
        // time.
        Assert.True(panel.isShown);
    }

    [Fact]
    public void AnEventThatIsOverIsSettledOnItsLastEvening()
    {
        Open<EventsPanel>().Close();
        // The client may believe that an event is over while its points are being counted.
        Refuses("still being counted", EventMessages.PrepareForResolution(Lanterns.instance_id));
        var ended = Character.Get.Events.Find(static e => e.CanClaimRankRewards)!;
        // Both callbacks write into one string, so the comparison checks their order as well: the
        // caller goes on first, and then the event is reported as resolved.
        var order = "";
        Character.Get.GameEventResolved.Add(_ => order += " resolved");
        EventResolutionPanel.Open(ended, () => order += "continued");
        Shown<EventResolutionPanel>();
        Answer("Claim");
        RunUntil(() => order == "continued resolved");
        Assert.DoesNotContain(Character.Get.Events, e => e is { CanClaimRankRewards: true } && e.instance_id == ended.instance_id);
    }

    /// <summary>The back key takes everything along, but never keeps anybody in.</summary>
    [Fact]
    public void WhoeverIsRefusedTheRewardsCanLeaveAndTryAgain()
    {
        Open<EventsPanel>().Close();
        var ended = Character.Get.Events.Find(static e => e.CanClaimRankRewards)!;
        EventResolutionPanel.Open(ended, null);
        var evening = Shown<EventResolutionPanel>();
        // The first press of the back key tries to claim and meets the error, and the second
        // leaves without the rewards. The event has to stay claimable for another attempt.
        Server.Switches.Faults["event/claim_rank_rewards"] = LocalServer.Fault.Error(503);
        evening.OnEscapePressed();
        Answer("OK");
        evening.OnEscapePressed();
        RunUntil(() => !evening.isEntered);
        Assert.True(GameEvent.FindByInstanceId(ended.instance_id)!.CanClaimRankRewards);
    }

    /// <summary>The server has paid and closed the event, and cannot say so.</summary>
    [Fact]
    public void WhenTheLastAnswerIsLostTheEveningEndsAllTheSame()
    {
        Open<EventsPanel>().Close();
        var ended = Character.Get.Events.Find(static e => e.CanClaimRankRewards)!;
        var hasGoneOn = false;
        EventResolutionPanel.Open(ended, () => hasGoneOn = true);
        Shown<EventResolutionPanel>();
        // The proxy spoils two answers to this request, one by cutting it off and one by sending a
        // web page. That it is used up in the end proves that the claim was sent more than once.
        using var proxy = new SpoilingProxy(Server.Address, "claim_rank_rewards", [SpoilingProxy.Damage.Cut, SpoilingProxy.Damage.WebPage]);
        Config.UseServer(proxy.Address);
        Press("Claim");
        RunUntil(() => hasGoneOn);
        Assert.True(proxy.IsUsedUp);
        Assert.Null(GameEvent.FindByInstanceId(ended.instance_id));
        // The game goes back to the server's own address before the proxy is disposed of at the
        // end of the method.
        Config.UseServer(Server.Address);
    }

    /// <summary>Each answer has the screen show its event anew, which must not lead to the next question at once.</summary>
    [Fact]
    public void TheGoalOfAllIsAskedForNowAndThen()
    {
        Open<EventsPanel>().Close();
        var patrol = GameEvent.FindByInstanceId(9154)!;
        var goal = patrol.CurrentPhaseGoals![0];
        EventsPanel.Open(patrol);
        var screen = Shown<EventsPanel>();
        Assert.True(Sees("All captains together"));
        var asked = 0;
        // Each raise of EventsChanged stands for an answer that has been taken in. If showing the
        // event led to a question at once, the count would climb during these 240 frames instead
        // of staying at one or none.
        Character.Get.EventsChanged.Add(() => asked++);
        Frames(60 * 4);
        Assert.InRange(asked, 0, 1);

        // The first step that the captains haven't reached yet is the one to pass. The server is
        // given exactly its points, and after a minute the open screen must ask again by itself
        // and find the goal complete.
        var step = goal.rewards!.First(reward => reward.points > goal.victory_points);
        Server.Edit(player => player.FindEvent(9154)["phases"]![1]!["goals"]![0]!["own_points"] = (int)step.points);
        Time.Leap(TimeSpan.FromMinutes(1));
        Shown<EventsGoalCompletePanel>();
        Answer("Continue");
        RunUntil(() => screen.isEntered);
    }
}
