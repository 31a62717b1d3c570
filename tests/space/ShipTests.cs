/*
 * Checks which ships stand at the home place: the player's own, reached through Ship, and those of
 * other captains, which FeatureSetup adds and removes. Each test begins with ArriveAtHome, because
 * the place must be set up before the ship is loaded into it. A test then changes something and
 * steps frames until the scene tree shows the result, since models load over several frames. Extra
 * frames after a wait give a wrong second ship the time to turn up.
 */
using CorvaneEngine;
using KelmSpace;

namespace Tests;

public sealed class ShipTests : SpaceTest
{
    [Fact]
    public void TheShipThatWasChosenLastIsShown()
    {
        ArriveAtHome();
        Assert.Equal(Character.Get.CurrentShip!.model, Ship.GetModelName());
        // Hearing of it once more changes nothing.
        var shown = Ship.model;
        // Same compares the object itself, so a reload of an equal model would fail here. The 60
        // frames leave time for such a reload to finish.
        LoadPlayer();
        Frames(60);
        Assert.Same(shown, Ship.model);

        // The first takes longer, since nobody has loaded it yet.
        Ship.ChangeShip("model_explorer");
        // Asked for without a frame in between, so the explorer is still loading. The courier must
        // win, and the explorer's bundle must be let go once it is no longer wanted.
        Ship.ChangeShip("model_courier");
        RunUntil(() => Ship.model?.hull.Class == Space.ShipClass.Courier && !AssetBundleManager.instance.IsAssetBundleLoaded("model_explorer"));
        Frames(60);
        // The count of 1 proves that no explorer model was left hanging beside the courier.
        Assert.Equal((Space.ShipClass.Courier, 1), (Ship.model!.hull.Class, Ship.Object.GetAllInChildren<SpaceShipModel>().Count));
        Assert.False(AssetBundleManager.instance.IsAssetBundleLoaded("model_explorer"));

        // A ship that this version of the game does not know yet.
        Ship.ChangeShip("model_leviathan");
        // An unknown model shows itself only in the log, so the test waits for that entry and then
        // checks that some ship is still on show.
        RunUntil(() => Logged.Exists(entry => entry.Message.Contains("model_leviathan")));
        Frames(30);
        Assert.NotNull(Ship.model);

        // Leaves out the current ship's model and the courier asked for above, so that a ship
        // already on show can't fulfil the wait below.
        var other = Character.Get.ships.First(ship => ship.model != Character.Get.CurrentShip!.model && ship.model != "model_courier");
        ShipMessages.Switch(other.id).Send();
        RunUntil(() => Ship.model?.Name == other.model);
    }

    /// <summary>The gallery shows the rooms themselves.</summary>
    [Fact]
    public void ThePlanOfACaptainsShipShowsWhatStandsInItsRooms()
    {
        ArriveAtHome();
        RunUntil(() => Ship.model is not null);
        Frames(5);
        int Widgets() => Ship.model!.Object.GetAllInChildren<MeshRenderer>().Count(part => part.Object.Tag == "Ship_Widgets");
        Assert.Equal(0, Widgets());
        Ship.ShowRooms(true);
        Frames(70);
        // One widget stands in each room place, and after 70 frames the blueprint has faded in
        // fully to 1.
        Assert.Equal((Ship.model!.RoomPlaces.Count, 1f), (Widgets(), Ship.model.hull.Blueprint));
        // The widgets are for show only: none may enter itself in the static list of rooms.
        Assert.Empty(SpaceShipRoom.sAllRooms);
        Ship.ShowRooms(false);
        // The widgets go at once, without a frame, while the blueprint needs its 70 frames to
        // return to 0.
        Assert.Equal(0, Widgets());
        Frames(70);
        Assert.Equal(0, Ship.model.hull.Blueprint);
    }

    [Fact]
    public void OtherCaptainsComeAndLeave()
    {
        ArriveAtHome();
        var here = Account.Instance.locationInfo.locationInfoList.Single();
        RunUntil(() => Sees(here.displayName!));
        Assert.Single(OtherShips);

        LoadPlatform();
        var isReady = false;
        // Listens before subscribing, so that the ready call can't be missed.
        Notification.instance.AddNotificationReadyListener(_ => isReady = true);
        Notification.instance.AddLocationChangeListener(GameNotificationChat.Location.ProcessLocationUpdate);
        Notification.instance.NotificationAndChatSubscribe();
        RunUntil(() => isReady);
        // Chance decides who comes and who leaves. In the end somebody else has been here.
        for (var moves = 0; !OtherShips.Any(ship => ship.playerId > 0 && ship.playerId != here.playerId); moves++)
        {
            // Bounds the wait for chance: moves 0 to 30 pass, and the 31st failure to find a
            // newcomer ends the test.
            Assert.InRange(moves, 0, 30);
            Time.Leap(TimeSpan.FromMinutes(1));
            Server.Beat();
            for (var i = 0; i < 200; i++)
            {
                // Leap moves only the game's clock. The short sleeps let real time pass between
                // frames, up to 200 times for each move.
                Thread.Sleep(1);
                Frames();
            }
        }
    }

    /// <summary>News may come twice, and while a ship is still being loaded.</summary>
    [Fact]
    public void NobodyIsSeenTwice()
    {
        ArriveAtHome();
        FeatureSetup.currentSetup!.DoClearFriends();
        Frames();
        LocationInfo first = Captain(1), second = Captain(2);
        FeatureSetup.AddVisibleShip(first);
        FeatureSetup.AddVisibleShip(first);
        FeatureSetup.currentSetup.InitAvailableFriends(true);
        FeatureSetup.AddVisibleShip(second);
        // The second captain is taken away before a single frame has run, so a load that is
        // already under way must not bring the ship in later.
        FeatureSetup.RemoveVisibleShip(second);
        RunUntil(() => Sees("Captain 1"));
        Frames(60);
        Assert.Single(OtherShips);

        FeatureSetup.RemoveVisibleShip(first);
        RunUntil(() => !OtherShips.Any());
        RunUntil(() => !Sees("Captain 1"));
        // The model's bundle has to go as well once the last ship that used it has left.
        RunUntil(() => !AssetBundleManager.instance.IsAssetBundleLoaded("model_explorer"));
    }

    /// <summary>The place is switched off while the star map covers it.</summary>
    [Fact]
    public void WhoComesWhileThePlaceRestsIsSeenAfterwards()
    {
        ArriveAtHome();
        var place = FeatureSetup.currentSetup!;
        place.DoClearFriends();
        place.Object.SetActive(false);
        FeatureSetup.AddVisibleShip(Captain(1));
        Frames(10);
        Assert.Empty(OtherShips);
        place.Object.SetActive(true);
        RunUntil(() => Sees("Captain 1"));
        Assert.Single(OtherShips);

        place.Object.SetActive(false);
        // Captain builds a new object here, so the ship to remove must be recognised by its data
        // and not by reference.
        FeatureSetup.RemoveVisibleShip(Captain(1));
        FeatureSetup.AddVisibleShip(Captain(2));
        place.Object.SetActive(true);
        RunUntil(() => Sees("Captain 2"));
        Assert.False(Sees("Captain 1"));
        Assert.Single(OtherShips);
    }

    [Fact]
    public void WhoeverWaitsForASpotTakesNobodyElses()
    {
        ArriveAtHome();
        var place = FeatureSetup.currentSetup!;
        place.DoClearFriends();
        Frames();
        var spots = place.CountFriendSlots();
        // One captain more than there are spots: with 4 spots, five are listed and four may be
        // seen.
        Account.Instance.locationInfo.locationInfoList = [.. Enumerable.Range(1, spots + 1).Select(Captain)];
        FeatureSetup.UpdateFriends();
        RunUntil(() => OtherShips.Count() == spots);
        // Switching the place off and on makes it deal with its captains again while one still
        // waits. A count above the spots would mean that two share one.
        place.Object.SetActive(false);
        Frames();
        place.Object.SetActive(true);
        Frames(60);
        Assert.Equal(spots, OtherShips.Count());
    }

    /// <summary>A story is told before the player's eyes, once the ship has arrived.</summary>
    [Fact]
    public void ASceneIsPlayedAtThePlaceAndThenOver()
    {
        ArriveAtHome();
        var scene = (Quest.AnimationQuest)Character.Get.freestandingQuests[0];
        Ship.inSubspaceTravel = true;
        scene.ResumeAsync().Forget();
        RunUntil(() => Sees(scene.text!));
        Frames(60 * 10);
        Ship.inSubspaceTravel = false;
        Frames(60 * 6);
        // After 600 frames in flight and 360 more since arrival the quest is still listed, so the
        // flight has not used up the scene.
        Assert.Contains(scene, Character.Get.freestandingQuests);
        RunUntil(() => scene.status == Quest.Status.Completed);
        RunUntil(() => !Sees(scene.text!));
        // The ship must not stay attached to anything the scene brought along.
        Assert.Null(Ship.Object.Parent);
    }

    /// <summary>
    /// Searches the tree anew at each use, so a wait sees changes. Models inside a DockingShip are
    /// left out along with the player's own.
    /// </summary>
    private static IEnumerable<SpaceShipModel> OtherShips =>
        SceneTree.FindAll<SpaceShipModel>().Where(ship => ship != Ship.model && ship.Object.GetInParents<DockingShip>() is null);

    /// <summary>
    /// The number serves as both ids and in the name. All captains fly the same model, which lets
    /// the tests watch a single bundle.
    /// </summary>
    private static LocationInfo Captain(int id) => new(id, id, $"Captain {id}", null, "model_explorer", null);
}
