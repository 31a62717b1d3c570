/*
 * Plays the star map with a ship, a server and the real panels: journeys, the question before
 * them, the marks and names on the map, and how the map opens and closes. Most tests begin with
 * OpenMap, which leaves the ship at ostra_station and the map at rest; those that care about the
 * opening itself take its steps one by one. A journey is checked on both sides, as the place that
 * the server has stored and the place that the client holds. Arrivals are counted through a static
 * event, which the constructor joins and Dispose leaves.
 */
using KelmSpace;
using LocalServer;

namespace Tests;

/// <summary>The star map as a captain in the middle of the game has it.</summary>
public sealed class StarMapTests : SpaceTest
{
    /// <summary>
    /// Counts how often the map reports a destination reached, so a test can wait for an arrival
    /// and also notice a second one.
    /// </summary>
    private int _arrivals;

    /// <summary>
    /// The event is static and outlives the test, so the handler has to be removed in Dispose, or
    /// it would go on being called for an instance that is done.
    /// </summary>
    public StarMapTests() => SectorMapPanel.OnDestinationReached.Add(CountArrival);

    private static SectorMapPanel Map => SectorMapPanel.instance!;

    public override void Dispose()
    {
        SectorMapPanel.OnDestinationReached.Remove(CountArrival);
        // One theory changes the size of the window, which the tests after it would otherwise
        // inherit.
        Window.Resize(1920, 1080);
        base.Dispose();
    }

    [Fact]
    public void APlaceInAnotherSystemIsReachedThroughWarp()
    {
        OpenMap();
        ClickPlace("tide_market");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<TravelConfirmationPopup>());
        Press("Set out");
        RunUntil(() => Ship.inWarp);
        // Setting out closes the map by itself.
        Assert.False(Map.open);
        RunUntil(() => Sees("En route"));
        // Who ends the game now finds the ship where it set out.
        Assert.Equal("ostra_station", PlaceOnServer());
        RunUntil(() => _arrivals > 0);
        // The event comes before everything has settled, so a few frames pass before both sides
        // are compared.
        Frames(5);
        Assert.Equal(("tide_market", "tide_market"), (PlaceOnServer(), Character.Get.location.place));
        // Somebody whose answer was lost may ask again.
        var isThere = false;
        // Sends the arrival a second time. The server has to answer it as a success, though the
        // ship is there already.
        MissionMessages.Arrive("tide_market", _ => isThere = true, null);
        RunUntil(() => isThere);
        // The destination was told once: nothing sets out again.
        LoadPlayer();
        Frames(5);
        // Neither the repeated arrival nor the reload may start a journey or report another
        // arrival, so the count stays at 1.
        Assert.Equal((false, 1), (Ship.inTransit, _arrivals));
    }

    [Fact]
    public void WithinASystemTheServerMovesTheCaptainAtOnceAndNobodyAsksForAnArrival()
    {
        OpenMap();
        // Any request to arrive would now fail and bring up the error panel. That the panel stays
        // away shows that none was sent.
        Server.Switches.Faults["player/arrive_at_place"] = Fault.Error(500);
        MissionMessages.NavigateToPlace("halden_ring").Send();
        RunUntil(() => Ship.inSubspaceTravel);
        // Already true while the ship is still travelling, unlike a journey by warp, where the
        // server moves the ship only at the end.
        Assert.Equal("halden_ring", PlaceOnServer());
        RunUntil(() => _arrivals > 0);
        Frames(5);
        Assert.False(UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        Assert.Equal("halden_ring", Character.Get.location.place);
    }

    [Fact]
    public void TheMapAnswersToThePointerAlsoWhenTheShipArrivesMeanwhile()
    {
        OpenMap();
        MissionMessages.NavigateToPlace("halden_ring").Send();
        RunUntil(() => Ship.inSubspaceTravel);
        // The map is opened again under way. The arrival must give the screen back to it, or the
        // click below would reach nothing.
        Map.open = true;
        RunUntil(() => _arrivals > 0);
        RunUntil(() => RenderingStack.Top == RenderingStack.Mode.Map);
        Frames(60);
        ClickPlace("tide_market");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<TravelConfirmationPopup>());
    }

    /// <summary>It must not lead elsewhere than it says, nor stay over a screen that has nothing to do with it.</summary>
    [Fact]
    public void TheQuestionOfAJourneyIsAboutThePlaceThatWasChosenLastAndGoesWhenThePlayerTurnsToSomethingElse()
    {
        OpenMap();
        Choose("pell_harbour");
        // The button of the popup has to be the only one that shines, and the camera has to rest
        // before the next place is clicked.
        RunUntil(() => WhatCalls().SequenceEqual(["Set out"]) && !Map.cameraOnRails);
        // A second choice while the first question is open. The popup must now name this place and
        // not the first one.
        Choose("tide_market");
        RunUntil(() => Sees("Set a course for Tide Market?"));
        // Going on to the next call drops the question, as does opening a dispute from its mark
        // further down.
        Press("nextPOIBtn");
        RunUntil(() => !Map.cameraOnRails);
        Assert.False(UIMgr.Instance.IsPanelOpen<TravelConfirmationPopup>());
        Choose("pell_harbour");
        Press(SceneTree.FindAll<MainStoryMissionInfoPrefab>()[0].Object.GetInChildren<Button>()!);
        RunUntil(() => UIMgr.Instance.IsPanelOpen<DisputePanel>());
        Assert.False(UIMgr.Instance.IsPanelOpen<TravelConfirmationPopup>());

        // What is drawn as the one thing to do.
        static IEnumerable<string> WhatCalls() => SceneTree.FindAll<Button>().Where(button => button is { Shine: > 0, Interactable: true } && button.Object.IsVisibleInHierarchy()).Select(button => button.Text);

        // Waits for the popup and then for the camera, because the next click is aimed by where
        // the camera stands.
        void Choose(string place)
        {
            ClickPlace(place);
            RunUntil(() => UIMgr.Instance.IsPanelOpen<TravelConfirmationPopup>());
            RunUntil(() => !Map.cameraOnRails);
        }
    }

    /// <summary>The server still has the ship at the old place.</summary>
    [Theory]
    [InlineData("player/arrive_at_place", 400)]
    [InlineData("player/arrive_at_place", 0)]
    [InlineData("player/navigate_to_place", 500)]
    [InlineData("player/navigate_to_place", 0)]
    public void AfterAJourneyThatFailsTheShipIsWhereItWasAndCanSetOutAgain(string request, int status)
    {
        // The rows fail either the start or the end of the journey, with an error or with an
        // answer that never comes. All four must leave the same state behind.
        OpenMap();
        // In the rows, 0 is no status but stands for a dropped connection.
        Server.Switches.Faults[request] = status == 0 ? Fault.Dropped : Fault.Error(status);
        // Counts how often the action that was set to follow the journey has run. It must remain 0
        // throughout, even after the later journey to the same place.
        var (hasFollowed, follows) = (0, "tide_market");
        ClickPlace(follows);
        RunUntil(() => UIMgr.Instance.IsPanelOpen<TravelConfirmationPopup>());
        // A refusal may be there as soon as the button is let go.
        HUD.SetActionPendingTravel(() => hasFollowed++);
        Press("Set out");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        // Both the ship and the HUD keep their own idea of being under way, and both have to end
        // it.
        RunUntil(() => !Ship.inTransit && UIMgr.Instance.FindPanel<HUD>() is { inTransit: false });
        var here = Character.Get.location;
        // Server, captain and the place on display have to agree. If no place is on display, the
        // captain's own is taken and the third value says nothing new.
        Assert.Equal(("ostra_station", "ostra_station", "ostra_station"), (PlaceOnServer(), here.place, GameInit.instance.shownPlace?.place ?? here.place));
        Assert.Equal((0, here.system), (hasFollowed, Map.currentLocation.system));
        UIMgr.Instance.ClosePanel<ErrorPanel>();
        Frames(60);
        // A journey covers the screen for the change of place. A failed one has to uncover it
        // again.
        Assert.False(SceneFader.instance.Object.Find("cover")!.IsActive);

        Server.Switches.Faults.Clear();
        // Taken after the failure, so that the wait below is for the new journey and not for
        // anything counted before.
        var arrivals = _arrivals;
        MissionMessages.NavigateToPlace(follows).Send();
        RunUntil(() => _arrivals > arrivals);
        Frames(5);
        // The last value shows that the failed journey took its pending action along: the new
        // arrival doesn't run it.
        Assert.Equal((follows, follows, 0), (PlaceOnServer(), Character.Get.location.place, hasFollowed));
    }

    /// <summary>News of the captain name the place where the server still has the ship.</summary>
    [Fact]
    public void NewsOnTheWayDoNotLeadTheShipAstray()
    {
        OpenMap();
        MissionMessages.NavigateToPlace("tide_market").Send();
        RunUntil(() => Ship.inWarp);
        // The reload in mid-warp brings ostra_station as the place, since the server moves the
        // ship only on arrival. The journey has to go on to its goal regardless.
        LoadPlayer();
        RunUntil(() => _arrivals > 0);
        Frames(5);
        Assert.Equal(("tide_market", "tide_market", "tide_market"), (PlaceOnServer(), Character.Get.location.place, GameInit.instance.shownPlace!.place));
    }

    /// <summary>Whoever opens the map with a point sees that point, and may go on from there.</summary>
    [Fact]
    public void TheMapOpensWhereTheCallerWantsAndClosesAtOnce()
    {
        ArriveAtHome();
        Open<HUD>();
        // Readies the panel without opening it, because here the builder has to open the map.
        Run(UIMgr.Instance.EnsurePanelAsync<SectorMapUIPanel>());
        var isThere = false;
        SectorMapPanel.Open().ToPoint(new(65, -9)).OnComplete(() => isThere = true).Show();
        // Checked without a frame in between: the map is open at once, and the camera is already
        // on its way to the point.
        Assert.True(Map.open && Map.cameraOnRails);
        RunUntil(() => isThere);
        Assert.Equal(RenderingStack.Mode.Map, RenderingStack.Top);
        Assert.False(SpaceWorld.instance.rendering);
        // Screen coordinates have their origin in the middle, so a distance of at most 1 from zero
        // means that the point is centred.
        Assert.InRange(Vector2.Distance(Map.cam.ToScreen(new(65, -9, 0)).XY, Vector2.Zero), 0, 1);
        UIMgr.Instance.FindPanel<SectorMapUIPanel>()!.OnEscapePressed();
        // No frame runs after the escape, so map, rendering and HUD must all have changed within
        // that call.
        Assert.Equal((false, RenderingStack.Mode.World, true), (Map.open, RenderingStack.Top, UIMgr.Instance.IsPanelOpen<HUD>()));
        Assert.True(SpaceWorld.instance.rendering);
    }

    /// <summary>The map is full of marks, and the player must not have to look for a gap.</summary>
    [Fact]
    public void AMarkTakesClicksAndTheMapTheRest()
    {
        OpenMap();
        var mark = SceneTree.FindAll<MainStoryMissionInfoPrefab>()[0].Object.GetInChildren<Button>()!;
        var (place, zoom) = (Map.cam.Transform.Position, Map.cameraInputController.CurrentZoom);
        // Scrolls with the pointer on a mark. The wheel has to reach the map beneath it.
        Player.Scroll(mark, 2);
        Frames(3);
        Assert.True(Map.cameraInputController.CurrentZoom < zoom);

        (place, zoom) = (Map.cam.Transform.Position, Map.cameraInputController.CurrentZoom);
        // The mark goes along with the map, so the pointer is still on it in the end.
        var pointer = mark.Rect.WorldRect.Center;
        Player.MoveTo(pointer);
        Player.Press();
        for (var i = 1; i <= 10; i++)
        {
            // Ten moves of 12 and -6 make 120 and -60 in all, enough to be a drag and not a click.
            Player.MoveTo(pointer += new Vector2(12, -6));
            Frames();
        }
        Assert.True(mark.Rect.WorldRect.Contains(pointer));
        Player.Release();
        Frames(30);
        // The button was pressed and released on the same mark, yet the drag in between must keep
        // it from counting as a click.
        Assert.False(UIMgr.Instance.IsPanelOpen<DisputePanel>());
        Assert.True(Vector3.Distance(place, Map.cam.Transform.Position) > 5);
        // An ordinary press on the same mark still opens the dispute, so the drag has not left it
        // deaf.
        Press(mark);
        RunUntil(() => UIMgr.Instance.IsPanelOpen<DisputePanel>());
    }

    /// <summary>Also when nobody has looked at the map before.</summary>
    [Fact]
    public void TheFirstOpeningBeginsWhereTheCallerWants()
    {
        ArriveAtHome();
        Open<HUD>();
        Run(UIMgr.Instance.EnsurePanelAsync<SectorMapUIPanel>());
        // The delay holds the camera at the start. The checks come a few frames after the opening,
        // when 37, 24 must still be centred and not the goal at 10, 4.
        SectorMapPanel.Open().FromPoint(new(37, 24)).InitialZoom(0.25f).ToPoint(new(10, 4)).Delay(5).Show();
        RunUntil(() => RenderingStack.Top == RenderingStack.Mode.Map);
        Frames(5);
        Assert.InRange(Vector2.Distance(Map.cam.ToScreen(new(37, 24, 0)).XY, Vector2.Zero), 0, 1);
        Assert.Equal(0.25f, Map.cameraInputController.PercentZoomedOut, 0.001f);
    }

    [Fact]
    public void TheButtonsOfTheMapHaveRoomBesideThePlaceAndTheQuestionOfAJourney()
    {
        OpenMap();
        TravelConfirmationPopup.Build().Destination(Character.Get.navMap!.FindPlace("last_buoy")).Show();
        var card = Shown<TravelConfirmationPopup>().Object.Find("card")!.Rect;
        Rest();
        // The two areas that are taken: the card of the question and the panel about the current
        // place. Neither button may overlap either of them.
        Rect[] taken = [card.WorldRect, LocationInfoPanel.Shown!.Rect.WorldRect];
        Assert.All(new[] { "nextPOIBtn", "shopBtn" }, name => Assert.DoesNotContain(taken, SceneTree.FindAll<Button>().First(button => button.Name == name).Rect.WorldRect.Overlaps));
    }

    /// <summary>Whoever asks, such as a quest elsewhere, the player sees what he is asked about.</summary>
    [Fact]
    public void TheQuestionOfAJourneyShowsTheWay()
    {
        OpenMap();
        TravelConfirmationPopup.Build().Destination(Character.Get.navMap!.FindPlace("last_buoy")).Show();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<TravelConfirmationPopup>());
        Frames(3);
        RunUntil(() => !Map.cameraOnRails);
        var goal = SceneTree.FindAll<MapPlaces>().First(place => place.place.symbol == "last_buoy");
        // The origin is the middle of the view, so a point is visible when neither coordinate is
        // further out than half the size.
        var (at, half) = (Map.cam.ToScreen(goal.Transform.Position).XY, Map.cam.ViewSize / 2);
        Assert.True(MathF.Abs(at.X) < half.X && MathF.Abs(at.Y) < half.Y);
        // The line of the route is found by the name of its object. It has to be active while the
        // question is open and gone soon after Cancel.
        Assert.Contains(SceneTree.FindAll<MeshRenderer>(), way => way is { Name: "chart_course", Object.IsActive: true });
        Press("Cancel");
        Frames(3);
        Assert.DoesNotContain(SceneTree.FindAll<MeshRenderer>(), way => way is { Name: "chart_course", Object.IsActive: true });
    }

    [Fact]
    public void AClosedSystemSaysWhatOpensIt()
    {
        ArriveAtHome();
        // The system is closed on the client before the map is opened, so that the map is built
        // with it closed. OpenMap would be too late for this.
        Character.Get.navMap!.FindSystem("the_hush")!.active = false;
        Open<HUD>();
        Open<SectorMapUIPanel>();
        RunUntil(() => RenderingStack.Top == RenderingStack.Mode.Map);
        Frames(90);
        // Clicks at fixed map coordinates, turned into screen ones by the present camera, which is
        // why the map is left to settle first.
        Player.Click(Map.cam.ToScreen(new(60, 117, 0)).XY);
        RunUntil(() => Sees("This system opens at captain level 9."));
    }

    /// <summary>A name steps aside for another one, or stands above its system, before it gives way.</summary>
    [Theory]
    [InlineData(1920, 1080, 0.75f)]
    [InlineData(1024, 768, 0.75f)]
    [InlineData(2560, 1080, 0.75f)]
    [InlineData(1280, 720, 0.45f)]
    [InlineData(1280, 720, 0.85f)]
    public void NoNameCoversAnotherOneOrABorderAndMostPlacesKeepTheirs(int width, int height, float zoom)
    {
        // The window gets its size before the map opens and the zoom is set after it. The frames
        // that follow let the names find their places.
        Window.Resize(width, height);
        OpenMap();
        Map.cameraInputController.PercentZoomedOut = zoom;
        Frames(60);
        // A name that gave way stays in the scene with an alpha of 0, so it is left out here. One
        // without a CanvasGroup counts as visible.
        var seen = SceneTree.FindAll<MapName>().Where(name => name.Object.Get<CanvasGroup>() is not { Alpha: 0 }).ToList();
        // The anchored position is the middle of the name, so half the scaled size is taken off to
        // get the corner. A name of 100 by 20 at scale 0.5 has a box of 50 by 10 that begins 25
        // and 5 before its middle.
        var boxes = seen.ConvertAll(name => new Rect(name.Rect.AnchoredPosition - name.Size * name.Rect.LocalScale.X / 2, name.Size * name.Rect.LocalScale.X));
        // Each pair is compared once, as j stays below i.
        for (var i = 0; i < boxes.Count; i++)
            for (var j = 0; j < i; j++) Assert.False(boxes[i].Overlaps(boxes[j]), $"{Caption(i)} covers {Caption(j)}");

        // Only active systems that belong to a faction form regions, so the borders are computed
        // from these alone.
        var systems = Character.Get.navMap!.GetKnownSystems().FindAll(system => system is { active: true, faction.Length: > 0 });
        var regions = new ChartRegions(systems);
        foreach (var (i, name) in seen.Index())
        {
            // Names without a region belong to no area that they could leave.
            if (name.Region is null) continue;
            // Each corner is taken back from the screen to the surface of the map, and the power
            // found there must be the one named. Corners suffice to notice a name that sticks out
            // over a border.
            foreach (var corner in new Vector2[] { new(0, 0), new(1, 0), new(0, 1), new(1, 1) })
                Assert.True(regions.FindPower(Map.cameraInputController.ScreenToSurface(boxes[i].Min + boxes[i].Size * corner).XY) == name.Region, $"{Caption(i)} leaves its region");
            Assert.DoesNotContain(systems, system => boxes[i].Contains(Map.cam.ToScreen(new(system.x, system.y, 0)).XY));
        }
        // Hiding every name would pass the checks above, so enough must remain: 2 to 5 regions,
        // and more than 3 names of rank 2 unless the map is zoomed out beyond 0.8, as in the last
        // row.
        Assert.InRange(seen.Count(name => name.Region is not null), 2, 5);
        Assert.True(zoom > 0.8f || seen.Count(name => name.Rank == 2) > 3);

        string Caption(int i) => seen[i].Object.GetInChildren<Text>()!.Value;
    }

    /// <summary>News that come while the map is open are seen on it.</summary>
    [Fact]
    public void SystemsOpenWithTheCaptainsLevel()
    {
        OpenMap();
        // Looks for the symbol and the display name together, so a place that is on the map
        // without its proper name counts as closed.
        static bool IsOpen() => SceneTree.FindAll<MapPlaces>().Exists(place => place.place is { symbol: "last_buoy", displayName: "Last Buoy" });
        Assert.True(IsOpen());
        // The change is made on the server, and the open map learns of it only through the reload
        // that follows.
        Server.Edit(player => (player.Character["xp"], player.Character["level"]) = (0, 1));
        LoadPlayer();
        RunUntil(() => !IsOpen());
        AdminMessages.GiveCharacterXp(10_000_000).Send();
        // No reload is needed this time: the answer to the message has to bring the new level to
        // the map.
        RunUntil(IsOpen);
    }

    /// <summary>The button says how many there are, until it has led to one of them.</summary>
    [Fact]
    public void TheCallsBeginAnewEachTimeTheMapOpens()
    {
        OpenMap();
        var caption = UIMgr.Instance.FindPanel<SectorMapUIPanel>()!.Object.Find("nextPOIBtn")!.GetInChildren<Text>()!;
        var first = caption.Value;
        // At first the button shines and no mark pulses. After the press it is the other way
        // round.
        Assert.Equal((true, 0), WhatCalls());
        Press("nextPOIBtn");
        RunUntil(() => caption.Value != first);
        // Now the mark that is shown is to be pressed.
        Assert.Equal((false, 1), WhatCalls());
        // Closing and opening again has to forget the call that was shown, so caption and shine
        // must be as at the start.
        Map.open = false;
        Frames(30);
        Map.open = true;
        Frames(90);
        Assert.Equal(first, caption.Value);
        Assert.Equal((true, 0), WhatCalls());

        // Gives whether the button shines and how many pulses lie under a mark's ring. Pulses
        // elsewhere on the screen are left out by their path.
        static (bool Button, int Marks) WhatCalls() =>
            (SceneTree.FindAll<Button>().First(button => button.Name == "nextPOIBtn").Shine > 0, SceneTree.FindAll<UIPulse>().Count(pulse => pulse.Object.Path.Contains("MarkRing")));
    }

    [Fact]
    public void TheEndOfADisputeIsSeenOnTheMap()
    {
        ArriveAtHome();
        Open<HUD>();
        Run(UIMgr.Instance.EnsurePanelAsync<SectorMapUIPanel>());
        var dispute = Character.Get.disputes[0];
        Map.BeginResolutionFX(dispute);
        // The effect begins with a ring at a star. The condition waits for the one of the
        // dispute's last system.
        RunUntil(() => SceneTree.FindAll<SectorMapStar>().Exists(star => star.system.symbol == dispute.systems![^1] && star.Object.Find("chart_ring") is not null));
        // Lets the whole effect run out. By then the camera rests on the dispute's marker and no
        // star has its ring any more.
        Frames(240);
        Assert.InRange(Vector2.Distance(Map.cam.ToScreen(dispute.marker).XY, Vector2.Zero), 0, 1);
        // What it needed is gone.
        Assert.DoesNotContain(SceneTree.FindAll<SectorMapStar>(), star => star.Object.Find("chart_ring") is not null);
    }

    [Fact]
    public void AShuttleOnTheMapLeadsToItsCrewAndIsUnloadedWhenItIsBack()
    {
        OpenMap();
        var marks = SceneTree.FindAll<ShuttleStatusMarker>();
        // A shuttle that has returned is known by an active text "Back". The rest are still away.
        var back = marks.Where(mark => mark.Object.GetAllInChildren<Text>().Any(text => text.Value == "Back" && text.Object.IsActive)).ToList();
        // Both kinds have to be there, or one of the two presses below would have no mark to
        // press.
        Assert.True(back.Count > 0 && back.Count < marks.Count);
        Press(marks.Except(back).First().Object.GetInChildren<Button>()!);
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ShuttlePanel>());
        UIMgr.Instance.ClosePanel<ShuttlePanel>();
        Frames(30);
        Press(back[0].Object.GetInChildren<Button>()!);
        RunUntil(() => UIMgr.Instance.IsPanelOpen<RewardsPanel>());
        UIMgr.Instance.ClosePanel<RewardsPanel>();
        // Once its rewards are shown, the mark of the returned shuttle goes, while the map stays
        // open beneath.
        RunUntil(() => SceneTree.FindAll<ShuttleStatusMarker>().Count < marks.Count);
        Assert.True(Map.open);
    }

    /// <summary>Portraits stand high above their points, where others may be.</summary>
    [Fact]
    public void NoPortraitCoversAShuttle()
    {
        OpenMap();
        var point = Map.cameraInputController.ScreenToSurface(Portraits()[0].Center);
        // Moves the shuttles to the map point under the first portrait, where they would be
        // covered if nothing gave way. The casts cut off the fractions, so they lie near that
        // point and not exactly on it.
        foreach (var adventure in Character.Get.shuttle_adventures) (adventure.x, adventure.y) = ((int)point.X, (int)point.Y);
        // The coordinates were changed directly in the data, so the marks have to be laid out anew
        // by hand.
        UIMgr.Instance.FindPanel<SectorMapUIPanel>()!.ShowMarks(Map.cam);
        Frames(90);
        var shuttles = SceneTree.FindAll<ShuttleStatusMarker>();
        // Assert.All passes on an empty list, so there has to be at least one shuttle for the next
        // check to mean anything.
        Assert.NotEmpty(shuttles);
        Assert.All(shuttles, shuttle => Assert.DoesNotContain(Portraits(), shuttle.Object.GetInChildren<Button>()!.Rect.WorldRect.Overlaps));

        // Takes the last button of each mark as its portrait. Another button added behind it would
        // change what is measured.
        static List<Rect> Portraits() => SceneTree.FindAll<MainStoryMissionInfoPrefab>().ConvertAll(mark => mark.Object.GetAllInChildren<Button>()[^1].Rect.WorldRect);
    }

    private void CountArrival() => _arrivals++;

    /// <summary>
    /// Reads the stored place by way of Edit, without changing anything. The value is carried out
    /// through the captured variable, so Edit has to run the callback before it returns.
    /// </summary>
    private string PlaceOnServer()
    {
        var place = "";
        Server.Edit(player => place = player.Character["location"]!["place"]!.GetValue<string>());
        return place;
    }

    /// <summary>
    /// Returns only when the map is on top and ninety frames have passed, so that clicks aimed by
    /// the camera hit what they are meant for.
    /// </summary>
    private void OpenMap()
    {
        ArriveAtHome();
        Open<HUD>();
        Open<SectorMapUIPanel>();
        RunUntil(() => RenderingStack.Top == RenderingStack.Mode.Map);
        Frames(90);
    }

    /// <summary>
    /// Aims by where the place is on the screen at this moment, so a camera still under way can
    /// make the click miss. First throws if the map doesn't show the place at all.
    /// </summary>
    private static void ClickPlace(string symbol)
    {
        var place = SceneTree.FindAll<MapPlaces>().First(place => place.place.symbol == symbol);
        Player.Click(Map.cam.ToScreen(place.Transform.Position).XY);
    }
}
