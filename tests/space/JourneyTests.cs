/*
 * Sends the ship from place to place and checks that it ends up parked, even when the bundle of
 * the target is missing for a while. Tests start with ArriveAtHome, start a journey as a routine
 * and run frames until it is done. A bundle is made to fail by renaming its file, which is why
 * each test works on a copy of the bundle folder that Dispose deletes.
 */
using KelmSpace;

namespace Tests;

/// <summary>
/// The copy is made in the argument of the base constructor, so the folder is there before any
/// set-up of SpaceTest runs. The field keeps its path for the test and for Dispose.
/// </summary>
public sealed class JourneyTests() : SpaceTest(_bundles = CopyBundles())
{
    private static string _bundles = "";

    public override void Dispose()
    {
        // The base goes first, so that the game is shut down before its files are taken away.
        base.Dispose();
        Directory.Delete(_bundles, true);
    }

    [Fact]
    public void TheShipIsSeenInWarpUntilTheNextPlaceHasCome()
    {
        ArriveAtHome();
        var (home, target) = (SpaceWorld.instance, FindPlace(isInSystem: false));
        var bundle = Path.Combine(_bundles, target.FindMapFile()!);
        File.Move(bundle, bundle + ".late");
        var journey = Ship.StartRoutine(Ship.WarpTo(target));
        // True without a single frame in between: the routine marks the ship as travelling as soon
        // as it starts.
        Assert.True(Ship.inTransit);
        Finish(Ship.WarpTo(Character.Get.location));   // One journey at a time.
        // What else the journey needs comes in real time, of which the frames that follow take hardly any.
        RunUntil(() => UIMgr.Instance.IsPanelOpen<CinematicBarsPanel>());
        Frames(60 * 20);
        Ship.ChangeShip("model_scout");
        Frames(60 * 20);
        // The new hull is built beside the game.
        RunUntil(() => home.IsDestroyed && !SpaceWorld.exists && SceneTree.FindFirst<WarpTunnel>() is not null && Ship.model is { } model && SpaceCamera.instance.cam.Sees(model.hull.Object));

        // The player is asked rather than left waiting.
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>());
        // The file has to be back before the button is pressed, or the new attempt would fail like
        // the first.
        File.Move(bundle + ".late", bundle);
        Press("Try again");
        RunUntil(() => journey.IsDone);
        Frames(60);
        AssertParked();
        Assert.Null(SceneTree.FindFirst<WarpTunnel>());
        Assert.True(SpaceCamera.instance.cam.Sees(Ship.model!.hull.Object));
    }

    [Fact]
    public void WithinASystemTheShipFliesThroughTheDark()
    {
        ArriveAtHome();
        var home = SpaceWorld.instance;
        var journey = Ship.StartRoutine(Ship.FlyTo(FindPlace(isInSystem: true)));
        Assert.True(Ship.inSubspaceTravel && !Ship.inWarp);
        RunUntil(() => journey.IsDone);
        Assert.NotEqual(home, SpaceWorld.instance);
        AssertParked();
    }

    /// <summary>The question would be hidden by the dark.</summary>
    [Fact]
    public void WithinASystemAPlaceThatDoesNotLoadIsAskedForAgain()
    {
        ArriveAtHome();
        var target = FindPlace(isInSystem: true);
        var bundle = Path.Combine(_bundles, target.FindMapFile()!);
        File.Move(bundle, bundle + ".late");
        var journey = Ship.StartRoutine(Ship.FlyTo(target));
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>());
        File.Move(bundle + ".late", bundle);
        Press("Try again");
        RunUntil(() => journey.IsDone);
        AssertParked();
    }

    [Fact]
    public void ATourEndsAtHome()
    {
        ArriveAtHome();
        var home = Character.Get.location.place;
        var engine = Excursion.WarpEngineInitiator.Engine;
        // A tour whose first stop is home would go nowhere, and the wait for another place below
        // would not end.
        if (engine.Locations[0].place == home) engine.NextLocation();
        engine.BeginTravel();
        RunUntil(() => GameInit.instance.shownPlace!.place != home && !Ship.inTransit);
        engine.EndTravel();
        RunUntil(() => GameInit.instance.shownPlace!.place == home && !Ship.inTransit);
        Frames(120);
        AssertParked();
    }

    /// <summary>The old place would be gone, and nothing would come in its stead.</summary>
    [Fact]
    public void NobodySetsOffToAPlaceThatDoesNotExist()
    {
        ArriveAtHome();
        var home = SpaceWorld.instance;
        // One half of each address is unknown. Both journeys have to end by themselves and leave
        // the very same world standing.
        foreach (var journey in new[] { Ship.WarpTo(new("pell", "nowhere")), Ship.FlyTo(new("nowhere", "ostra_station")) }) Finish(journey);
        Assert.Same(home, SpaceWorld.instance);
        AssertParked();
    }

    private static Location FindPlace(bool isInSystem)
    {
        var here = Character.Get.location;
        // The comparison reads from the left: whether the systems are equal is compared with
        // isInSystem. So true finds a neighbour in this system and false a place in another one.
        // First throws if there is none.
        return Character.Get.navMap!.AllLocations.First(place => place.system == here.system == isInSystem && place.place != here.place);
    }

    private static void AssertParked()
    {
        Assert.False(Ship.inTransit);
        // Parked means within 0.01 of the spot that the current place offers, and no longer in
        // transit.
        var spot = FeatureSetup.currentSetup!.GetFirstShipParent(false)!;
        Assert.InRange(Vector3.Distance(spot.Position, Ship.Transform.Position), 0, 0.01f);
    }

    private static string CopyBundles()
    {
        var copy = Directory.CreateTempSubdirectory("places-").FullName;
        foreach (var file in Directory.EnumerateFiles(ContentFolder.Bundles)) File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        return copy;
    }
}
