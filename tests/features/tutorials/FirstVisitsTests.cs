using System.Text.Json.Nodes;
using Game.CaptainsBridge;
using Game.Hud;
using LocalServer;
using Tests.Server;

namespace Tests.Features.Tutorials;

/// <summary>Who is shown round where a feature opens, with the server's own words, for captains who have risen just so far.</summary>
public sealed class FirstVisitsTests : TutorialCommandTest
{
    private const string Completed = "completed";

    private static readonly JsonArray _tutorials = new World()["tutorials"].AsArray();

    public static TheoryData<string> Visits => [.. _tutorials.Objects().Where(tutorial => tutorial.Is("is_visit")).Select(tutorial => tutorial.Text("symbol"))];

    /// <summary>A name that no screen has would leave the player alone, and so would a feature that nobody can open.</summary>
    [Theory]
    [MemberData(nameof(Visits))]
    public void EachStepFindsWhatItSpeaksOfAndTheEndKeepsItsPromise(string symbol)
    {
        var tutorial = _tutorials.Objects().First(tutorial => tutorial.Text("symbol") == symbol);
        LoadConfig();
        // Skirmishes come with some of the events only.
        if (symbol == "first_skirmish") SignInAsVeteran(player => player.Character["tutorials"] = new JsonArray(new JsonObject { ["symbol"] = symbol, ["state"] = "visit" }));
        else SignInAsRisen(LevelOf(tutorial), player =>
        {
            if (!symbol.StartsWith("shuttle", StringComparison.Ordinal)) return;
            // Everybody has sent some by then.
            player.Character["tutorials"] = new JsonArray();
            foreach (var task in player.Character["daily_activities"].Objects().Where(task => task.Text("category") == "shuttle_adventure")) task["progress"] = 0;
        });
        Assert.NotEqual(Completed, Character.Get.GetTutorialState(symbol));
        Open<HUD>();
        foreach (var target in tutorial["states"].Objects().SelectMany(state => state["on_enter_commands"].Objects()).Select(command => (string?)command["target"]).OfType<string>())
        {
            var (name, id) = (target.Split(':')[0], target.Split(':')[1]);
            var type = typeof(UIPanel).Assembly.GetTypes().First(type => type.Name == name);
            if (!name.StartsWith("HUD", StringComparison.Ordinal) && UIMgr.Instance.FindPanel(type) is not { isEntered: true }) Open(type);
            // What comes later on a screen isn't registered before.
            Assert.True(Manager.GetTutorialObject(target) is not null || UIMgr.Instance.FindPanel(type)!.Object.GetAllInChildren<TutorialID>(includeInactive: true).Exists(part => part.tutorial_id == id), target);
            if (id is "HomeShops" or "HomeDailies") Press(id);
        }

        var gift = Offers.All(new(), tutorial["rewards"]!).Select(reward => reward.Text("name")).ToList();
        var given = Do(NetMsg.Post("tutorial/set_state/").Param("symbol", symbol).Param("state", Completed));
        Assert.Equal(gift, Ephemeral.DeserializeResponse<Rewards>("rewards", given).loot!.Select(reward => reward.name));
        var again = Do(NetMsg.Post("tutorial/set_state/").Param("symbol", symbol).Param("state", Completed));
        Assert.Null(Ephemeral.DeserializeResponse<Rewards>("rewards", again).loot);
    }

    /// <summary>From the invitation to the gift, by somebody who does as he is told.</summary>
    [Fact]
    public void ACaptainIsLedToHisFirstVoyage()
    {
        Begin(level: 8, "first_voyage");
        RunUntil(() => Sees("Plan a voyage"));
        Answer("HomeVoyage");
        RunUntil(() => Sees("A long way out"));
        Answer("confirmButton");
        RunUntil(() => Sees("Fill the posts"));
        var panel = UIMgr.Instance.FindPanel<VoyageSelectPanel>()!;
        panel.FillPosts();
        Press(panel.Object.GetAllInChildren<VoyageSelectionCrew>()[0].Object.GetAllInChildren<Button>()[0]);
        panel.OnEscapePressed();
        RunUntil(() => Sees("Send them off"));
        Answer("VoyageNext");
        Answer("VoyageSetOut");
        RunUntil(() => TutorialStateMachineManager.IsTutorialCompleted("first_voyage"));
        UIMgr.Instance.ReturnToHUD();
        RunUntil(() => Sees("There they go. Look in on them now and then, and call them home in time. Something for those who stayed behind:"));
        Answer("Continue");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<SpecialRewardPopup>());
        RunUntil(() => !Manager.HasCommands);
    }

    /// <summary>How somebody can be called back is written there for a moment only.</summary>
    [Fact]
    public void NobodySpeaksOverTheWayToCallSomebodyBack()
    {
        Begin(level: 12, "first_goodbye");
        var panel = Open<CrewDetailsPanel>();
        var crew = Character.Get.crew[0];
        var note = LanguageManager.Get("BuybackAvailable", crew.shortName);
        panel.Object.GetInChildren<CrewDetailSFX>()!.DismissMoment(crew, new() { quantity = 5 });
        TutorialStateMachineManager.Instance.FireEvent("honor_123");
        RunUntil(() => Sees(note));
        RunUntil(() => !Sees(note) || Manager.HasCommands && SceneTree.FindAll<Text>().Any(text => text.Value.StartsWith("They have left their cup", StringComparison.Ordinal)));
        Assert.False(Sees(note));
        RunUntil(() => SceneTree.FindAll<Text>().Any(text => text.Value.StartsWith("They have left their cup", StringComparison.Ordinal) && text.Object.IsVisibleInHierarchy()));
    }

    /// <summary>Nobody is followed about, and whoever speaks can be sent away.</summary>
    [Fact]
    public void AVisitCanBeLeftAndBeginsAgain()
    {
        Begin(level: 9, "first_duel");
        RunUntil(() => Sees("Accept it"));
        Press("leaveBtn");
        RunUntil(() => !Manager.HasCommands && !Sees("Accept it"));

        for (var i = 0; i < 3; i++)
        {
            // Somebody else has had a word meanwhile.
            if (i == 2) LessonTimes.Note("other");
            Answer("HomeArena");
            RunUntil(() => Sees("Three leagues, for three kinds of ships. This one would let ours in."));
            UIMgr.Instance.FindPanel<PvpDivisionsPanel>()!.Close();
            RunUntil(() => !Manager.HasCommands);
        }
        Assert.False(TutorialStateMachineManager.IsTutorialCompleted("first_duel"));
    }

    /// <summary>A press beside what was pointed at folded the menu, and whoever had spoken never did again.</summary>
    [Theory]
    [InlineData("first_trade", 11, "HomeShops", "See who is selling", "HomeMarket", "Visit the market")]
    [InlineData("continuum_mission_1", 25, "HomeDailies", "Look into it", "HomeContinuum", "Go in")]
    public void WhoeverFoldsTheMenuIsShownTheWayAgain(string symbol, int level, string door, string first, string entry, string second)
    {
        Begin(level, symbol);
        for (var i = 0; i < 3; i++)
        {
            RunUntil(() => Sees(first), $"'{first}' for the {i + 1}. time");
            Answer(door);
            RunUntil(() => Sees(second));
            UIMgr.Instance.FindPanel<HUD>()!.OnEscapePressed();
            RunUntil(() => !Sees(second));
        }
        RunUntil(() => Sees(first));
        Answer(door);
        Answer(entry);
        RunUntil(() => !Sees(second) && !Sees(first));
    }

    /// <summary>A press beside the target, the back key, another place in the middle, and a restart there.</summary>
    [Theory]
    [InlineData("first_fleet", 6, "HomeFleet", "Join one of them")]
    [InlineData("first_gauntlet", 7, "HomeGauntlet", "Choose five")]
    [InlineData("first_voyage", 8, "HomeVoyage", "Fill the posts")]
    [InlineData("first_duel", 9, "HomeArena", "Go in")]
    [InlineData("fleet_boss_battles", 13, "HomeBoss", "Begin")]
    [InlineData("captains_bridge", 14, "HomeBridge", "Improve something")]
    public void WhateverIsPressedInsteadNobodyFallsSilent(string symbol, int level, string door, string there)
    {
        Begin(level, symbol);
        RunUntil(() => TutorialOverlay.IsSeen, "an invitation");
        Answer("HomeCollections");
        Answer("HomeCrew");
        Shown<CrewDetailsPanel>().OnEscapePressed();
        RunUntil(() => TutorialOverlay.IsSeen, "the invitation after a look at the crew");

        GoIn();
        UIMgr.Instance.ReturnToHUD();
        RunUntil(() => !Manager.HasCommands);
        Open<CrewDetailsPanel>().OnEscapePressed();
        GoIn();
        UIMgr.Instance.ReturnToHUD();
        Restart();
        GoIn();

        void GoIn()
        {
            Answer(door);
            RunUntil(() =>
            {
                foreach (var way in (string[])["confirmButton", "Take a look"])
                    if (App.Pressable.Find(way) is not null) Press(way);
                return Sees(there);
            }, there);
        }
    }

    /// <summary>A mark that no visit could remove stood at the door as long as the captain lacked what is built in there.</summary>
    [Fact]
    public void TheBridgeCallsOnlyWhileSomethingCanBeRaisedThere()
    {
        Begin(14, "captains_bridge");
        var bridge = GamePlaces.Get<BridgePlace>();
        Assert.Equal(0, bridge.Count);
        var price = CaptainsBridgeRoot.Get(CaptainsBridgeRoot.AvailableBridgeSymbols.First()).buffs[0].UpgradeCost;
        Server.Edit(player =>
        {
            foreach (var part in price) player.Character["items"]!.AsArray().Add(ItemKind.Find(new World(), part.archetypeId)!.Stack(player.NextId(), part.count));
        });
        LoadPlayer();
        Assert.Equal(1, bridge.Count);
    }

    /// <summary>He went next door, where somebody else had something to say.</summary>
    [Fact]
    public void AnInvitationThatWasCutShortComesAgain()
    {
        Begin(level: 9, "first_duel", "first_gauntlet");
        RunUntil(() => TutorialOverlay.IsSeen);
        var isArena = Sees("Accept it");
        // Somebody else's invitation must not be the reason that this one is heard.
        Answer(isArena ? "HomeGauntlet" : "HomeArena");
        RunUntil(() => Sees(isArena ? "Choose five" : "Go in"));
        UIMgr.Instance.ReturnToHUD();
        RunUntil(() => !Manager.HasCommands);
        Time.Leap(TimeSpan.FromMinutes(11));
        Open<MOTDPanel>();
        Frames(10);
        UIMgr.Instance.ReturnToHUD();
        RunUntil(() => Sees(isArena ? "Accept it" : "Look at the board"));
    }

    /// <summary>Three features showed themselves in one evening, one directly after the other.</summary>
    [Fact]
    public void TwoSpeakInAnEveningAndWhatWaitsComesLater()
    {
        string[] waiting = ["first_duel", "first_voyage", "first_gauntlet"];
        Begin(level: 9, waiting);
        List<string> heard = [];
        ComeHome();
        Assert.Single(heard);
        // Right afterwards nobody else calls, and a new start doesn't forget it.
        ComeHome();
        Restart();
        ComeHome();
        Assert.Single(heard.Distinct());
        Time.Leap(TimeSpan.FromMinutes(11));
        ComeHome();
        Assert.Equal(2, heard.Distinct().Count());
        Time.Leap(TimeSpan.FromMinutes(11));
        ComeHome();
        Assert.Equal(2, heard.Distinct().Count());
        Time.Leap(TimeSpan.FromHours(20));
        ComeHome();
        Assert.Equal(waiting.Order(), heard.Distinct().Order());

        // Whoever has been away is spoken to when there is something new, and sends the speaker away.
        void ComeHome()
        {
            Open<MOTDPanel>();
            Frames(10);
            UIMgr.Instance.ReturnToHUD();
            for (var i = 0; i < 240 && !TutorialOverlay.IsSeen; i++)
            {
                RunUntil(static () => Http.InFlight.Count == 0);
                Frames(1);
            }
            if (!TutorialOverlay.IsSeen) return;
            heard.Add(Manager.QueueInfo.Split('>')[1].Split('/')[0]);
            Press("leaveBtn");
            Frames(10);
        }
    }

    /// <summary>Whoever does a thing on an evening on which nobody may explain it gets his present all the same.</summary>
    [Fact]
    public void WhatIsDoneWithoutWordsIsPraisedAtOnce()
    {
        Begin(level: 9, "first_duel");
        LessonTimes.Note("one");
        LessonTimes.Note("other");
        Open<PvpDivisionsPanel>();
        Frames(180);
        Assert.False(Manager.HasCommands);
        TutorialStateMachineManager.Instance.FireEvent("Granted", ("request", "ship_battles"));
        UIMgr.Instance.ReturnToHUD();
        RunUntil(() => Sees("Win or lose, the crowd knows our name now. When the clock at the arena runs out, the ranks are paid."));
    }

    /// <summary>An offer opened between the last press and the praise, which then spoke over it.</summary>
    [Fact]
    public void NothingIsOfferedBeforeThePresent()
    {
        Begin(level: 7, "first_charter");
        using var queue = new HudPopupQueueService(delayInitialization: false);
        var offer = new Offer();
        queue.AddProvider(offer);
        var shop = Open<VipPanel>();
        TutorialStateMachineManager.Instance.FireEvent("FactionGoodsBought");
        shop.Close();
        RunUntil(() => Sees("They wrapped it, and then wrapped it again. I think we are regulars now."));
        Assert.False(offer.WasShown);
        Answer("Continue");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<SpecialRewardPopup>() && Sees("For trying it"));
        Assert.False(offer.WasShown);
        RunUntil(() => offer.WasShown);
        Assert.False(Manager.HasCommands);
    }

    /// <summary>He came back for his reward, and was asked to join in.</summary>
    [Fact]
    public void WhoeverPlaysInAnEventIsNotAskedToJoin()
    {
        Begin(level: 9, "first_event");
        Open<EventsPanel>();
        RunUntil(() => Sees("Prizes for all"));
        Answer("confirmButton");
        RunUntil(() => Sees("Join in"));
        Answer("continueEventBtn");
        UIMgr.Instance.ReturnToHUD();
        RunUntil(() => !Manager.HasCommands);
        Open<EventsPanel>();
        Frames(180);
        Assert.False(Manager.HasCommands);
    }

    [Fact]
    public void WhoeverKnowsItAlreadyIsNotTaught()
    {
        LoadConfig();
        SignInAsRisen(RisenCaptains.Highest);
        Assert.All(["npe", "first_voyage", "first_duel", "first_fleet", "first_trade", "first_charter", "first_event", "first_season", "first_gauntlet", "fleet_boss_battles"],
            symbol => Assert.Equal(Completed, Character.Get.GetTutorialState(symbol)));
    }

    [Fact]
    public void TheSampleCaptainIsTaughtNothing()
    {
        LoadConfig();
        SignInAsVeteran();
        Assert.All(_tutorials.Objects(), tutorial => Assert.Equal(Completed, Character.Get.GetTutorialState(tutorial.Text("symbol"))));
    }

    /// <summary>The level at which its feature opens; the others are met on the way.</summary>
    private static int LevelOf(JsonObject tutorial) => tutorial["states"]![0]!["enter_condition"]!["feature"] is { } feature
        ? ConfigFromServer.Instance.featuresUnlockConfig.GetUnlockLevelForFeature((string)feature!) : tutorial.Text("symbol").StartsWith("continuum", StringComparison.Ordinal) ? 25 : 8;

    /// <summary>A captain at home who has only this one still ahead of him.</summary>
    private void Begin(int level, params string[] visits)
    {
        LoadConfig();
        SignInAsRisen(level, player =>
        {
            player.Account["npe_complete"] = true;
            player.Character["tutorials"] = new JsonArray([.. _tutorials.Objects().Select(tutorial => tutorial.Text("symbol")).Except(visits)
            .Select(symbol => new JsonObject { ["symbol"] = symbol, ["state"] = Completed })]);
        });
        Open<HUD>();
        Restart();
    }

    /// <summary>Has the game learn from the server again what there is to teach.</summary>
    private static void Restart()
    {
        TutorialStateMachineManager.Reset();
        Manager.ClearQueuedCommands();
        LessonTimes.Reset();
        var isReady = false;
        new TutorialInitializer().Initialize(() => isReady = true);
        RunUntil(() => isReady);
        Manager.StartProcessingCommands();
    }

    private sealed class Offer : IHudPopupProvider
    {
        public int Priority => 1;
        public bool WasShown { get; private set; }
        public bool HasPopupToShow => !WasShown;

        public IPanelFuture? TryToOpenPopup()
        {
            WasShown = true;
            return UIMgr.Instance.GotoPanel<MOTDPanel>();
        }
    }
}
