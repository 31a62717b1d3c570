/*
 * Plays narrative quests in the mission response panel against the local server: answering,
 * leaving and coming back, failed requests, rewards and what follows the end of a story. The
 * constructor loads config, player and panels for each test, and Begin resumes the current quest
 * of mission 6001 and waits until it can be answered. Tests that need a special quest read it from
 * JSON and show it directly. Progress is checked by current_quest_path, which names the screen
 * with its options and, after a comma, the option chosen.
 */
namespace Tests.Features.Missions;

/// <summary>A story as it is told and answered.</summary>
public class MissionResponseTests : GameTest
{
    private static Mission Mission => Character.Get.GetMissionById(6001)!;
    private static MissionResponsePanel Panel => UIMgr.Instance.FindPanel<MissionResponsePanel>()!;

    public MissionResponseTests()
    {
        LoadConfig();
        LoadPlayer();
        LoadPanels();
    }

    /// <summary>
    /// Needs the quest both started on the server and shown in an entered panel. The frames after
    /// that let the panel settle before a test presses anything.
    /// </summary>
    private static Quest.NarrativeQuest Begin()
    {
        var quest = (Quest.NarrativeQuest)Mission.current_quest!;
        quest.ResumeAsync().Forget();
        RunUntil(() => UIMgr.Instance.FindPanel<MissionResponsePanel>() is { isEntered: true } && quest.status == Quest.Status.Started);
        Frames(40);
        return quest;
    }

    [Fact]
    public void AStoryIsToldToItsEndAndGoesOnWhereItStopped()
    {
        var quest = Begin();
        Answer("What happened to the rest?");
        Assert.True(Sees("Your answer"));
        // Screen s0 offers responses r0 and r1, and the part after the comma says that the second
        // was chosen.
        Assert.Equal("s0r0r1,r1", quest.current_quest_path);
        Panel.Close();
        Frames(30);

        MissionResponsePanel.ShowNarrative(quest, null);
        Frames(40);
        // The answer had already been given, so the talk opens at what follows it and not at the
        // first question.
        Assert.True(Sees(quest.screens[2].text!));
        Answer("Continue");
        Answer("The short one.");
        Answer("Continue");
        RunUntil(() => !Panel.isEntered);
        Assert.Equal("dark_beacon", Mission.current_quest!.symbol);
        Assert.Empty(ServerLog);
    }

    /// <summary>Whoever presses on through a talk takes no side.</summary>
    [Fact]
    public void NoAnswerLiesWhereTheTalkGoesOn()
    {
        MissionResponsePanel.ShowConfirm(new() { speakerName = "Ilka Voss", text = "And?", doNotClose = true });
        Shown<MissionResponsePanel>();
        // The place has to be noted now, because the next ShowConfirm puts other buttons into the
        // same panel.
        var goOn = Panel.FirstAnswer!.Rect.WorldRect;
        MissionResponsePanel.ShowConfirm(new() { speakerName = "Ilka Voss", text = "And?", responses = ["They are right", "The others are right"] });
        Rest();
        // An overlap with a height of 0 means that a further press at the old place hits no
        // answer.
        Assert.All(Panel.Object.GetAllInChildren<NarrativeOptionButton>(), answer => Assert.Equal(0, answer.Rect.WorldRect.Intersect(goOn).Height));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnswersAreTheCaptainsAndTheTalkIsWhereTheShipIs(bool isOverAnotherScreen)
    {
        Open<HUD>();
        if (isOverAnotherScreen) Open<CharacterPanel>();
        Begin();
        // Over another screen the talk brings its own view of space. Over the HUD alone it must
        // have none.
        Assert.Equal(isOverAnotherScreen, SceneTree.FindAll<Space.SpaceView>().Exists(view => view.Object.GetInParents<MissionResponsePanel>() is not null));
        Answer("Ready.");
        Assert.Equal(Character.Get.crewAvatar!.fullBody, Panel.Object.GetAllInChildren<WebSprite>().First(image => image.Name == "speakerImage").ImageRef);
    }

    [Fact]
    public void ALevelThatAStoryBringsIsToldAtItsEnd()
    {
        // One point short of the next level, so that the experience from the story is enough to
        // reach it. The player is loaded again to take this over.
        Server.Edit(player => player.Character["xp"] = (int)player.Character["xp_for_next_level"]! - 1);
        LoadPlayer();
        Begin();
        foreach (var answer in new[] { "What happened to the rest?", "Continue", "Continue", "The short one.", "Continue" }) Answer(answer);
        RunUntil(() => UIMgr.Instance.FindPanel<LevelUpPanel>() is { isEntered: true });
        Assert.Empty(Character.Get.levelUpLoot);
        Assert.Equal("dark_beacon", Mission.current_quest!.symbol);
    }

    /// <summary>Nobody sets out for another tale without having been asked.</summary>
    [Fact]
    public void ATaleTellsWhatItHasBroughtAndTheNextOneWaits()
    {
        Server.Edit(player => (player.Character["level"], player.Character["xp"], player.Character["xp_for_next_level"]) = (2, 50, 120));
        LoadPlayer();
        var tales = Character.Get.GetMissionBySymbol("small_hours")!;
        var place = Character.Get.location.place;
        MissionResponsePanel.ShowNarrative((Quest.NarrativeQuest)tales.current_quest!, null);
        Run(MissionMessages.StartQuest(tales.current_quest!.id, false).SendAsync(lockUI: false));
        Shown<MissionResponsePanel>();
        Frames(40);
        foreach (var answer in new[] { "Pay for ten.", "Continue", "Drink it now.", "Continue" }) Answer(answer);
        // The number of remaining Continue presses isn't fixed, so the condition itself presses
        // whenever it can, until the rewards are shown.
        RunUntil(() =>
        {
            if (Panel.isEntered && App.Pressable.Find("Continue") is not null) Press("Continue");
            return UIMgr.Instance.FindPanel<RewardsPanel>() is { isEntered: true };
        });
        RunUntil(() => Sees("Captain XP"));
        Answer("Continue");
        RunUntil(() => !UIMgr.Instance.IsPanelOpen<RewardsPanel>());
        // This gives the next tale time to open, if it were to do so unasked.
        Frames(60);
        Assert.Equal(("letters_for_nobody", place), (tales.current_quest!.symbol, Character.Get.location.place));
        Assert.False(UIMgr.Instance.IsPanelOpen<MissionResponsePanel>());
    }

    [Fact]
    public void OnePressIsNeverTakenAsTwo()
    {
        // Writing takes time here, so that there is something for the first press to end.
        Novelty.Time = 0.3;
        var quest = Begin();
        var answer = App.Pressable.Find("Ready.")!;
        // The first press only ends the writing.
        Player.Click(answer);
        Frames(20);
        Assert.Equal("s0r0r1", quest.current_quest_path);
        // The presses go to the place and not to the button, which may be gone after the first of
        // them. One answer must be recorded, and its text must still be showing.
        for (var i = 0; i < 4; i++) Player.Click(answer.Rect.WorldRect.Center);
        RunUntil(() => Http.InFlight.Count == 0);
        Assert.Equal("s0r0r1,r0", quest.current_quest_path);
        Assert.True(Sees("Your answer"));
    }

    [Fact]
    public void AnAnswerThatWasNotHeardIsAskedForAgain()
    {
        var quest = Begin();
        Server.Switches.Faults["quest/choose"] = LocalServer.Fault.Error(503);
        Press("Ready.");
        RunUntil(() => UIMgr.Instance.FindPanel<ErrorPanel>() is { isEntered: true });
        UIMgr.Instance.FindPanel<ErrorPanel>()!.Close();
        // The fault stays on until the error has been shown and closed, so no repeated attempt can
        // succeed before that.
        Server.Switches.Faults.Clear();
        Frames(40);
        Assert.True(Sees(quest.screens[0].text!));
        Answer("Ready.");
        Assert.Equal("s0r0r1,r0", quest.current_quest_path);
    }

    [Fact]
    public void WhoLeavesWithAnAnswerComesBackAfterIt()
    {
        var quest = Begin();
        // The delay keeps the reply on its way while the panel is closed and the quest resumed.
        Server.Switches.Delay = TimeSpan.FromMilliseconds(200);
        Press("Ready.");
        Panel.Close();
        quest.ResumeAsync().Forget();
        RunUntil(() => Panel.isEntered);
        Frames(40);
        Assert.Equal("s0r0r1,r0", quest.current_quest_path);
        // Neither the answered question nor a lock on the UI may be left behind.
        Assert.False(Sees(quest.screens[0].text!) || UIMgr.Instance.IsAnyUILocked);
    }

    [Fact]
    public void AStoryThatCannotBeginIsLeft()
    {
        Server.Switches.Faults["quest/start"] = LocalServer.Fault.Error(503);
        Mission.current_quest!.ResumeAsync().Forget();
        RunUntil(() => UIMgr.Instance.FindPanel<ErrorPanel>() is { isEntered: true });
        RunUntil(() => UIMgr.Instance.FindPanel<MissionResponsePanel>() is { isEntered: false });
    }

    [Fact]
    public void AnOptionTellsTheResponseThatItNames()
    {
        var chosen = -1;
        // The path s0r0r2 offers only responses 0 and 2, so B is not shown. C is the second option
        // but the third response, and pressing it must tell "All of C". Taking the option's number
        // as an index into responses would tell B's text.
        var quest = Read<Quest.NarrativeQuest>("{'id': 3, 'status': 'Started', 'current_quest_path': 's0r0r2', 'compiled_paths': ['s0r0r2,r0', 's0r0r2,r1'], "
            + "'screens': [{'text': 'Well?', 'responses': [{'paraphrase': 'A', 'text': 'All of A'}, {'paraphrase': 'B', 'text': 'All of B'}, {'paraphrase': 'C', 'text': 'All of C'}]}]}");
        MissionResponsePanel.ShowNarrative(quest, () => chosen = 1);
        RunUntil(() => UIMgr.Instance.FindPanel<MissionResponsePanel>() is { isEntered: true });
        Frames(40);
        Assert.False(Sees("B"));
        // The server doesn't know this quest, and would say so.
        Server.Switches.Delay = TimeSpan.FromMinutes(1);
        Press("C");
        Assert.True(Sees("All of C"));
        // The callback would set 1. It must not run while the choice is still unanswered.
        Assert.Equal(-1, chosen);
    }

    [Fact]
    public void WhatAnAnswerBringsAFactionIsNotToldOfTheNextOne()
    {
        // The reward of 15 points is measured against min_points of 300, which gives the "+5%".
        Character.Get.disputes.Add(new() { id = 7, min_points = 300, factionDatas = [new() { name = "Ostran Compact", points = 150 }] });
        Tell("s0r0r1", "{'paraphrase': 'Help', 'text': 'I help', 'loot_rewards': [{'type': 'dispute', 'name': 'Ostran Compact', 'quantity': 15}]}, {'text': 'Leave'}");
        Assert.True(Sees("+5%"));
        Panel.Close();
        Frames(30);
        Tell("s0r0", "{'paraphrase': 'Wait', 'text': 'I wait'}");
        // The server doesn't know this quest, and would say so.
        Server.Switches.Delay = TimeSpan.FromMinutes(1);
        Press("Wait");
        Assert.True(Sees("I wait"));
        // A leftover of the first quest's reward might appear with a delay, so some frames pass
        // before the check.
        Frames(40);
        Assert.False(Sees("+5%"));
    }

    private static void Tell(string screen, string responses)
    {
        var quest = Read<Quest.NarrativeQuest>($"{{'id': 3, 'status': 'Started', 'current_quest_path': '{screen}', 'compiled_paths': ['{screen},r0'], 'screens': [{{'text': 'Well?', 'responses': [{responses}]}}]}}");
        // A quest read on its own has no mission. This one ties it to dispute 7, where the
        // reward's faction is found.
        quest.mission = new() { dispute_id = 7 };
        MissionResponsePanel.ShowNarrative(quest, null);
        RunUntil(() => UIMgr.Instance.FindPanel<MissionResponsePanel>() is { isEntered: true });
        Frames(40);
    }
}
