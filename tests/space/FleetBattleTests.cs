using KelmSpace;
using ShipBattle;
using ShipState = KelmSpace.BossBattleSimulation.ShipState;

namespace Tests;

/// <summary>A whole fleet around a boss, and the screen on which a captain watches it and joins in.</summary>
public sealed class FleetBattleTests : SpaceTest
{
    [Fact]
    public void FifteenShipsStayTogetherAndTheCameraBehindThePlayer()
    {
        var fleet = new BossBattleSimulation { camera = new("camera") };
        fleet.init(15);
        Assert.Equal((15, "B", "A0", "A0", "A4"), (fleet.ships.Count, fleet.boss_ship.team, fleet.player_ship.squad, fleet.ships[6].squad, fleet.ships[5].squad));
        foreach (var ship in fleet.ships) ship.rep = new("ship");

        // Where the boss hides the way to look, the camera stays, and is none the worse for it.
        (fleet.staticCam, fleet.boss_ship.position) = (true, Vector3.Zero);
        fleet.update(0);
        Assert.Equal(Vector3.Zero, fleet.camera.Transform.LocalPosition);

        for (var i = 0; i < 6000; i++)
        {
            fleet.update(1 / 300f);
            Assert.All(fleet.ships, ship => Assert.InRange(ship.position.Length, 0, 100));
        }
        fleet.staticCam = false;
        for (var i = 0; i < 1500; i++) fleet.update(1 / 300f);
        var (boss, player, eye) = (fleet.boss_ship.rep!.Transform.Position, fleet.player_ship.rep!.Transform.Position, fleet.camera.Transform.Position);
        Assert.True(Vector3.Distance(eye, boss) > Vector3.Distance(player, boss));
        Assert.InRange(Vector3.Distance(eye, player), 0.5f, 6);
    }

    /// <summary>One that has nearly hit another races no more, and one that strays is stopped.</summary>
    [Fact]
    public void ShipsSwerveAndTurnBack()
    {
        var fleet = new BossBattleSimulation();
        fleet.init(3);
        var (player, ally) = (fleet.player_ship, fleet.ships[2]);
        (fleet.boss_ship.position, player.position, ally.position) = (new(0, 0, 30), Vector3.Zero, new(2, 0, 0));
        fleet.update(0.01f);
        Assert.Equal((true, true, false), (player.collisionFlag, ally.collisionFlag, fleet.boss_ship.collisionFlag));

        ally.position = new(0, 50, 0);
        ally.momentum = new(0, 12, 0);
        fleet.update(0.01f);
        Assert.InRange(ally.momentum.Length, 0, 1);
        Assert.Equal(2, ShipState.scale);
    }

    [Fact]
    public void OneWatchesJoinsAndWatchesAgain()
    {
        ArriveAtHome();
        LoadPanels();
        var ship = Ship.model!;
        // The console opens it with a battle, without which it shows nothing.
        Assert.Equal("Success", KelmCommands.OpenPanel([nameof(ShipBattleBossPanel)]));
        var panel = Shown<ShipBattleBossPanel>();
        RunUntil(() => BattleShotManager.exists && Sees("Join in"));
        var film = BattleShotManager.instance;
        Assert.Equal((13, ship), (film.controller.backgroundShips.Count, film.controller.ship1.model));

        for (var fight = 0; fight < 2; fight++)
        {
            Press("Join in");
            Frames(30);
            var buttons = panel.Object.GetAllInChildren<ShipBattleActionButton>();
            Assert.NotEmpty(buttons);
            Assert.False(film.controller.ship2.model!.isDead);
            // One of the two is lost sooner or later, and then one watches again.
            RunUntil(() => Sees("Join in"), seconds: 60);
            Assert.True(film.controller.ship2.model!.isDead);
        }
        RunUntil(() => !film.controller.ship2.model!.isDead);

        panel.Close();
        Frames(5);
        Assert.Equal((false, ship, Ship.Object), (BattleShotManager.exists, Ship.model, ship.Object.Parent));
        Assert.DoesNotContain(SceneTree.FindAll<SpaceShipModel>(), other => other != ship && other.inCombat);
    }
}
