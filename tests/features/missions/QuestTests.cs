namespace Tests.Features.Missions;

/// <summary>Starting and playing quests together with the server.</summary>
public class QuestTests : GameTest
{
    private static Character Character => Character.Get;

    private static Mission Mission(int id) => Character.GetMissionById(id)!;

    private static void Answer(Quest.NarrativeQuest quest, string screen, int button)
    {
        NetMsg.Response? reply = null;
        quest.ChooseResponse(screen, button, r => reply = r, r => reply = r);
        RunUntil(() => reply is not null);
        Assert.False(reply!.IsError, reply.RequestText);
    }

    [Fact]
    public void ADialogueLeadsToTheNextQuest()
    {
        LoadPlayer();
        LoadPanels();
        var mission = Mission(6001);
        var quest = (Quest.NarrativeQuest)mission.current_quest!;
        bool? opened = null;
        quest.Resume(done => opened = done);
        Assert.True(opened);
        Assert.Equal(Quest.Status.Unstarted, quest.status);
        RunUntil(() => quest.status == Quest.Status.Started);

        mission.Continue(quest);
        Answer(quest, "s0r0r1", 1);
        Assert.Equal("s0r0r1", quest.GetCurrentQuestScreenId());
        Answer(quest, "s2", 0);
        Answer(quest, "s3r0r1", 0);
        var next = Assert.IsType<Conflict.ConflictQuest>(mission.current_quest);
        Assert.Equal(("dark_beacon", Quest.Status.Completed), (next.symbol, quest.status));
        Assert.Equal([false, true, true], mission.quests!.Select(entry => entry.locked));
        Assert.Equal([1, 1], next.FindChallengeById(4)!.parentChallenges.Select(parent => parent.grid_x));
    }

    [Fact]
    public void AQuestOpensWhenItsIntroIsReadAndTheServerHasAnswered()
    {
        LoadPlayer();
        var next = 0;
        var start = new PendingQuestStart(() => next++);
        start.OnClientReady();
        Assert.Equal((0, true), (next, UIMgr.Instance.IsUILocked));
        start.OnStartSuccess(NetMsg.Response.EmptyArray);
        Assert.Equal((1, false), (next, UIMgr.Instance.IsUILocked));

        start = new(() => next++);
        start.OnStartError(NetMsg.Response.EmptyArray);
        start.OnClientReady();
        Assert.Equal((1, false), (next, UIMgr.Instance.IsUILocked));

        var quest = Mission(6001).current_quest!;
        Quest.DisableAutoOpen(quest.symbol!);
        bool? opened = null;
        quest.Resume(done => opened = done);
        Assert.False(opened);
        RunUntil(() => quest.status == Quest.Status.Started);
    }

    [Fact]
    public void AQuestElsewhereSendsTheShipThere()
    {
        LoadPlayer();
        var quest = new Quest { id = 6101, placeSymbol = "tide_market" };
        quest.TravelAndResumeNoConfirm();
        RunUntil(() => Character.destination.place == "tide_market");
        Assert.Equal("pell", Character.destination.system);
    }

    [Fact]
    public void ScreensGetWholeMissionsWithOneRequest()
    {
        LoadPlayer();
        List<string> heard = [];
        var fetcher = Character.missionFetcher;
        fetcher.FetchMultiById([], missions => heard.Add($"{missions.Length} missions"), false);
        fetcher.FetchById(6001, mission => heard.Add(mission!.symbol!), false);
        Assert.Equal(["0 missions", "first_light"], heard);

        heard.Clear();
        fetcher.FetchById(6002, mission => heard.Add($"first {mission!.symbol}"), false);
        fetcher.FetchById(6002, mission => heard.Add($"second {mission!.symbol}"), true);
        fetcher.FetchBySymbol("standing_wave", mission => heard.Add($"{mission!.quests!.Count} quest"), false);
        fetcher.FetchMultiById([6001, 99], missions => heard.Add($"{missions[0]!.symbol} and {missions[1]?.symbol ?? "none"}"), false);
        Assert.True(fetcher.IsMissionPending(6002));
        Loop.Step(0);
        Assert.Single(Http.InFlight, request => request.Address.Contains("mission/info"));
        Assert.True(UIMgr.Instance.IsUILocked);
        RunUntil(() => heard.Count == 4);
        Assert.Equal(["first lantern_accord", "second lantern_accord", "3 quest", "first_light and none"], heard);
        Assert.False(UIMgr.Instance.IsUILocked);
        Assert.Contains(Logged, line => line.Message == "The server does not know the missions 6001, 99");
    }

    [Fact]
    public void ACadetChallengeIsEnteredOnce()
    {
        SignInAsVeteran();
        Mission? entered = null;
        Character.FindOrFetchCadet(Character.cadetSchedule!.current, mission => entered = mission);
        Assert.Null(entered);
        RunUntil(() => entered is not null);
        Assert.True(entered!.current_quest is Conflict.ConflictQuest { cadetChallenge: true } quest && quest.IsMissionActive());
        Character.FindOrFetchCadet(entered.id, mission => entered = null);
        Assert.Null(entered);

        Character.FindOrFetchCadet(6004711, _ => Assert.Fail("It isn't open"));
        RunUntil(() => !UIMgr.Instance.IsUILocked);
    }

    [Fact]
    public void AFailedRequestForMissionsUnlocksTheInterface()
    {
        LoadPlayer();
        Server.Switches.Faults["mission/info"] = LocalServer.Fault.Error(500);
        Character.missionFetcher.FetchById(6002, _ => Assert.Fail("There is no such mission yet"), true);
        RunUntil(() => UIMgr.Instance.IsUILocked);
        RunUntil(() => !UIMgr.Instance.IsUILocked);
        Assert.Null(Mission(6002));
    }
}
