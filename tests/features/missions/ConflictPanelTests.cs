/*
 * Plays conflicts through their panels against the local server, from the choice of the team to
 * the rewards, with refused requests on the way. The tests open a panel, change the loaded objects
 * or the server's player, and wait for what the screen or the run shows. During a run, Send rests
 * on Press and Press on Choose: click, answer the question if one comes, wait for the result.
 * Before a run, Prepare, QuestOf and Seat give the panel, its quest and a seated team. Rolls are
 * left to chance in several tests, which then accept a win as well as a defeat.
 */
using System.Text.Json.Nodes;
using Conflict;
using LocalServer;

namespace Tests.Features.Missions;

/// <summary>A conflict from the choice of the team to its rewards, with a server that rolls.</summary>
public class ConflictPanelTests : GameTest
{
    /// <summary>
    /// Read anew at each use, and null once the run has been closed. A test that looks at the run
    /// after its end has to keep it in a local first.
    /// </summary>
    private static ConflictProgress? Played => Character.Get.activeConflict;

    [Fact]
    public void ARunGoesOnWhereItStoodAndEndsWithItsResult()
    {
        var panel = Open<ConflictPanel>();
        // Kept, because Played is null by the time the crew and the final status are checked.
        var run = Played!;
        // The second challenge has been reached, not played.
        Assert.Equal([3, 2], Offers(panel).Select(offer => offer.challenge.id));

        Send(panel, run.crew[1]!, 2);
        Assert.Equal(14, run.FindResultById(2)!.crew);
        Assert.Equal(14, run.tired_crew_id);
        // The roll on challenge 2 can already end the run, and then there is no challenge 4 to
        // wait for.
        if (!run.IsComplete)
        {
            // Hurry returns true, so it only presses the button at each pass, and the offer of
            // challenge 4 decides when the wait is over.
            RunUntil(() => Hurry(panel) && Offers(panel).Any(offer => offer.challenge.id == 4));
            Send(panel, run.crew[2]!, 4);
        }
        // Noted before the rewards open, so that the last assertion can tell whether closing the
        // run has changed how it ended.
        var hasWon = run.status == ConflictStatus.Succeeded;
        RunUntil(() => Hurry(panel) && UIMgr.Instance.FindPanel<RewardsPanel>() is { isEntered: true });
        Assert.Null(Played);
        Assert.All(run.crew, member => Assert.Equal(CrewActiveStatus.Idle, member!.ActiveStatus));
        Assert.Equal(hasWon ? ConflictStatus.Succeeded : ConflictStatus.Failed, run.status);
    }

    /// <summary>Enter hurries the roll as a press does. One that was on its way when the verdict came doesn't take that away.</summary>
    [Fact]
    public void EnterHurriesTheRollAndLeavesTimeForTheVerdict()
    {
        var panel = Open<ConflictPanel>();
        Send(panel, Played!.crew[1]!, 2);
        var result = panel.Object.GetInChildren<ConflictChallengeResult>()!;
        Novelty.Time = 0.3;
        Frames(30);
        // Up to six presses, 20 frames apart, and none after the verdict has been reached. If one
        // of them also closed the verdict, the state would have moved on and the next assertion
        // would fail.
        for (var i = 0; i < 6 && result.state != ConflictChallengeResult.State.FinalResults; i++)
        {
            Player.Press(Key.Enter);
            Frames(20);
        }
        Assert.Equal(ConflictChallengeResult.State.FinalResults, result.state);
        // Once the verdict has stood for 60 frames, the same key must work again and lead away
        // from it.
        Frames(60);
        Player.Press(Key.Enter);
        Assert.NotEqual(ConflictChallengeResult.State.FinalResults, result.state);
    }

    /// <summary>Those who are tired bring a fifth of 53 and 17: 14, also when neither part is whole.</summary>
    [Fact]
    public void ASuccessThatWasPromisedComes()
    {
        var panel = Open<ConflictPanel>();
        // The lower and the upper end of the range are both 17, which takes out the luck. A fifth
        // of 53 is 10.6 and a fifth of 17 is 3.4, together exactly 14. Cutting each part to a
        // whole number first would leave 10 + 3 = 13 and miss the difficulty. Trait bonuses and
        // modifiers are emptied so that nothing else counts, and the same difficulty stands at all
        // three levels.
        Server.Edit(player =>
        {
            var run = player.Character["active_conflict"]!.AsObject();
            run["tired_crew_id"] = 14;
            var challenge = run["challenges"].WithId(2)!;
            challenge["difficulty_by_mastery"] = new JsonArray(14, 14, 14);
            challenge["trait_bonuses"] = new JsonArray();
            run["difficulty_modifiers"] = new JsonObject();
            player.Character["crew"].WithId(14)!["skills"]![challenge.Text("skill")] = new JsonObject { ["core"] = 53, ["range_min"] = 17, ["range_max"] = 17 };
        });
        Send(panel, Played!.crew[1]!, 2);
        Assert.True(Played!.FindResultById(2)!.success);
    }

    [Fact]
    public void ACardIsDraggedOntoAChallenge()
    {
        var panel = Open<ConflictPanel>();
        var card = panel.Object.GetAllInChildren<CrewCard>(includeInactive: false).First(card => card.crew!.id == 15);
        Player.Drag(card, Offers(panel).First(offer => offer.challenge.id == 2));
        // Only the step itself is certain here, not its outcome. The wait that follows therefore
        // ends with the offer of challenge 4 or with a run that is complete or gone.
        RunUntil(() => Played!.FindResultById(2) is { crew: 15 });
        // Tired by it, but here for the next one.
        RunUntil(() => Hurry(panel) && (Played is not { IsComplete: false } || Offers(panel).Any(offer => offer.challenge.id == 4)));
        Assert.True(card.crew!.Tired);
    }

    [Fact]
    public void WhoeverWouldSurelyFailGoesOnlyAfterAQuestion()
    {
        var panel = Open<ConflictPanel>();
        // The other offers become easy, so that the question can only come from the one that is
        // made hopeless next.
        foreach (var offer in Offers(panel)) offer.challenge.difficulty_by_mastery = [1, 1, 1];
        var hopeless = Offers(panel)[0].challenge;
        hopeless.difficulty_by_mastery = [9000, 9000, 9000];
        // Somebody without a lock on this challenge is needed. Otherwise a lock, and not the
        // missing chance, could be what stops the choice.
        var crew = Played!.crew.First(member => hopeless.GetLockDescription(member!) is null)!;
        Choose(panel, crew, hopeless.id);
        Answer("Choose again");
        Frames(60);
        // A missing result and one with crew 0 both mean that nobody has been sent.
        Assert.False(Played.FindResultById(hopeless.id) is { crew: not 0 });
        // The second time the question is answered with "Go all the same" inside Press, and then
        // the step has to arrive.
        Send(panel, crew, hopeless.id);
    }

    /// <summary>Whoever is asked while the last roll is on its way can give up nothing any more when it has come.</summary>
    [Fact]
    public void NobodyIsAskedAboutARunThatIsOver()
    {
        Open<ConflictPanel>();
        Press("cancelBtn");
        RunUntil(() => Sees("Give up?"));
        Frames(30);
        Assert.True(UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>());
        // Only the client's copy of the run is changed, as if the last roll had just come in. The
        // open question has to close without an answer, and the button must not bring it back.
        Played!.status = ConflictStatus.Succeeded;
        RunUntil(() => !UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>());
        Press("cancelBtn");
        Frames(30);
        Assert.False(UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>());
    }

    [Fact]
    public void AFailedRequestOffersTheSameChallengesAgain()
    {
        var panel = Open<ConflictPanel>();
        Server.Switches.Faults["quest/choose_challenge"] = LocalServer.Fault.Error(503);
        // Press and not Send, because Send would wait for a result that the refused request cannot
        // bring.
        Press(panel, Played!.crew[1]!, 2);
        RunUntil(() => UIMgr.Instance.FindPanel<ErrorPanel>() is { isEntered: true });
        // Both offers have to be back, and no result may carry crew 14, or the client would have
        // counted a step that it never heard about.
        Assert.Equal([3, 2], Offers(panel).Select(offer => offer.challenge.id));
        Assert.Null(Played!.results.Find(result => result.crew == 14));

        // The answer was lost, but not the step.
        Server.Switches.Faults.Clear();
        UIMgr.Instance.ClosePanel<ErrorPanel>();
        Send(panel, Played.crew[1]!, 2);
        Assert.Equal(14, Played.FindResultById(2)!.crew);
    }

    [Fact]
    public void ARunThatIsOverIsNotLostWhenItsEndIsRefused()
    {
        LoadConfig();
        SignInAsVeteran();
        // The run is played to its end by messages alone, so that the panel opens on one that is
        // complete but not yet closed. The second step is only sent if the first hasn't ended the
        // run.
        Run(MissionMessages.ChooseChallenge(6102, 2, 15, false).SendAsync(lockUI: false));
        if (!Played!.IsComplete) Run(MissionMessages.ChooseChallenge(6102, 4, 13, false).SendAsync(lockUI: false));
        Server.Switches.Faults["quest/complete_conflict"] = LocalServer.Fault.Error(503);
        // Nothing is pressed between opening and the first error, so the panel asks for the end by
        // itself. "See the outcome" asks again: it is refused once more, and goes through when the
        // fault has been cleared.
        Open<ConflictPanel>();
        DismissError();
        Press("See the outcome");
        DismissError();
        Server.Switches.Faults.Clear();
        Press("See the outcome");
        RunUntil(() => UIMgr.Instance.FindPanel<RewardsPanel>() is { isEntered: true });
        Assert.Null(Played);
    }

    /// <summary>A server that always refuses must not hold the player, who would find the same run at each start.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoCannotEndARunCanLeaveIt(bool isNothingHeard)
    {
        LoadConfig();
        SignInAsVeteran();
        Run(MissionMessages.ChooseChallenge(6102, 2, 15, false).SendAsync(lockUI: false));
        if (!Played!.IsComplete) Run(MissionMessages.ChooseChallenge(6102, 4, 13, false).SendAsync(lockUI: false));
        Server.Switches.Faults["quest/complete_conflict"] = LocalServer.Fault.Error(400);
        // In the second case giving up is refused as well. That brings one more error to dismiss,
        // but the panel has to close all the same.
        if (isNothingHeard) Server.Switches.Faults["quest/resign_conflict"] = LocalServer.Fault.Error(400);
        var panel = Open<ConflictPanel>();
        DismissError();
        Press("cancelBtn");
        RunUntil(() => Sees("Give up?"));
        Frames(30);
        Press("confirmBtn");
        if (isNothingHeard) DismissError();
        RunUntil(() => !panel.isEntered);
    }

    /// <summary>Who has never played finds what to press: somebody, and then "Go".</summary>
    [Fact]
    public void TheScreenLeadsFromTheTeamToTheChallenge()
    {
        var panel = Open<ConflictPanel>();
        Assert.True(Sees("Who goes?") && Sees("Fenwick is tired until somebody else has tried."));
        // "Go" may only appear once somebody has been chosen, since before that there is nobody to
        // send.
        Assert.Null(App.Pressable.Find("Go"));
        // What only waits for its turn says what it will ask for.
        var last = SceneTree.FindAll<ChallengeNode3d>().First(node => node is { challenge.id: 4 });
        Assert.Contains(SkillSpriteSet.FindSkillIcon(last.challenge.skill), last.Object.GetAllInChildren<Image>().Select(image => image.Sprite));
        // With somebody who can do neither, the question stands.
        Press("Corin");
        Frames(30);
        Assert.True(Sees("Who goes?"));
        Press("Senna");
        Frames(30);
        Assert.False(Sees("Who goes?"));
        // Her 85 are more than the 80 that are asked for, but no answer to the 70.
        Assert.True(Sees("No chance") && Sees("Senna brings 116–147"));
        Press("Go#2");
        RunUntil(() => Played!.FindResultById(2) is { crew: not 0 });
        // A step leaves the panel open, because its result is shown there and the run may go on.
        Assert.True(panel.isEntered);
    }

    /// <summary>What every critical success brings doesn't end with the first.</summary>
    [Fact]
    public void ARewardThatCanBeWonAgainStaysOnItsCard()
    {
        var panel = Open<ConflictPanel>();
        var (offer, challenge) = (Offers(panel)[0], Played!.FindChallengeById(4)!);
        // The reward is claimed in all three cases. Standard loot is shown without a mark, since
        // it can come again. A single reward is shown and marked as taken. With neither there is
        // no slot, and the comparison with true turns the missing slot into false.
        foreach (var (rewards, isShown, isMarked) in new[] { ("'standard_loot': [{'type': 'item', 'name': 'Crystal'}]", true, false), ("'standard_loot': [], 'reward': [{'type': 'item', 'name': 'Lamp'}]", true, true), ("'standard_loot': [], 'reward': []", false, false) })
        {
            challenge.critical = Read<Challenge.CriticalReward>($"{{'claimed': true, {rewards}}}");
            offer.Show(Played, challenge, UIPanelStyle.PanelStyle.Standart);
            var slot = offer.Object.GetInChildren<ItemDisplay>();
            Assert.Equal((isShown, isMarked), (slot is not null, slot?.claimed == true));
        }
    }

    /// <summary>As when the first answer was lost, and the player tries something else.</summary>
    [Fact]
    public void AStepIsTakenOnceHoweverOftenItIsAskedFor()
    {
        LoadConfig();
        SignInAsVeteran();
        Run(MissionMessages.ChooseChallenge(6102, 2, 14, false).SendAsync(lockUI: false));
        // The result object is kept and its competency copied beside it. If the second request
        // overwrote the result in place, the copy would show it.
        var outcome = Played!.GetLastCompletedResult()!;
        var competency = outcome.competency;
        // Challenges 2 and 3 are offered side by side, so this asks for another way after one has
        // been taken. The reply has to bring the step that was made: the results stay 1 and 2,
        // with crew 14.
        Run(MissionMessages.ChooseChallenge(6102, 3, 15, false).SendAsync(lockUI: false));
        Assert.Equal([1, 2], Played.results.Select(result => result.id));
        Assert.Equal((14, competency), (outcome.crew, outcome.competency));
    }

    [Fact]
    public void ATeamOfThreeSetsOutAtTheLevelThatIsShown()
    {
        LoadConfig();
        SignInAsVeteran();
        // The run is removed at the server and in the client's character, since one left on either
        // side would stand in the way of a new team.
        Server.Edit(player => player.Character["active_conflict"] = null);
        LoadPlayer();
        Character.Get.activeConflict = null;
        var panel = Open<ConflictCrewSelectPanel>();
        var slots = panel.Object.GetAllInChildren<ConflictCrewSlot>(includeInactive: false).ToList();
        var team = Character.Get.crew.Where(member => member.ActiveStatus == CrewActiveStatus.Idle && !member.inBuyBackState).Take(3).ToList();
        // The same person is put in each place in turn. Somebody can hold only one, so each move
        // empties the place before and only the last one is filled.
        for (var i = 0; i < 3; i++) slots[i].SetCrew(team[0]);
        Assert.Equal([null, null, team[0]], slots.Select(slot => slot.crew));
        // The first empty place calls.
        Assert.Equal([true, false, false], slots.Select(slot => slot.Object.GetAllInChildren<Box>(includeInactive: true).Single(box => box.Name == "nextCall").Object.ActiveSelf));
        Assert.False(panel.CrewMeetsRequirements);
        for (var i = 0; i < 3; i++) slots[i].SetCrew(team[i]);
        Assert.True(panel.CrewMeetsRequirements);

        // A level that the server refuses isn't shown, and so isn't paid for.
        var cost = panel.ExpectedEnergyCost;
        Server.Switches.Faults["quest/conflict_info"] = LocalServer.Fault.Error(503);
        Press("chevron_right");
        RunUntil(() => UIMgr.Instance.FindPanel<ErrorPanel>() is { isEntered: true });
        Assert.Equal(cost, panel.ExpectedEnergyCost);
        UIMgr.Instance.ClosePanel<ErrorPanel>();
        RunUntil(() => UIMgr.Instance.FindPanel<ErrorPanel>() is not { isEntered: true });

        Press("Start");
        RunUntil(() => UIMgr.Instance.FindPanel<ConflictPanel>() is { isEntered: true });
        Assert.Equal((Quest.MasteryLevel.Standard, ConflictStatus.Started), (Played!.mastery_level, Played.status));
        // The order counts too: the run has to list the crew as the places did.
        Assert.Equal(team, Played.crew);
    }

    /// <summary>A press on "Start" is paid for, whether or not there is a way.</summary>
    [Fact]
    public void ATeamWithoutAWayGoesOnlyAfterAQuestion()
    {
        var (panel, quest, team) = Prepare();
        // No skill comes near a million, so there is no way for any team, and both the hint and
        // the question must appear.
        foreach (var challenge in quest.challenges) challenge.difficulty_by_mastery = [1_000_000, 1_000_000, 1_000_000];
        Seat(panel, team);
        Assert.Contains(SceneTree.FindAll<Text>(), static text => text.Key == "ConflictNoWayYet" && text.Object.IsVisibleInHierarchy());
        Press("Start");
        // What the game advises stands out, and Enter does it.
        var question = Shown<ConfirmationPopupPanel>();
        Assert.True(App.Pressable.Find("Choose again")!.Get<Button>()!.Shine > 0 && App.Pressable.Find("Go all the same")!.Get<Button>()!.Shine == 0);
        // Enter has to choose what stands out, here "Choose again". The panel stays open and no
        // run begins, which is checked before the second press on "Start".
        Player.Press(Key.Enter);
        RunUntil(() => !question.isEntered);
        Rest();
        Assert.True(panel.isEntered && Played is null);
        Press("Start");
        Answer("Go all the same");
        RunUntil(() => Played is not null);
    }

    /// <summary>A single one who can do anything is tired at every other step.</summary>
    [Fact]
    public void ATeamThatHasToFailOnTheWayIsWarned()
    {
        var (panel, quest, free) = Prepare();
        // Only the trait can win: 90,000 is enough for 40,000, while a fifth of it, left to
        // somebody tired, is 18,000 and is not. Locks are emptied so that they don't decide
        // anything.
        foreach (var challenge in quest.challenges) (challenge.difficulty_by_mastery, challenge.locks, challenge.trait_bonuses) = ([40_000, 40_000, 40_000], [], [new() { trait = "whistler", bonuses = [90_000, 90_000, 90_000] }]);
        free[0].traits = [.. free[0].traits, "whistler"];
        Seat(panel, free);
        Assert.True(Sees("It only works if somebody fails on purpose, so that whoever is needed next stays rested."));
        ReadInEachLanguage();
        // The fourth person gets the trait but no seat, because Seat fills three places in order
        // and leaves out the rest. A team without the trick now exists among those who are free,
        // so the advice changes from failing on purpose to choosing others.
        free[3].traits = [.. free[3].traits, "whistler"];
        Seat(panel, free);
        Assert.True(Sees("This team gets there only if somebody fails. Whoever stands first in each list needs no trick."));
        ReadInEachLanguage();
        Press("Start");
        Shown<ConfirmationPopupPanel>();
        ReadInEachLanguage();
        Answer("Choose again");
        Assert.True(panel.isEntered && Played is null);
        // With two who have the trait in the team, they can take turns and be rested each time.
        // "Start" must then lead to a run without any question.
        Seat(panel, [free[0], free[3], free[1]]);
        Press("Start");
        RunUntil(() => Played is not null);
    }

    /// <summary>Those who are missed stand first, and lead to where they can be had.</summary>
    [Fact]
    public void WhoeverIsBackFromAMissionIsSaidToBe()
    {
        var (panel, quest, team) = Prepare();
        var (star, shuttle) = (team[0], Character.Get.AllShuttles()[0]);
        // The bonus is so large that even a fifth of it, 180,000, passes the 40,000. One person
        // with the trait is therefore enough for the whole way, tired or not.
        foreach (var challenge in quest.challenges) (challenge.difficulty_by_mastery, challenge.locks, challenge.trait_bonuses) = ([40_000, 40_000, 40_000], [], [new() { trait = "whistler", bonuses = [900_000, 900_000, 900_000] }]);
        star.traits = [.. star.traits, "whistler"];
        (star.activeLocation.status, star.activeLocation.id, shuttle.expires_in) = (CrewActiveStatus.OnShuttle, shuttle.id, Timestamp.FromOffset(600));
        var picker = panel.Object.GetInChildren<SelectCrewPanel>(includeInactive: true)!;
        // The person is aboard the shuttle both times, and only the state of the shuttle differs.
        // While it is under way the star must not stand first in the list; once it is back, the
        // star must.
        foreach (var isBack in new[] { false, true })
        {
            shuttle.state = isBack ? Shuttle.State.Completed : Shuttle.State.InProcess;
            panel.Object.GetInChildren<ConflictCrewSlot>()!.OnSlotClick();
            Rest();
            Assert.Equal(isBack, picker.AllCrew[0] == star);
        }
        Assert.True(Sees("Back in the bay"));
        // Somebody still aboard cannot be seated. Choosing them brings a question that leads to
        // the shuttle bay, and the way back from there must end at the team again.
        picker.SelectCrew(star, playerDriven: true);
        Answer("To the shuttle bay");
        Shown<ShuttleBayPanel>().Return();
        Shown<ConflictCrewSelectPanel>();
    }

    /// <summary>Nobody has to be trained for what can be done as soon as a shuttle is back.</summary>
    [Fact]
    public void WhoeverIsMissedIsSaidToComeBack()
    {
        var (panel, quest, team) = Prepare();
        var shuttle = Character.Get.AllShuttles()[0];
        foreach (var challenge in quest.challenges) (challenge.difficulty_by_mastery, challenge.locks, challenge.trait_bonuses) = ([40_000, 40_000, 40_000], [], [new() { trait = "whistler", bonuses = [900_000, 900_000, 900_000] }]);
        (shuttle.state, shuttle.expires_in) = (Shuttle.State.InProcess, Timestamp.FromOffset(1230));
        // The two who could win are both aboard, and the places go to people without the trait.
        // The offset of 1230 is twenty and a half minutes, told as 20m, with half a minute to
        // spare while the test runs.
        foreach (var star in team.Take(2))
        {
            star.traits = [.. star.traits, "whistler"];
            (star.activeLocation.status, star.activeLocation.id) = (CrewActiveStatus.OnShuttle, shuttle.id);
        }
        Seat(panel, team.Skip(2));
        Assert.True(Sees("Nobody who is free can reach the end. Those who can are back in 20m."));
    }

    /// <summary>
    /// Starts without a run and returns the panel, the quest behind it and a new list of those whom
    /// the quest lets go. Tests change the challenges of this quest and then seat a team, so that
    /// the panel works out its advice from the changed values.
    /// </summary>
    private (ConflictCrewSelectPanel Panel, ConflictQuest Quest, List<OwnedCrew> Free) Prepare()
    {
        LoadConfig();
        SignInAsVeteran(static player => player.Character["active_conflict"] = null);
        var panel = Open<ConflictCrewSelectPanel>();
        var quest = QuestOf(panel);
        return (panel, quest, Character.Get.crew.FindAll(quest.CanSend));
    }

    /// <summary>
    /// The quest is reached through the panel's snapshot. It has to be the very object that the
    /// panel uses, since the tests change its challenges and expect the screen to follow.
    /// </summary>
    private static ConflictQuest QuestOf(Kelm.Scripts.UI.Panels.ISnapshotable panel) => ((ConflictCrewSelectPanel.ConflictCrewSelectPanelSnapshot)panel.CreateSnapshot()).Quest;

    /// <summary>
    /// Pairs places and people in order, so people beyond the last place are left out, and places
    /// beyond the last person keep whoever sits there. The pairs are listed before the first
    /// change. Rest lets the panel settle before anything is read from it.
    /// </summary>
    private static void Seat(ConflictCrewSelectPanel panel, IEnumerable<Crew> team)
    {
        foreach (var (slot, member) in panel.Object.GetAllInChildren<ConflictCrewSlot>(includeInactive: false).Zip(team).ToList()) slot.SetCrew(member);
        Rest();
    }

    /// <summary>Whoever has a place would lose it by a press.</summary>
    [Fact]
    public void ThePickerSaysWhoHasAPlaceAlready()
    {
        var panel = Open<ConflictCrewSelectPanel>();
        var slots = panel.Object.GetAllInChildren<ConflictCrewSlot>(includeInactive: false).ToList();
        var picker = panel.Object.GetInChildren<SelectCrewPanel>(includeInactive: true)!;
        slots[1].OnSlotClick();
        RunUntil(() => picker.Entered);
        // The best one is seated in the second place and then looked for from the first. Being
        // seated has to move them behind everybody else who is idle.
        var best = picker.AllCrew[0];
        slots[1].SetCrew(best);
        slots[0].OnSlotClick();
        RunUntil(() => picker.Entered);
        // Only those who are away come later.
        Assert.Equal(best, picker.AllCrew.Last(static member => member.ActiveStatus == CrewActiveStatus.Idle));
        // The search brings the person into view, so that the label can be seen. Index 1 is the
        // second place, hence "In seat 2".
        picker.SetSearchString(best.name);
        Frames(30);
        Assert.True(Sees("In seat 2"));
    }

    /// <summary>A better team is chosen by playing again; who has to learn something opens from there.</summary>
    [Fact]
    public void AfterADefeatTheGameNamesTheTrueReason()
    {
        var panel = Open<ConflictCrewSelectPanel>();
        var quest = QuestOf(panel);
        List<Crew> free = [.. Character.Get.crew.Where(quest.CanSend)];
        // Each step starts out trivial, so that the last one, changed further down, is the only
        // one that can decide the outcome.
        foreach (var challenge in quest.challenges) (challenge.difficulty_by_mastery, challenge.locks, challenge.trait_bonuses) = ([1, 1, 1], [], []);
        var way = new List<Challenge> { quest.StartingChallenge! };
        while (way[^1].childChallenges is [var next, ..]) way.Add(next);
        // One alone can do the last step, unless it comes right after another one.
        var (star, others, last) = (free[0], free.GetRange(1, 3), way[^1]);
        (star.traits, last.trait_bonuses, last.difficulty_by_mastery) = ([.. star.traits, "whistler"], [new() { trait = "whistler", bonuses = [50_000, 50_000, 50_000] }], [40_000, 40_000, 40_000]);
        // Advice counts the steps before the last as won and the last as lost. Here the star is
        // free but not in the team, and nobody in the team can do the last step, so a better team
        // is the reason.
        Assert.Equal("ConflictBetterTeam", Advice(others, others[0], others[1]).Key);
        List<Crew> team = [star, others[0], others[1]];
        // The star was rested and was sent to the last step. The choice was right, and only luck
        // is left as the reason.
        Assert.Equal("ConflictBadLuck", Advice(team, others[0], star).Key);
        // In the first two cases the star took the step before the last and was tired or passed
        // over at the end, so the advice points at that earlier step. In the third the star was
        // rested but somebody else was sent, so it points at the last step and names the star.
        foreach (var (before, atLast, betterAt) in new[] { (star, star, way[^2]), (star, others[0], way[^2]), (others[0], others[1], last) })
        {
            var wrong = Advice(team, before, atLast);
            Assert.Equal(("ConflictWrongChoice", betterAt.name, betterAt == last), (wrong.Key, wrong.Values[1], Equals(wrong.Values[0], star.ShortName)));
        }
        // Nobody can reach the last step any more, with or without the trait. The advice turns to
        // training and names the star, who comes closest.
        last.difficulty_by_mastery = [1_000_000, 1_000_000, 1_000_000];
        var advice = Advice(team, others[0], star);
        Assert.Equal(("ConflictLacksSkill", star), (advice.Key, advice.Who));

        panel.Close();
        Rest();
        // The advice is handed to the rewards panel just as it was made, to check that its button
        // opens the details of the person it names.
        RewardsPanel.Build().Success(false).FromQuestType(Quest.QuestType.ConflictQuest).Crew([.. team.Cast<OwnedCrew>()]).Advice(advice.Key, advice.Who, advice.Values).Show();
        Shown<RewardsPanel>();
        Answer("To your crew");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<CrewDetailsPanel>() && Sees(advice.Who!.name!));

        // The steps before are taken by two in turn.
        ConflictAdvice Advice(List<Crew> team, Crew before, Crew atLast) => ConflictAdvice.For(quest, Quest.MasteryLevel.Standard, team, way.ConvertAll(challenge => new ChallengeResult
        {
            id = challenge.id,
            crew = (challenge == last ? atLast : challenge == way[^2] ? before : way.IndexOf(challenge) % 2 == way.Count % 2 ? team[2] : team[1]).id,
            success = challenge != last,
        }));
    }

    /// <summary>Somebody strong who can do nothing on this board is no help.</summary>
    [Fact]
    public void ThePickerBeginsWithWhoHelpsMostHere()
    {
        var panel = Open<ConflictCrewSelectPanel>();
        var quest = QuestOf(panel);
        var slots = panel.Object.GetAllInChildren<ConflictCrewSlot>(includeInactive: false).ToList();
        var picker = panel.Object.GetInChildren<SelectCrewPanel>(includeInactive: true)!;
        foreach (var slot in slots) slot.SetCrew(null);
        slots[0].OnSlotClick();
        RunUntil(() => picker.Entered);
        var free = picker.AllCrew.Where(static member => member.ActiveStatus == CrewActiveStatus.Idle).ToList();
        // Compared by what they bring and not by who they are, so two people who are equally good
        // may stand in either order.
        Assert.Equal(free.Max(Brings), Brings(free[0]), 0.5f);

        slots[0].SetCrew(free[0]);
        slots[1].OnSlotClick();
        RunUntil(() => picker.Entered);
        // For the second place, strength alone is not enough. Whoever stands first must be better
        // than the seated one in at least one challenge, where a challenge that is closed to the
        // seated one counts as 0.
        Assert.Contains(quest.challenges, challenge => challenge.IsFor(picker.AllCrew[0]) && Skill(picker.AllCrew[0], challenge) > (challenge.IsFor(free[0]) ? Skill(free[0], challenge) : 0));

        float Brings(Crew member) => quest.challenges.Where(challenge => challenge.IsFor(member)).Sum(challenge => Skill(member, challenge));
        // Tiredness is left out, since it passes, while the quest's own modifier for the person is
        // counted in.
        float Skill(Crew member, Challenge challenge) => member.GetSkillValue(challenge.skill, includeTiredModifier: false) * quest.GetCrewSkillModifier(member);
    }

    /// <summary>They are as good as the skill itself, also where no team is sure of anything.</summary>
    [Fact]
    public void ThePickerCountsTraitsWhereNobodyCanWin()
    {
        var panel = Open<ConflictCrewSelectPanel>();
        var quest = QuestOf(panel);
        var slots = panel.Object.GetAllInChildren<ConflictCrewSlot>(includeInactive: false).ToList();
        var picker = panel.Object.GetInChildren<SelectCrewPanel>(includeInactive: true)!;
        foreach (var slot in slots) slot.SetCrew(null);
        slots[0].OnSlotClick();
        RunUntil(() => picker.Entered);
        // The last in the list of those who can go has the furthest to climb, so a trait that is
        // ignored would surely be noticed.
        var helped = picker.AllCrew.Last(quest.CanSend);
        foreach (var challenge in quest.challenges)
        {
            challenge.difficulty_by_mastery = [1_000_000, 1_000_000, 1_000_000];
            challenge.locks.Clear();
            // A bonus of 5000 is far below the million that is asked for, so the chance stays at
            // nothing. Only an order that looks at the value itself, and not just at the chance,
            // can put this person first.
            challenge.trait_bonuses = [new() { trait = "whistler", bonuses = [5000, 5000, 5000] }];
        }
        helped.traits = [.. helped.traits, "whistler"];
        // Opening the picker from another place makes it sort again with the changed trait and
        // challenges.
        slots[1].OnSlotClick();
        Frames(30);
        Assert.Equal(helped, picker.AllCrew[0]);
    }

    [Fact]
    public void RewardsCanBeResetWheneverSomeHaveBeenTaken()
    {
        Open<ConflictCrewSelectPanel>().Close();
        var mission = Character.Get.GetMissionById(6004)!;
        Prepare();
        Press("resetBtn");
        Shown<PurchasePopupPanel>();
        Press("Reset rewards");
        // Both must follow: the mission has nothing left to reset, and the button is gone from the
        // screen.
        RunUntil(() => !mission.HasResettabledReward && !Sees("Reset rewards"));
        UIMgr.Instance.FindPanel<ConflictCrewSelectPanel>()!.Close();
        Frames(30);
        // One claimed jackpot at one level is enough to bring the button back. The panel is closed
        // and opened anew, so that the button is decided from the changed mission.
        mission.quests![0].masteryLevels![0].jackpots![0].claimed = true;
        Prepare();
        Assert.True(Sees("Reset rewards"));

        // Hides the method of the same name in the class. This one asks for the quest as the game
        // would and opens the panel for this mission's quest, which the test needs twice.
        void Prepare()
        {
            var reply = Run(MissionMessages.ConflictInfo(mission.quests![0].id, true, Quest.MasteryLevel.Standard).SendAsync(lockUI: false));
            ConflictCrewSelectPanel.Open(ConflictQuest.From(reply), NullQuestContext.Instance, Quest.MasteryLevel.Standard);
            Shown<ConflictCrewSelectPanel>();
        }
    }

    [Fact]
    public void AChallengeIsRedOnlyWhenTheWholeTeamCannotDoIt()
    {
        var panel = Open<ConflictCrewSelectPanel>();
        var slots = panel.Object.GetAllInChildren<ConflictCrewSlot>(includeInactive: false).ToList();
        var nodes = SceneTree.FindAll<ChallengeNode3d>().ToList();
        // No challenge can be done now, yet none may be red while the places are empty, because
        // there is no team to fail.
        foreach (var node in nodes) node.challenge.difficulty_by_mastery[0] = 1_000_000;
        foreach (var slot in slots) slot.SetCrew(null);
        Assert.Equal(0, CountRed());
        foreach (var (slot, member) in slots.Zip(Character.Get.crew.FindAll(member => member.ActiveStatus == CrewActiveStatus.Idle))) slot.SetCrew(member);
        // A challenge that only waits for others to be won is judged like an open one. One that is
        // locked for another reason is left out of the count.
        Assert.Equal(nodes.Count(node => !node.isLocked || node.waitsForOthers), CountRed());

        int CountRed() => nodes.Count(node => node.Get<Box>()!.EdgeColor == Color.Parse("#FF8A7A"));
    }

    /// <summary>The colour before a run is the one that the chance will have during it.</summary>
    [Theory]
    [InlineData(0, "#6FE3A1", false)]
    [InlineData(1, "#FFD166", false)]
    [InlineData(2, "#FF8A7A", true)]
    public void AChallengeHasTheColourOfWhatTheTeamWillMeet(int lacks, string color, bool isTired)
    {
        var panel = Open<ConflictCrewSelectPanel>();
        var slots = panel.Object.GetAllInChildren<ConflictCrewSlot>(includeInactive: false).ToList();
        var nodes = SceneTree.FindAll<ChallengeNode3d>().ToList();
        // All steps begin out of reach and without locks or bonuses, so that only what is set
        // below can give the second step its colour.
        foreach (var node in nodes) (node.challenge.locks, node.challenge.trait_bonuses, node.challenge.difficulty_by_mastery[0]) = ([], [], 1_000_000);
        var team = Character.Get.crew.FindAll(static member => member.ActiveStatus == CrewActiveStatus.Idle).GetRange(0, slots.Count);
        // The second step has the first as its only parent, so whoever takes the first is tired
        // when the second comes.
        var (first, second) = (nodes.Find(static node => node.challenge.parentChallenges.Count == 0)!, nodes.Find(static node => node.challenge.parentChallenges is [{ parentChallenges.Count: 0 }])!);
        // Only one can do either step, and is needed for the first when nobody else can.
        team[0].traits = [.. team[0].traits, "whistler"];
        // In the last case only the one with the trait can do the first step, and so comes tired
        // to the second. Otherwise a difficulty of 1 lets anybody else take it.
        first.challenge.difficulty_by_mastery[0] = lacks == 2 ? 40_000 : 1;
        foreach (var node in new[] { first, second }) node.challenge.trait_bonuses = [new() { trait = "whistler", bonuses = [50_000, 50_000, 50_000] }];
        var (_, low, high) = second.challenge.CalculationHelper(team[0], Quest.MasteryLevel.Standard);
        // At the low end of the rested range success is certain, which gives the first colour. At
        // the high end only the best roll is enough, which gives the second. In the last case the
        // low end is used again, and only tiredness turns it red.
        second.challenge.difficulty_by_mastery[0] = (int)(lacks == 1 ? high : low);
        foreach (var (slot, member) in slots.Zip(team)) slot.SetCrew(member);
        Assert.Equal(Color.Parse(color), second.Get<Box>()!.EdgeColor);
        // The click shows the tooltip of the second step, where the reason has to stand in words,
        // but only in the tired case.
        second.OnClick.Raise(second);
        Frames(2);
        Assert.Equal(isTired, Sees("Whoever can do this is tired by then."));
    }

    [Fact]
    public void AChallengeIsPossibleWhenOnePersonHasTheTraitAndTheSkill()
    {
        var panel = Open<ConflictCrewSelectPanel>();
        var slots = panel.Object.GetAllInChildren<ConflictCrewSlot>(includeInactive: false).ToList();
        var challenge = SceneTree.FindAll<ChallengeNode3d>().First().challenge;
        var able = Character.Get.crew.FindAll(member => member.ActiveStatus == CrewActiveStatus.Idle).MaxBy(member => challenge.CalculationHelper(member, Quest.MasteryLevel.Standard).High)!;
        // They share no trait, so a lock on a trait of one always shuts out the other.
        var other = Character.Get.crew.FindAll(member => member.ActiveStatus == CrewActiveStatus.Idle && !member.traits.Intersect(able.traits).Any())
            .MinBy(member => challenge.CalculationHelper(member, Quest.MasteryLevel.Standard).High)!;
        // One more than the best roll of the weaker one, who can therefore never do it alone.
        challenge.difficulty_by_mastery[0] = (int)challenge.CalculationHelper(other, Quest.MasteryLevel.Standard).High + 1;
        slots[0].SetCrew(able);
        slots[1].SetCrew(other);
        // Now one has the trait without the skill, and the other the skill without the trait.
        // Checking the two conditions apart would call this possible.
        challenge.locks = [new() { trait = other.traits[0] }];
        Assert.False(panel.AnyCrewCanComplete(challenge));
        // It looks wrong, so the screen says why.
        var tooltip = panel.Object.GetInChildren<ConflictCrewSelectPanelNodeTooltip>()!;
        tooltip.Set(challenge, Quest.MasteryLevel.Standard, [able, other]);
        Frames(2);
        Assert.True(Sees("One of them has the trait, another the skill. It takes both in one person."));
        // The lock moves to a trait of the stronger one, who now has both, and the explanation
        // must go with it.
        challenge.locks = [new() { trait = able.traits[0] }];
        Assert.True(panel.AnyCrewCanComplete(challenge));
        tooltip.Refresh(Quest.MasteryLevel.Standard, [able, other]);
        Frames(2);
        Assert.False(Sees("One of them has the trait, another the skill. It takes both in one person."));
    }

    [Fact]
    public void ALongNameOfAChallengeTakesASecondLine()
    {
        var tooltip = Open<ConflictCrewSelectPanel>().Object.GetInChildren<ConflictCrewSelectPanelNodeTooltip>()!;
        var challenge = SceneTree.FindAll<ChallengeNode3d>().First().challenge;
        challenge.name = "Hold back those who want to go at once";
        tooltip.Set(challenge, Quest.MasteryLevel.Standard, []);
        Frames(2);
        // Found by its whole text. The name has to be kept in full and broken into two lines, not
        // cut.
        var name = tooltip.Object.GetAllInChildren<Text>(includeInactive: false).Single(text => text.Value == challenge.name);
        Assert.Equal((2, false), (name.LineCount, name.IsCut));
    }

    [Fact]
    public void WhoeverComesBackToAQuestFindsTheTeamThatWentLast()
    {
        LoadConfig();
        SignInAsVeteran(player => player.Character["active_conflict"] = null);
        var quest = Character.Get.accepted_missions.First(mission => mission is { type: MissionType.Standard, current_quest: ConflictQuest }).current_quest!.id;
        // Asks the server anew at each call, so each assertion sees what the server remembers at
        // that moment.
        ConflictQuest Info() => ConflictQuest.From(Reply(MissionMessages.ConflictInfo(quest, false, Quest.MasteryLevel.Standard)));
        Assert.Empty(Info().crew!);
        var requirement = Info().crew_requirements;
        // A quest without requirements gives null here, which is not false, so everybody passes.
        List<int> team = [.. Character.Get.crew.Where(member => member.ActiveStatus == CrewActiveStatus.Idle && !member.inBuyBackState && requirement?.MeetsRequirements(member) != false).Take(3).Select(member => member.id)];
        Do(MissionMessages.StartConflict(quest, team, Quest.MasteryLevel.Standard, false));
        // Giving up at once is enough: the team is remembered from the start of a run, not from
        // its success.
        Do(MissionMessages.ResignConflict(quest, false));
        Assert.Equal(team, Info().crew);
        // So does whoever opens it from the home screen, which has the quest already.
        LoadPanels();
        Character.Get.accepted_missions.Select(static mission => mission.current_quest).First(next => next?.id == quest)!.OpenUI(Quest.MasteryLevel.Standard);
        Assert.Equal(team, Shown<ConflictCrewSelectPanel>().Object.GetAllInChildren<ConflictCrewSlot>(includeInactive: false).Select(static slot => slot.crew?.id ?? 0));
        // Who has found something else to do isn't there.
        Server.Edit(player => player.Character["crew"].WithId(team[1])!["active_status"] = "OnVoyage");
        // The missing one is left out and not replaced, and the others keep their order.
        Assert.Equal([team[0], team[2]], Info().crew);
    }

    [Fact]
    public void BackFromSomebodysDetailsTheNextPlaceIsFilled()
    {
        var panel = Open<ConflictCrewSelectPanel>();
        var slots = panel.Object.GetAllInChildren<ConflictCrewSlot>(includeInactive: false).ToList();
        // Placed in the middle on purpose. After the snapshot has been restored, the same person
        // stands in the first place, so the gap has been closed.
        slots[1].SetCrew(Character.Get.FindCrew(30));
        UIMgr.Instance.RegisterSnapshot(panel, ((Kelm.Scripts.UI.Panels.ISnapshotable)panel).CreateSnapshot());
        panel.Close();
        RunUntil(() => !panel.isEntered);
        panel.Open();
        var picker = panel.Object.GetInChildren<SelectCrewPanel>(includeInactive: true)!;
        // The picker opens without a click, since two places are still empty.
        RunUntil(() => picker.Entered);
        Assert.Equal([30, null, null], slots.Select(slot => slot.crew?.id));
        picker.OnCloseClick();
        slots[1].SetCrew(Character.Get.FindCrew(34));
        Assert.Equal([30, 34, null], slots.Select(slot => slot.crew?.id));
    }

    [Theory]
    [InlineData(true, Quest.Status.Completed, true)]
    [InlineData(false, Quest.Status.Completed, false)]
    [InlineData(false, Quest.Status.Started, true)]
    public void SomebodySaysWhatAConflictIsAbout(bool force, Quest.Status status, bool isTold)
    {
        Open<ConflictPanel>();
        var quest = Read<ConflictQuest>("{'id': 3, 'intro': {'text': 'It is dark', 'speaker_name': 'Ilka', 'response': 'We go in'}}");
        quest.status = status;
        // A task that is complete at once means that nothing was shown. Force shows the intro even
        // when the quest is completed; without it, only the quest that has just been started shows
        // it.
        var intro = quest.ShowIntroAsync(force);
        Assert.Equal(!isTold, intro.IsCompleted);
        if (!isTold) return;
        RunUntil(() => Sees("We go in"));
        // The answer is already on the screen, but the press comes 60 frames later, and the task
        // may only end after it.
        for (var i = 0; i < 60; i++) Frames();
        Press("We go in");
        RunUntil(() => intro.IsCompleted);
    }

    /// <summary>
    /// Waits for the error, answers it and makes sure that it is gone. Were it still open, the next
    /// call could take the old error for a new one.
    /// </summary>
    private static void DismissError()
    {
        Shown<ErrorPanel>();
        Answer("OK");
        Assert.False(UIMgr.Instance.IsPanelOpen<ErrorPanel>());
    }

    /// <summary>
    /// Only the buttons that are active count as offers. The list is made anew at each call, so it
    /// has to be asked for again after a step.
    /// </summary>
    private static List<ConflictButton> Offers(ConflictPanel panel) => [.. panel.Object.GetAllInChildren<ConflictButton>(includeInactive: false)];

    /// <summary>
    /// Does nothing when no result or button is there, so it can be called at each pass of a wait.
    /// It returns true to stand in front of an &amp;&amp; without deciding anything.
    /// </summary>
    private static bool Hurry(ConflictPanel panel)
    {
        panel.Object.GetInChildren<ConflictChallengeResult>()?.Object.Find("nextBtn")?.Get<Button>()?.OnClick.Raise();
        return true;
    }

    /// <summary>
    /// Returns once the result names somebody. An entry with crew 0 is a challenge that has been
    /// reached but not played.
    /// </summary>
    private void Send(ConflictPanel panel, Crew crew, int challenge)
    {
        Press(panel, crew, challenge);
        RunUntil(() => Played?.FindResultById(challenge) is { crew: not 0 });
    }

    /// <summary>Goes also where there is no chance.</summary>
    private void Press(ConflictPanel panel, Crew crew, int challenge)
    {
        Choose(panel, crew, challenge);
        // Either a question has come up or the offers no longer react, which shows that the choice
        // has been taken. Without this wait, a question that appears a little later would stay
        // unanswered.
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>() || Offers(panel).All(offer => !offer.button.Interactable));
        if (UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>()) Answer("Go all the same");
    }

    /// <summary>
    /// Waits for the offer, which may come only after the last result has been shown. The person is
    /// chosen before the challenge, since the challenge is for whoever is chosen at that moment.
    /// </summary>
    private void Choose(ConflictPanel panel, Crew crew, int challenge)
    {
        RunUntil(() => Offers(panel).Any(offer => offer.challenge.id == challenge));
        panel.Object.GetAllInChildren<CrewCard>(includeInactive: false).First(card => card.crew == crew).button!.OnClick.Raise();
        Offers(panel).First(offer => offer.challenge.id == challenge).button.OnClick.Raise();
    }
}
