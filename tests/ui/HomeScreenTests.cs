/*
 * Opens the real home screen and checks its layout, badges, menus, locks and journeys. Most tests
 * go through OpenHome, which returns once HUDHideable is open too and a few frames have passed;
 * tests that need a certain account, language or window size set it up before that call.
 * Afterwards they change the client's model or press buttons by their name or text, and wait with
 * RunUntil for what should follow. Window, server faults and the character are shared state, so
 * the order of the steps within a test matters.
 */
using LocalServer;

namespace Tests;

public sealed class HomeScreenTests : GameTest
{
    /// <summary>Everything that is planned has its place.</summary>
    [Theory]
    [InlineData("en", 1280, 720)]
    [InlineData("de", 1024, 768)]
    [InlineData("de", 2560, 1080)]
    public void ThereIsRoomForAllButtons(string language, int width, int height)
    {
        LoadConfig();
        SignInAsVeteran();
        LanguageManager.SetLanguage(language);
        // Size and language are set before the screen opens, so it is laid out for them from the
        // start.
        Window.Resize(width, height);
        OpenHome();
        // The boss battle button is no HomeButtonView and has to be added to the list by hand.
        var buttons = SceneTree.FindAll<HomeButtonView>().Cast<Component>().Concat(SceneTree.FindAll<Game.FleetBossBattles.UI.AccessBossBattlesButton>()).Select(button => button.Rect.WorldRect).ToList();
        // With an empty list the loops below would pass without checking anything.
        Assert.InRange(buttons.Count, 12, 30);
        var size = Window.Size / Canvas.Scale;
        // World coordinates have their origin in the middle of the window: at a scale of 1, 1280
        // by 720 reaches from (-640, -360) to (640, 360).
        var window = new Rect(-size / 2, size);
        for (var i = 0; i < buttons.Count; i++)
        {
            Assert.True(window.Contains(buttons[i].Min) && window.Contains(buttons[i].Max), $"{buttons[i]}");
            // Each pair is compared once. Shrinking one of the two by a unit lets neighbours touch
            // without counting as an overlap.
            for (var k = 0; k < i; k++) Assert.False(buttons[i].Grow(-1).Overlaps(buttons[k]), $"{buttons[i]} {buttons[k]}");
        }
        // The window outlives this test, so it gets a fixed size again.
        Window.Resize(1920, 1080);
    }

    /// <summary>Others lie beside the captain's ship, and want to be met.</summary>
    [Fact]
    public void WhereNothingIsSeenAPressIsMeantForTheWorld()
    {
        LoadConfig();
        SignInAsVeteran();
        OpenHome();
        var window = Window.Size / Canvas.Scale;
        // Fifty steps each way, 2% of the window apart and starting 1% from the edge, give a grid
        // of 2500 points.
        for (var x = -0.49f; x < 0.5f; x += 0.02f)
        {
            for (var y = -0.49f; y < 0.5f; y += 0.02f)
            {
                var met = Canvas.Pick(new(x * window.X, y * window.Y));
                // The fault looked for is a box with an alpha of 0 in Color or To and no Widget
                // above it: it would take the press although nothing is seen there. Hitting
                // nothing at all is fine.
                Assert.False(met is Box box && MathF.Min(box.Color.A, box.To.A) == 0 && box.Object.GetInParents<Widget>() is null, $"{met?.Object.Path} at {x:0.00} {y:0.00}");
            }
        }
    }

    /// <summary>What is said again every second doesn't come anew.</summary>
    [Fact]
    public void ABadgeThatHasComeRests()
    {
        LoadConfig();
        SignInAsVeteran();
        OpenHome();
        // Gives the badges two seconds to finish coming in. The 150 frames after it span more than
        // two full seconds, so something repeated each second would show up.
        Frames(120);
        var badges = SceneTree.FindAll<NotificationIcon>().ToList();
        Assert.NotEmpty(badges);
        for (var i = 0; i < 150; i++)
        {
            Frames(1);
            Assert.DoesNotContain(badges, badge => Tweens.IsRunning(badge.Transform));
        }
    }

    [Fact]
    public void AMenuUnfoldsFromItsDoorAndItsBadgeIsTheSumOfItsButtons()
    {
        var home = OpenHome();
        Character.Get.totalMarketplaceClaimables = 3;
        Character.Get.OnMarketplaceClaimablesChanged.Raise();
        Frames(2);
        var door = home.Object.GetAllInChildren<HomeButtonView>().First(view => view.Object.GetInChildren<Button>()!.Name == "HomeShops");
        // The weights already include the 3 claimables, which are taken off here and added again
        // below. With a sum of 5, others is 2 and the door must read 5.
        var others = HomeParts.ButtonsIn(HomeArea.Shops).Sum(button => button.Weight) - 3;
        Assert.Contains($"{3 + others}", Texts(door.Object));

        Press("Shop");
        // The nearest to the door comes first.
        RunUntil(() => Sees("Packs & Wheel"));
        RunUntil(() => Sees("Market"));
        home.OnEscapePressed();
        RunUntil(() => !Sees("Market"));
        // The open menu uses up the escape, so no question may come up behind it.
        Assert.False(UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>());
        // One menu gives way to another.
        Press("Shop");
        RunUntil(() => Sees("Market"));
        Press("Dailies");
        RunUntil(() => Sees("Cadets") && !Sees("Market"));
    }

    [Fact]
    public void WhatIsLockedStaysInSightAndSaysWhy()
    {
        LoadConfig();
        // The plain player and not the veteran, since fleets must still be locked for this
        // captain.
        LoadPlayer();
        OpenHome();
        Press("Fleet");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        Assert.Contains("Fleets open at captain level 6.", Texts(UIMgr.Instance.FindPanel<ErrorPanel>()!.Object));
    }

    [Fact]
    public void AStimPackSaysHowLongItWorksAndWhatItDoes()
    {
        OpenHome();
        var pill = SceneTree.FindFirst<StimPackTimer>()!.Object.GetInChildren<Button>()!;
        // The clock runs on while the screen opens, so just under ten hours is right as well.
        Assert.Matches("^(10h|9h 59m)", pill.Text);
        Press(pill);
        RunUntil(() => Sees("Quests and battles cost 25% less energy. They and shuttles bring 50% more credits, and your crew learns 100% more wherever they go."));
    }

    /// <summary>The wheel is asked for when there is another one, and its light goes with the first prize.</summary>
    [Fact]
    public void AFreshPrizeWheelGlowsBehindTheShop()
    {
        LoadConfig();
        SignInAsVeteran(player => player.Character["zarvo"]!["seconds_to_reset"] = LocalServer.Moment.CountDown(Time.GetUtcNow()));
        var shop = OpenHome().Object.GetAllInChildren<HomeButtonView>().Find(view => view.Shown is ShopsMenu)!;
        bool Glows() => shop.Object.GetInChildren<GlowSpot>() is not null;
        RunUntil(Glows);
        // Changes the client's model without raising an event, so the glow has to go out by
        // itself.
        Character.Get.zarvo!.drops[0].claimed = true;
        RunUntil(() => !Glows());
    }

    /// <summary>What objectives have brought counts as much as what events have.</summary>
    [Fact]
    public void TheNoticeBoardCallsForObjectives()
    {
        OpenHome();
        Run(Game.Archetype.ArchetypeCache.Get.WaitForCompleteAsync());
        // Takes away what events could offer, so that "Claim reward" can come from objectives
        // alone.
        foreach (var known in Character.Get.Events) (known.victory_points, known.unclaimed_threshold_rewards) = (0, []);
        var row = SceneTree.FindFirst<Game.GameEventHubButton>()!;
        // Show both refreshes the row and tells whether it is there, so it is called again after
        // the model has changed.
        Assert.True(row.Show());
        Assert.Contains("Claim reward", Texts(row.Object));
        foreach (var status in Game.ObjectiveEvent.ObjectiveEventRoot.Get.Statuses)
        {
            // Objectives end up complete with their rewards claimed: being finished must not be
            // enough to call.
            Merge(status, "{'completion_rewards_claimed': true, 'participation_rewards_claimed': true}");
            foreach (var objective in status.Objectives) Merge(objective, "{'status': 'Complete'}");
        }
        row.Show();
        Assert.DoesNotContain("Claim reward", Texts(row.Object));
    }

    /// <summary>Objectives may open before events do.</summary>
    [Theory]
    [InlineData(8, 5, 5, true)]
    [InlineData(5, 8, 5, true)]
    [InlineData(8, 6, 5, false)]
    public void TheNoticeBoardComesWithTheFirstThatStandsOnIt(int events, int objectives, int level, bool comes)
    {
        OpenHome();
        Character.Get.level = level;
        // The lower of the two levels decides: with 8 and 5 a captain of level 5 sees the board,
        // with 8 and 6 not yet.
        var unlocks = ConfigFromServer.Instance.featuresUnlockConfig.gameFeatures;
        (unlocks["gf_events"].characterUnlockLevel, unlocks["gf_objective_events"].characterUnlockLevel) = (events, objectives);
        Assert.Equal(comes, SceneTree.FindFirst<Game.GameEventHubButton>(includeInactive: true)!.Show());
    }

    /// <summary>Without tickets there is nothing to go for today, but when there is.</summary>
    [Fact]
    public void TheCadetsCallWhileThereIsATicket()
    {
        OpenHome();
        var marker = SceneTree.FindFirst<ChallengeMarkerPrefab>()!;
        Assert.Contains("Today", Texts(marker.Object));
        Character.Get.cadetTickets!.current = 0;
        // Without a ticket the marker loses its call but stays, and still leads to the panel.
        Assert.True(marker.Show());
        Assert.DoesNotContain("Today", Texts(marker.Object));
        Press(marker.Object.GetInChildren<Button>()!);
        RunUntil(() => UIMgr.Instance.IsPanelOpen<CadetChallengePanel>());
    }

    /// <summary>Nothing is shown that leads nowhere.</summary>
    [Fact]
    public void AButtonWaitsForItsPanel()
    {
        OpenHome();
        // Hidden views are included, so this also finds a button that is offered but not shown.
        foreach (var view in SceneTree.FindAll<HomeButtonView>(includeInactive: true)) Assert.Equal(view.Shown.IsOffered, view.Object.ActiveSelf);
        Press("HomeCollections");
        Assert.Contains(SceneTree.FindAll<FoldoutMenu>(), menu => menu.IsOpen);
        Press("btnMenu");
        // Opening the main menu must fold up the menu that was open.
        Assert.DoesNotContain(SceneTree.FindAll<FoldoutMenu>(), menu => menu.IsOpen);
        RunUntil(() => Sees("Theatre"));
        Press("Theatre");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<Game.Hud.TheaterPanel>());
        Assert.False(UIMgr.Instance.IsPanelOpen<MenuPanel>());
    }

    [Fact]
    public void AfterAPanelTheHomeScreenCanBeUsedAtOnce()
    {
        var home = OpenHome();
        var news = Open<MOTDPanel>();
        news.Close();
        var begin = Clock.UnscaledTime;
        RunUntil(() => home.Object.GetInChildren<Button>() is { IsInteractable: true } button && button.Object.IsVisibleInHierarchy());
        // Measured in unscaled time: 0.2 seconds are about 12 frames, which leaves no room for a
        // long fade.
        Assert.InRange(Clock.UnscaledTime - begin, 0, 0.2);
    }

    [Fact]
    public void WhatFollowsAJourneyComesOnceAndNeverAfterAnotherOne()
    {
        var home = OpenHome();
        // It knows of journeys.
        Run(UIMgr.Instance.EnsurePanelAsync<SectorMapUIPanel>());
        var arrivals = 0;
        var quest = new Quest { id = 7, placeSymbol = "tide_market", status = Quest.Status.Started };
        // The first journey is refused by the server, and its pending quest must be forgotten with
        // the error.
        Server.Switches.Faults["player/navigate_to_place"] = Fault.Error(503);
        Travel();
        Assert.True(home.HasPendingQuest);
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        Assert.False(home.HasPendingQuest);
        Answer("OK");

        Server.Switches.Faults.Clear();
        Travel();
        RunUntil(() => quest.IsHere);
        // The quest already counts as here while the ship is still flying, so IsHere alone doesn't
        // mean arrival.
        Assert.True(home.inTransit);
        // The action must not run during the flight; if it did, the test would fail right there.
        quest.AtItsPlace(() => Assert.Fail("The ship is still on its way"));
        var begins = quest.TravelAndResumeAsync();
        Answer("OK");
        // A second journey begun during the flight is turned down with false, even after its
        // question was answered with OK.
        Assert.False(Run(begins));
        RunUntil(() => arrivals > 0);
        Assert.Equal((1, false, false), (arrivals, home.inTransit, home.HasPendingQuest));
        // Loading the player again must not set off the arrival a second time.
        LoadPlayer();
        Assert.Equal(1, arrivals);

        // Runs up to its first wait and then returns, so the test can look at the journey while it
        // is under way. The counter rises after the awaited call has come back, so a 1 at the end
        // means the refused journey added nothing.
        async void Travel()
        {
            await quest.TravelAndResumeNoConfirmAsync();
            arrivals++;
        }
    }

    /// <summary>The first that is done is shown, else the one that will be next.</summary>
    [Fact]
    public void SpecialistsCountDownToTheNextReturn()
    {
        LoadConfig();
        SignInAsVeteran();
        LoadPlayer();
        OpenHome();
        var button = SceneTree.FindFirst<SpecialistHUDButton>()!;
        var running = Character.Get.Events.First(e => e.GalaxyContent is not null);
        var missions = running.GalaxyContent!.missions;
        missions.Clear();
        Assert.False(button.RenderState(running));
        // The longer mission stands first, so taking the first in the list would show 30 minutes
        // instead of 10m 5s.
        missions.AddRange([Mission(30 * 60), Mission(10 * 60 + 5)]);
        Assert.True(button.RenderState(running));
        Assert.Contains("10m 5s", Texts(button.Object));
        missions.Add(Mission(-5));
        button.RenderState(running);
        Assert.Contains("Completed", Texts(button.Object));
        // The button must go when the phase moves on, although its three missions are still in the
        // list.
        running.opened_phase++;
        Assert.False(button.RenderState(running));

        // The extra half second keeps the shown seconds from slipping: 605.5 seconds left still
        // read as 10m 5s. A value of -5 gives a mission that is already over.
        static GalaxyMission Mission(int seconds) => new()
        {
            state = GalaxyMission.GalaxyMissionState.started,
            startTime = Clock.UtcNow.AddHours(-1),
            completionTime = Clock.UtcNow.AddSeconds(seconds + 0.5),
        };
    }

    private static string[] Texts(SceneObject of) => [.. of.GetAllInChildren<Text>().Select(text => text.Value)];

    private HUD OpenHome()
    {
        var home = Open<HUD>();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<HUDHideable>());
        Frames(5);
        return home;
    }
}
