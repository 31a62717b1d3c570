using System.Collections;
using CorvaneEngine;
using Kelm.Scripts.Space;

namespace KelmSpace;

/// <summary>
/// A battle between ships as a film at the present place. Whoever shows a battle loads it, waits for <see cref="OnIntroEnd"/>, fires
/// with the two models of the <see cref="controller"/>, hears which shots arrive, and calls <see cref="Cleanup"/> at its end.
/// </summary>
public sealed partial class BattleShotManager : SceneSingleton<BattleShotManager, DontCreateOnRequest>
{
    private const float DeathForce = 7;

    public BattleShotController controller = null!;

    public delegate void CombatShotStartHandler(float shotTime);
    public delegate void CombatShotFireHandler(BattleWeaponType weaponType, bool willHit, bool isPlayer);
    public delegate void CombatShotHitHandler(BattleWeaponType weaponType, bool isPlayer, WeaponHit hit);

    /// <summary>Another shot of the film begins in which something happens, and lasts so long.</summary>
    public CombatShotStartHandler? OnCombatShotStart { get; set; }

    /// <summary>A shot has left a muzzle.</summary>
    public CombatShotFireHandler? OnShipFire { get; set; }

    /// <summary>A shot has arrived; the player's ship or the other one was its target.</summary>
    public CombatShotHitHandler? OnShipHit { get; set; }

    /// <summary>The battle can begin. Who sets it after that is told at once.</summary>
    public Action? OnIntroEnd { get; set; }

    protected override bool IsDontDestroyOnLoad => false;
    protected override bool IsOrganizedInHeriarchy => false;

    private WarpMotionFx? Warp => Get<WarpMotionFx>();

    /// <summary>Goes past the film before the battle, for captains who may.</summary>
    public void ForceCompleteIntro()
    {
        if (_lastShotType != BattleShotType.Intro || !PlayerEnvironment.Get().EligibleForShipBattleAssist) return;
        StopWarpEffect();
        timePassed += timeLeft;
        timeLeft = 0;
    }

    /// <summary>Ends the film. The place is as it was before the battle.</summary>
    public void Cleanup()
    {
        var ship = SpaceShip.instance;
        var isLent = ship?.model is not null;
        CleanupWarpEffect();
        Disconnect();
        controller.EndBattle(destroyPlayerShip: !isLent);
        if (ship is { model: { } model })
        {
            model.Object.SetParent(ship.Object);
            model.Transform.ResetPlacement();
            model.inCombat = model.criticalEngineState = false;
            model.ImpulseFX(0);
            model.RemoveStatus();
            model.HideBodies();
        }
        else ship?.StartRoutine(ship.LoadModelAsync());
        FeatureSetup.currentSetup?.OnBattleEnd();
        Object.DestroyNow();
    }

    public void PlayWarpEffect(SpaceShipModel model) => Warp?.PlayWarpIn(model);

    public void StopWarpEffect() => Warp?.StopWarpIn();

    public void CleanupWarpEffect() => Warp?.Cleanup();

    private IEnumerator InitShips(SpaceShipModel player, SpaceShipModel opponent, IReadOnlyList<SpaceShipModel> bgModels)
    {
        yield return controller.Init(player, opponent, bgModels);
        player.OnFireWeapon += InvokePlayerShipFire;
        player.OnHitByWeapon += InvokePlayerShipHit;
        player.OnDeath += ShowPlayerDeathFx;
        opponent.OnFireWeapon += InvokeOpponentShipFire;
        opponent.OnHitByWeapon += InvokeOpponentShipHit;
        player.inCombat = opponent.inCombat = true;
        if (_fleetBattle)
        {
            BeginFleetBattle();
            yield break;
        }
        BeginIntro();
        PlayWarpEffect(player);
    }

    private void Disconnect()
    {
        if (controller.ship1.model is { } player)
        {
            player.OnFireWeapon -= InvokePlayerShipFire;
            player.OnHitByWeapon -= InvokePlayerShipHit;
            player.OnDeath -= ShowPlayerDeathFx;
        }
        if (controller.ship2.model is not { } opponent) return;
        opponent.OnFireWeapon -= InvokeOpponentShipFire;
        opponent.OnHitByWeapon -= InvokeOpponentShipHit;
    }

    private void InvokePlayerShipFire(BattleWeaponType weaponType, bool willHit) => OnShipFire?.Invoke(weaponType, willHit, isPlayer: true);
    private void InvokeOpponentShipFire(BattleWeaponType weaponType, bool willHit) => OnShipFire?.Invoke(weaponType, willHit, isPlayer: false);
    private void InvokePlayerShipHit(BattleWeaponType weaponType, WeaponHit hit, SpaceShipModel model) => OnShipHit?.Invoke(weaponType, isPlayer: true, hit);
    private void InvokeOpponentShipHit(BattleWeaponType weaponType, WeaponHit hit, SpaceShipModel model) => OnShipHit?.Invoke(weaponType, isPlayer: false, hit);

    /// <summary>The player's ship is not lost: it escapes. Only where that can't be shown it bursts.</summary>
    private void ShowPlayerDeathFx(SpaceShipModel model)
    {
        if (_fleetBattle || Warp?.PlayWarpOut(model) != true) model.PlayBoomFx(DeathForce);
        StartOutro(BattleAdvantage.Player2);
    }
}
