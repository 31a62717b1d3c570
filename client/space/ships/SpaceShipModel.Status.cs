/*
 * Turns what a battle says of the ship into a cloak, sounds and effects. Callers set the wanted
 * state; each frame OnFrame then runs FadeCloak, which moves the hull towards _cloakState, and
 * EndRepairs, which ends repairs whose time is up. Held effects go through ShowHeld, where the
 * field with the effect is also the record that it is shown.
 */
using ShipBattle;

namespace KelmSpace;

// What a battle says of the ship: cloaked, boarding, boarded, being repaired.
public sealed partial class SpaceShipModel
{
    private const double ScanTime = 2;

    private bool _cloakState;
    private SceneObject? _boardedFx, _boardingFx, hrFX, srFX;
    private double _hullRepairEnd, _shieldRepairEnd;

    // Templates of effects.
    public string? boardedFx { get; set; } = "ShipBoarded";
    public string? boardingFx { get; set; } = "ShipBoarding";
    public string? hullRepairFx { get; set; } = "HullRepair";
    public string? shieldRepairFx { get; set; } = "ShieldRepair";
    public string? scanFX { get; set; } = "ShipScan";

    /// <summary>The seconds in which it vanishes.</summary>
    public float cloakTimer { get; set; } = 1.5f;

    /// <summary>Whether it is cloaked, or about to be. It fades from what it is.</summary>
    public bool cloakState
    {
        get => _cloakState;
        set
        {
            if (_cloakState == value) return;
            _cloakState = value;
            if (value) PutOutFires();
            Sound(value ? "ship_cloak" : "ship_uncloak");
            EnableAllRenderers();
        }
    }

    /// <summary>
    /// With a null template nothing is spawned, so this stays false even when set to true.
    /// </summary>
    public bool hullRepairState { get => hrFX is not null; set => ShowHeld(ref hrFX, hullRepairFx, value); }
    public bool shieldRepairState { get => srFX is not null; set => ShowHeld(ref srFX, shieldRepairFx, value); }

    /// <summary>Shows that the ship cloaks or boards. <see cref="ShowStatus"/> shows the rest.</summary>
    public void SetStatusFX(UnitStatus status)
    {
        cloakState = (status & UnitStatus.Cloak) != 0;
        SetBoarding((status & UnitStatus.Boarding) != 0);
    }

    public void RemoveStatus()
    {
        SetStatusFX(UnitStatus.None);
        ShowStatus(UnitStatus.None);
    }

    /// <summary>Cloaks the ship at once, from 0, seen, to 1.</summary>
    public void SetCloak(float target) => hull.Cloak = target;

    public void SetBoarded(bool boarded) => ShowHeld(ref _boardedFx, boardedFx, boarded);

    public void SetBoarding(bool boarding)
    {
        // Asked before ShowHeld fills the field, so repeated calls are silent while the effect
        // lives.
        if (boarding && _boardingFx.Live() is null) Sound("ship_boarding");
        ShowHeld(ref _boardingFx, boardingFx, boarding);
    }

    public void RepairHullFor(float seconds)
    {
        // Must come before the state is set, which it reads. A running repair isn't prolonged: 5
        // seconds from 100 end at 105, even if asked again at 103.
        if (!hullRepairState) _hullRepairEnd = Clock.Time + seconds;
        hullRepairState = true;
    }

    public void RepairShieldsFor(float seconds)
    {
        if (!shieldRepairState) _shieldRepairEnd = Clock.Time + seconds;
        shieldRepairState = true;
    }

    public void PlayScanFX()
    {
        if (scanFX is not null) PassBy(Templates.Create(scanFX, Object), ScanTime).Forget();
    }

    private void FadeCloak()
    {
        // A frame of 0.03 s with a timer of 1.5 gives a step of 0.02: 0.5 becomes 0.52 on the way
        // to 1, and 0.99 stops at 1. A timer of 0 jumps at once. A value from SetCloak is drawn
        // back here unless cloakState agrees.
        var (target, step) = (_cloakState ? 1 : 0, cloakTimer > 0 ? Clock.Delta / cloakTimer : 1);
        hull.Cloak = Math.Clamp(target, hull.Cloak - step, hull.Cloak + step);
    }

    private void EndRepairs()
    {
        if (hullRepairState && Clock.Time >= _hullRepairEnd) hullRepairState = false;
        if (shieldRepairState && Clock.Time >= _shieldRepairEnd) shieldRepairState = false;
    }

    /// <summary>Shows an effect on the ship for as long as it is wanted.</summary>
    private void ShowHeld(ref SceneObject? effect, string? template, bool isWanted)
    {
        // A destroyed effect counts as none, so a new one can be spawned.
        effect = effect.Live();
        if (isWanted == effect is not null || template is null) return;
        if (isWanted)
        {
            effect = ObjectPool.Spawn(template, kPoolName)!;
            effect.SetParent(Object);
            effect.Transform.ResetPlacement();
            return;
        }
        Recycle(effect);
        effect = null;
    }

    private static async Task PassBy(SceneObject effect, double seconds)
    {
        await Loop.Delay(seconds);
        // It didn't come from the pool, so it is destroyed, not recycled, unless it has already
        // gone.
        effect.Live()?.Destroy();
    }
}
