/*
 * Plays quests against the local server, from a dialogue to the quest behind it, and checks what
 * the player sees while answers are late, refused or missing. Nothing moves by itself: a task goes
 * on when Run, RunUntil, Frames or Loop.Step turn the loop. Reading Result without turning it
 * therefore demands that the task is already done. Server.Switches holds the faults and delays,
 * and it must be set before the call it is meant to hit.
 */
namespace Tests.Features.Missions;

/// <summary>Starting and playing quests together with the server.</summary>
public class QuestTests : GameTest
{
    private static Character Character => Character.Get;

    /// <summary>
    /// The exclamation mark checks nothing: a mission the client hasn't got comes back as null, and
    /// the last test counts on that.
    /// </summary>
    private static Mission Mission(int id) => Character.GetMissionById(id)!;

    /// <summary>
    /// Sends the chosen response and waits for the reply; a refusal fails the test with the
    /// request's text. The Answer with a single caption is another method, which deals with panels
    /// on the screen.
    /// </summary>
    private static void Answer(Quest.NarrativeQuest quest, string screen, int button)
    {
        var reply = Run(quest.ChooseResponseAsync(screen, button));
        Assert.False(reply.IsError, reply.RequestText);
    }

    [Fact]
    public void ADialogueLeadsToTheNextQuest()
    {
        LoadPlayer();
        LoadPanels();
        var mission = Mission(6001);
        var quest = (Quest.NarrativeQuest)mission.current_quest!;
        // The quest opens at once, before the server has answered, so the status is still
        // Unstarted and changes only while the loop runs.
        Assert.True(quest.ResumeAsync().Result);
        Assert.Equal(Quest.Status.Unstarted, quest.status);
        RunUntil(() => quest.status == Quest.Status.Started);

        mission.Continue(quest);
        Answer(quest, "s0r0r1", 1);
        // The screen just answered remains the current one until the next is answered.
        Assert.Equal("s0r0r1", quest.GetCurrentQuestScreenId());
        Answer(quest, "s2", 0);
        Answer(quest, "s3r0r1", 0);
        // The last answer ends the dialogue and puts the next quest in its place. The old object
        // stays usable and shows that it was completed.
        var next = Assert.IsType<Conflict.ConflictQuest>(mission.current_quest);
        Assert.Equal(("dark_beacon", Quest.Status.Completed), (next.symbol, quest.status));
        Assert.Equal([false, true, true], mission.quests!.Select(entry => entry.locked));
        // Challenge 4 has two parents, and both stand in column 1.
        Assert.Equal([1, 1], next.FindChallengeById(4)!.parentChallenges.Select(parent => parent.grid_x));
    }

    [Fact]
    public void AQuestOpensWhenItsIntroIsReadAndTheServerHasAnswered()
    {
        LoadPlayer();
        LoadPanels();
        var story = (Quest.NarrativeQuest)Mission(6001).current_quest!;
        Assert.True(story.ResumeAsync().Result);
        RunUntil(() => story.status == Quest.Status.Started);
        Answer(story, "s0r0r1", 1);
        Answer(story, "s2", 0);
        Answer(story, "s3r0r1", 0);
        UIMgr.Instance.ReturnToHUD();
        var conflict = Mission(6001).current_quest!;
        // The intro is read from a quest made just for it and put into the real one, which then
        // has something to be read before it opens.
        conflict.intro = Read<Quest>("{'intro': {'text': 'It is dark', 'speaker_name': 'Ilka', 'response': 'We go in'}}").intro;

        // The start fails while the intro is still open. The error is confirmed first and the
        // intro answered after it; only then does the task end, as canceled and with no lock left
        // behind.
        Server.Switches.Faults["quest/start"] = LocalServer.Fault.Error(500);
        var refused = conflict.ResumeAsync();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        Answer("OK");
        Answer("We go in");
        RunUntil(() => refused.IsCompleted);
        Assert.Equal((true, false), (refused.IsCanceled, UIMgr.Instance.IsAnyUILocked));

        Server.Switches.Faults.Clear();
        // A refused start uses nothing up: the same quest can be resumed and its intro is shown
        // again.
        var started = conflict.ResumeAsync();
        Answer("We go in");
        Assert.True(Run(started));
        RunUntil(() => conflict.status == Quest.Status.Started);
        UIMgr.Instance.ReturnToHUD();

        // Unstarted makes the quest ask the server once more, and a minute's delay outlasts the
        // frames below. The intro is read, yet the task must wait for the answer and keep the
        // interface locked.
        conflict.status = Quest.Status.Unstarted;
        Server.Switches.Delay = TimeSpan.FromMinutes(1);
        var slow = conflict.ResumeAsync();
        Frames(120);
        Press("We go in");
        Frames(60);
        Assert.Equal((false, true), (slow.IsCompleted, UIMgr.Instance.IsAnyUILocked));
    }

    [Fact]
    public void AQuestThatMayNotOpenByItselfStartsAllTheSame()
    {
        LoadPlayer();
        var quest = Mission(6001).current_quest!;
        Quest.DisableAutoOpen(quest.symbol!);
        // False says that no screen was opened; the start still goes to the server, as the status
        // shows.
        Assert.False(quest.ResumeAsync().Result);
        RunUntil(() => quest.status == Quest.Status.Started);
    }

    [Fact]
    public void AQuestElsewhereSendsTheShipThere()
    {
        LoadPlayer();
        // The quest names only a place. The system of the destination is found from that place.
        var quest = new Quest { id = 6101, placeSymbol = "tide_market" };
        quest.TravelAndResumeNoConfirmAsync().Forget();
        RunUntil(() => Character.destination.place == "tide_market");
        Assert.Equal("pell", Character.destination.system);
    }

    [Fact]
    public void ScreensGetWholeMissionsWithOneRequest()
    {
        LoadPlayer();
        List<string> heard = [];
        var fetcher = Character.missionFetcher;
        // An empty list and a mission already there are answered at once, without the loop and so
        // without a request.
        Assert.Empty(fetcher.FetchAsync([]).Result);
        Assert.Equal("first_light", fetcher.FetchAsync(6001).Result!.symbol);

        // All four are asked before the loop turns, which is what lets them share one request.
        // They ask by id, by symbol and by list, and mission 6002 twice.
        Hear(fetcher.FetchAsync(6002), mission => $"first {mission!.symbol}");
        Hear(fetcher.FetchAsync(6002, lockUI: true), mission => $"second {mission!.symbol}");
        Hear(fetcher.FetchAsync("standing_wave"), mission => $"{mission!.quests!.Count} quest");
        Hear(fetcher.FetchAsync([6001, 99]), missions => $"{missions[0]!.symbol} and {missions[1]?.symbol ?? "none"}");
        Assert.True(fetcher.IsMissionPending(6002));
        // One step without any time sends the request but lets no answer in. One of the four
        // wanted the interface locked, and that is enough to lock it for all.
        Loop.Step(0);
        Assert.Single(Http.InFlight, request => request.Address.Contains("mission/info"));
        Assert.True(UIMgr.Instance.IsUILocked);
        RunUntil(() => heard.Count == 4);
        // The answers come in the order of the questions, and the unknown 99 leaves a null in its
        // place in the list.
        Assert.Equal(["first lantern_accord", "second lantern_accord", "3 quest", "first_light and none"], heard);
        Assert.False(UIMgr.Instance.IsUILocked);
        Assert.Contains(Logged, line => line.Message == "The server does not know the missions 6001, 99");

        // Returns at its first await, so the calls above go out in one go, and each line is added
        // when its own task ends.
        async void Hear<T>(Task<T> asked, Func<T, string> tell) => heard.Add(tell(await asked));
    }

    [Fact]
    public void ACadetChallengeIsEnteredOnce()
    {
        SignInAsVeteran();
        var entering = Character.EnterCadetAsync(Character.cadetSchedule!.current);
        Assert.False(entering.IsCompleted);
        RunUntil(() => entering.IsCompleted);
        var entered = entering.Result!;
        Assert.True(entered.current_quest is Conflict.ConflictQuest { cadetChallenge: true } quest && quest.IsMissionActive());
        // Entering again gives the same mission, and without turning the loop, so nothing is
        // waited for.
        Assert.Same(entered, Character.EnterCadetAsync(entered.id).Result);

        // An id that can't be entered ends in null rather than in a canceled task, and the lock is
        // lifted.
        var refused = Character.EnterCadetAsync(6004711);
        RunUntil(() => refused.IsCompleted);
        Assert.Null(refused.Result);
        Assert.False(UIMgr.Instance.IsUILocked);
    }

    [Fact]
    public void AFailedRequestForMissionsUnlocksTheInterface()
    {
        LoadPlayer();
        Server.Switches.Faults["mission/info"] = LocalServer.Fault.Error(500);
        var asked = Character.missionFetcher.FetchAsync(6002, lockUI: true);
        // Waiting for the lock comes first: without it the second wait could pass before the
        // request has even begun.
        RunUntil(() => UIMgr.Instance.IsUILocked);
        RunUntil(() => !UIMgr.Instance.IsUILocked);
        Assert.True(asked.IsCanceled);
        Assert.Null(Mission(6002));
    }
}
