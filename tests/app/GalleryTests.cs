/*
 * Drives the gallery with a simulated player and checks what the scene tree then holds. xUnit
 * makes a new instance for each test case, so the constructor signs in and opens the gallery anew,
 * and a test starts on the first page. Open changes the page by its tab, Frames and RunUntil let
 * the scene catch up, and the small lookups at the end find parts by name, text or key. Where a
 * test ends with AssertNoTrouble, it judges the log gathered since the constructor emptied it.
 */
using App;
using Space;

namespace Tests;

/// <summary>Opens the gallery's pages and uses them as a newcomer would.</summary>
public class GalleryTests : GameTest
{
    private readonly Player _player;

    public GalleryTests()
    {
        _player = new();
        LoadConfig();
        SignInAsVeteran();
        // Emptied after the sign-in, so that AssertNoTrouble judges only what the gallery itself
        // logs.
        Logged.Clear();
        SceneViewer.Open("Gallery");
        Frames(30);
    }

    [Fact]
    public void EveryPageOpensFromItsTab()
    {
        LoadContent();
        foreach (var tab in Find<ToggleGroup>("Pages").Toggles)
        {
            _player.Click(tab);
            Rest();
            // The list must hold just the clicked tab's page, so the page before it has to be gone
            // by now.
            Assert.Equal([tab.Object.Tag], SceneTree.FindAll<GalleryPage>().Select(p => p.Name));
        }
        AssertNoTrouble();
    }

    [Fact]
    public void TheCameraFliesFromRoomToRoomOfAShip()
    {
        LoadContent();
        Open("GalleryShips");
        RunUntil(() => SceneTree.FindFirst<ShipPlanView>()!.Ship.model is not null);
        var view = SceneTree.FindFirst<ShipPlanView>()!;
        // The camera comes nearer at first.
        Frames(240);
        // The position of the whole ship is taken only after the approach has ended, since the way
        // back is measured against it below.
        var (whole, bridge) = (view.Camera.Transform.Position, view.Ship.model!.RoomForLookup("bridge")!);
        Assert.Equal(view.Ship.model.RoomPlaces.Select(place => place.Room), KelmSpace.SpaceShipRoom.sAllRooms.Select(room => room.modelLookup));
        Press("Bridge");
        Frames(90);
        // After 90 frames the camera must stand within 0.05 of the room's own camera place. The
        // way back to the whole ship is allowed 0.3.
        Assert.InRange(Vector3.Distance(view.Camera.Transform.Position, bridge.camShot!.Transform.Position), 0, 0.05f);
        Press("The whole ship");
        Frames(90);
        Assert.InRange(Vector3.Distance(view.Camera.Transform.Position, whole), 0, 0.3f);
        // Behind its plates nothing is to be seen.
        Press("Plan");
        Frames(2);
        Assert.Empty(KelmSpace.SpaceShipRoom.sAllRooms);
        AssertNoTrouble();
    }

    /// <summary>Each sample is found by its class and shows what the captain has.</summary>
    [Fact]
    public void EveryDisplayIsShownAndFound()
    {
        Open("GalleryDisplays");
        // Counted by reflection, so a new subclass of Sample raises the expected number by itself.
        // An abstract one would count as well. With 60 subclasses the text has to read "60 / 60".
        var samples = typeof(Sample).Assembly.GetTypes().Count(type => type.IsSubclassOf(typeof(Sample)));
        RunUntil(() => Find<Text>("count").Value == $"{samples} / {samples}");
        Assert.All(SceneTree.FindAll<SampleTile>(), tile => Assert.NotEmpty(tile.Sample.Classes));
        _player.Click(SceneTree.FindFirst<TextEntry>()!);
        // Part of the name in small letters is enough: "skillsh" must leave SkillSheet as the one
        // tile.
        _player.Type("skillsh");
        Frames(2);
        var tile = Assert.Single(SceneTree.FindAll<SampleTile>());
        Assert.Equal("SkillSheet", tile.Sample.Name);
        var skills = tile.Object.GetAllInChildren<SkillDisplay>().Select(s => s.skill).ToList();
        // Both lists are compared in order, so each label must stand at the same place as its
        // skill.
        Assert.Equal(skills.Select(s => SkillUtil.ToLocalizedName(s, true)), tile.Object.GetAllInChildren<Text>().Where(t => t.Name == "typeTxt").Select(t => t.Value));
        AssertNoTrouble();
    }

    /// <summary>The sky of a screen covers the window, and all else stays within it.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    [InlineData(2560, 1080)]
    public void AScreenCoversEveryWindow(int width, int height)
    {
        OpenMarket();
        Window.Resize(width, height);
        Frames(2);
        // Pixels divided by the scale give canvas units, in which the rectangles below are
        // measured. The origin is the middle: at a scale of 1 a window of 1280 x 720 reaches from
        // (-640, -360) to (640, 360).
        var window = Window.Size / Canvas.Scale;
        var market = SceneTree.FindFirst<GalleryMarket>()!;
        var sky = market.Object.GetInChildren<Starfield>()!.Rect.WorldRect;
        Assert.Equal((-window / 2, window / 2), (sky.Min, sky.Max));
        foreach (var part in new Component[] { market.EscapeButton!, market.Object.GetInChildren<TopHudBar>()! })
        {
            var place = part.Rect.WorldRect;
            Assert.True(sky.Contains(place.Min) && sky.Contains(place.Max), part.Name);
        }
        // Window is static, so the size set above could outlast this test.
        Window.Resize(1920, 1080);
    }

    [Fact]
    public void TenThousandThingsNeedAFewTiles()
    {
        OpenMarket();
        _player.Click(Button("Gallery.Last"));
        Frames(2);
        var list = Find<VirtualList.VirtualGridList>("list");
        Assert.Equal(10_000, list.ItemCount);
        // Indices start at 0, so 9,999 is the last item, and it has a cell after the jump to the
        // end. The displays are counted with the hidden ones and must still number 80 at most,
        // which shows that cells are reused rather than made for each item.
        Assert.NotNull(list.GetCell(9_999));
        Assert.InRange(list.Object.GetAllInChildren<ItemDisplay>(includeInactive: true).Count, 5, 80);
        AssertNoTrouble();
    }

    /// <summary>A question lies over a whole screen, which lies over the home screen.</summary>
    [Fact]
    public void TheBackKeyLeadsHomeStepByStep()
    {
        OpenMarket();
        _player.Click(Says("Buy"));
        Frames(30);
        Assert.True(UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>());
        PressBack();
        // The first press closes only the question. The second closes the market, and the third,
        // on the home screen, brings up the question with "Leave".
        Assert.Equal((false, true), (UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>(), UIMgr.Instance.IsPanelOpen<GalleryMarket>()));
        PressBack();
        Assert.False(UIMgr.Instance.IsPanelOpen<GalleryMarket>());
        PressBack();
        Assert.NotNull(Says("Leave"));
        PressBack();
        AssertNoTrouble();
    }

    [Fact]
    public void ThingsAreDraggedIntoTheLocker()
    {
        Open("GalleryMotion");
        var page = SceneTree.FindByName("GalleryMotion")!;
        var item = page.GetInChildren<Draggable>()!;
        // The index ^1 takes the last drop area of the page, here and for the second drag.
        _player.Drag(item, page.GetAllInChildren<DropArea>()[^1]);
        Frames(20);
        Assert.Equal("1 / 4", Find<Text>("packed").Value);
        // A thing that was taken stays taken.
        _player.Drag(page.GetInChildren<Draggable>()!, page.GetAllInChildren<DropArea>()[^1]);
        Frames(20);
        Assert.Equal("1 / 4", Find<Text>("packed").Value);
        AssertNoTrouble();
    }

    [Fact]
    public void TheMixerShowsWhatItDoes()
    {
        Open("GallerySound");
        _player.Click(SceneTree.FindAll<Toggle>().Single(t => t.Key == "Gallery.Focus"));
        Frames(120);
        var levels = SceneTree.FindAll<MixerStrip>().Select(s => s.Object.GetInChildren<Slider>()!.Value);
        // One value for each mixer strip, in the order of the scene tree: focus lowers the second,
        // fifth and eighth by 18 and leaves the others at 0. The 120 frames before give the
        // sliders time to get there.
        Assert.Equal([0, -18, 0, 0, -18, 0, 0, -18, 0, 0, 0], levels);
        AssertNoTrouble();
    }

    /// <summary>The first page has all places of the world and all classes of ship, and shows what is chosen.</summary>
    [Fact]
    public void PlacesAndShipsAreThoseOfTheGame()
    {
        var (places, ships) = (Find<ToggleGroup>("Places").Toggles, Find<ToggleGroup>("Ships").Toggles);
        // The places are read from the local server's world data, so one added there must appear
        // here too. Both sides are sorted: the order is free, but a missing or doubled name fails.
        var known = new LocalServer.World()["places"]["places"]!.AsArray().Select(place => (string)place!["display_name"]!);
        Assert.Equal(known.Order(), places.Select(t => t.Label!.Value).Order());
        Assert.Equal(Enum.GetNames<ShipClass>().Order(), ships.Select(t => t.Object.Tag).Order());
        _player.Click(places.Single(t => t.Label!.Value == "Tide Market"));
        _player.Click(ships.Single(t => t.Object.Tag == "Warship"));
        Frames(60);
        var view = SceneTree.FindFirst<SpaceView>()!;
        // The view holds the planet's own name, "PlanetTide", and not the label that was clicked.
        Assert.Equal(("PlanetTide", ShipClass.Warship), (view.Planet, view.Ship));
        AssertNoTrouble();
    }

    [Fact]
    public void AnotherLanguageRenewsTheTexts()
    {
        Open("GalleryType");
        _player.Click(SceneTree.FindAll<Toggle>().Single(t => t.Object.Tag == "DE"));
        Assert.Contains("Schrift", SceneTree.FindAll<Text>().Select(t => t.Value));
        // The language is static and would otherwise stay German for whatever runs next.
        LanguageManager.Reset();
        AssertNoTrouble();
    }

    [Fact]
    public void AnySceneOpensOverTheGallery()
    {
        Open("GalleryScenes");
        _player.Click(SceneTree.FindFirst<TextEntry>()!);
        _player.Type("GallerySound");
        // Single also demands that no second row bears this exact name.
        _player.Click(SceneTree.FindAll<SceneRow>().Single(r => r.Object.GetInChildren<Text>()!.Value == "GallerySound"));
        _player.Click(Button("Gallery.OpenScene"));
        Frames(40);
        Assert.NotNull(SceneTree.FindByName("GallerySound"));
        PressBack();
        Assert.Null(SceneTree.FindByName("GallerySound"));
        AssertNoTrouble();
    }

    private void PressBack()
    {
        // The frames after the key let a panel finish closing or opening before anything is
        // checked or the key is pressed again.
        _player.Press(Key.Escape);
        Frames(30);
    }

    private void Open(string page)
    {
        _player.Click(Find<ToggleGroup>("Pages").Toggles.Single(t => t.Object.Tag == page));
        Frames(40);
    }

    private void OpenMarket()
    {
        Open("GalleryPanels");
        _player.Click(Button("Gallery.TileMarketPanel"));
        Frames(40);
    }

    /// <summary>
    /// Throws unless exactly one button bears the text, so a test also fails when a label becomes
    /// ambiguous.
    /// </summary>
    private static Button Says(string text) => SceneTree.FindAll<Button>().Single(b => b.Text == text);

    /// <summary>
    /// Takes the first of several with the same name and throws if there is none, unlike the
    /// lookups by text and key, which allow just one.
    /// </summary>
    private static T Find<T>(string name) where T : Component => SceneTree.FindAll<T>().First(c => c.Name == name);

    private static Button Button(string key) => SceneTree.FindAll<Button>().Single(b => b.Key == key);

    /// <summary>
    /// Compares the messages instead of counting them, so that a failure shows what was logged.
    /// </summary>
    private void AssertNoTrouble() => Assert.Empty(Logged.Where(entry => entry.Level >= LogLevel.Warning).Select(entry => entry.Message));
}
