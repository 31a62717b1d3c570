using System.Collections;

namespace KelmSpace;

// A battle of a whole fleet: no shots follow each other, the ships fly by themselves.
public sealed partial class BattleShotManager
{
    private const int _fleetShipCount = 15;
    private const float SimulationPace = 1 / 5f;

    /// <summary>After how many seconds a ship that was lost is back.</summary>
    public const float ReturnTime = 5;

    // Below the plane in which most of them fly.
    private static readonly Vector3 _lookout = new(0, -2, -11);

    private Routine? _return;
    private bool _fleetBattle;
    private BossBattleSimulation? sim;

    /// <summary>The player's ship leaves the others and fights itself: the camera follows it.</summary>
    public void JoinFleetBattle()
    {
        if (sim is null) return;
        _return?.Stop();
        Return();
        sim.staticCam = false;
        controller.ship1.model?.StopFireContinuously();
        controller.ship2.model?.StopFireContinuously();
        sim.player_ship.momentum = Chance.OnSphere() * 10 - sim.player_ship.position;
    }

    /// <summary>The player's fight is over, and the battle goes on. Whoever was lost comes back once his end has been seen.</summary>
    public void Observe()
    {
        if (sim is null) return;
        sim.staticCam = true;
        _return = StartRoutine(ReturnLater());
    }

    private IEnumerator ReturnLater()
    {
        yield return Wait.Seconds(ReturnTime);
        Return();
        FireForShow();
    }

    private void Return()
    {
        foreach (var ship in (SpaceShipModel?[])[controller.ship1.model, controller.ship2.model])
        {
            if (ship is not { isDead: true }) continue;
            ship.HideBodies();
            ship.isDead = false;
            ship.Respawn();
        }
    }

    private void BeginFleetBattle()
    {
        sim = new() { staticCam = true, camera = controller.cam.Object, lookout = _lookout, camDistance = 4, camBaseOffset = new(1.3f, 0.8f, 0), camClearance = 17 };
        sim.init(_fleetShipCount);
        // All eyes are on it, so it stays near.
        sim.boss_ship.maxDistanceOut = 7;
        (sim.boss_ship.rep, sim.player_ship.rep) = (controller.ship2.state!.Object, controller.ship1.state!.Object);
        controller.ShowFleet();
        foreach (var (ship, state) in controller.backgroundShips.Zip(sim.ships.Skip(2)))
        {
            state.rep = new("ally", controller.Object);
            state.rep.Transform.LocalScale = controller.ship1.state.Transform.LocalScale;
            ship.Object.SetParent(state.rep);
            ship.Transform.ResetPlacement();
            ship.ImpulseFX(1);
        }
        FireForShow();
    }

    private void FireForShow()
    {
        if (controller.ship1.model is not { } player || controller.ship2.model is not { } boss) return;
        boss.FireContinuously(player);
        foreach (var ship in (SpaceShipModel[])[player, .. controller.backgroundShips]) ship.FireContinuously(boss);
    }
}
