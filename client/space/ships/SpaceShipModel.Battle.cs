using Space;

namespace KelmSpace;

// Getting ready for a battle, and back to peace.
public sealed partial class SpaceShipModel
{
    private const int ContextsReserved = 16;

    /// <summary>Laid over a hull in a battle: full sunlight would leave pale plates white.</summary>
    public static Color battlePaint => new(0.71f, 0.78f, 0.87f);

    /// <summary>The same for the opponent, who is darker.</summary>
    public static Color enemyPaint => new(0.52f, 0.53f, 0.6f);

    /// <summary>Has everything ready that the ship will show in a battle, so that nothing is made in its midst.</summary>
    public void BeginBattle()
    {
        foreach (var weapon in weapons)
        {
            Reserve(weapon.bullet, weapon.weaponMuzzles.Count);
            Reserve(weapon.superBullet, weapon.weaponMuzzles.Count * weapon.superFireCount);
        }
        foreach (var fire in shipHitFX) ObjectPool.ReserveMore(fire, MostFires, kPoolName);
        foreach (var status in (string?[])[boardedFx, boardingFx, hullRepairFx, shieldRepairFx, advantageFx, trackingFx, repelledFx, jammedFx, shieldPowerOffParticle, shieldPowerOnParticle])
            ObjectPool.ReserveMoreIfNotNull(status, 1, kPoolName);
        ObjectPool.ReserveMoreIfNotNull(criticalEngineFx, hull.Engines.Count, kPoolName);
        ObjectPool.ReserveMore(AimTemplate, ContextsReserved, kPoolName);
        while (_spareContexts.Count < ContextsReserved) _spareContexts.Push(new(this));
        ShipWreck.Prepare(hull.Class);
        hull.Paint = battlePaint;
    }

    /// <summary>Its shots, engines and edges shine in the colour of the other side.</summary>
    public void ShowAsOpponent()
    {
        weaponColor = impulseInertColor = impulseFullColor = enemyColor;
        (hull.Side, hull.Paint) = (enemyColor.WithAlpha(0.8f), enemyPaint);
        weaponChargeFx?.Tint = enemyColor;
    }

    /// <summary>Ends all that the ship still does or shows of a battle. It can fight again at once.</summary>
    public void CleanupAfterCombat()
    {
        StopRoutines();
        StopFireContinuously();
        CancelChargeFx();
        EndShots();
        foreach (var (_, effect, _) in _passingEffects) Recycle(effect);
        _passingEffects.Clear();
        foreach (var fizzle in fizzles) Recycle(fizzle);
        fizzles.Clear();
        OnHitByWeapon -= OpponentBackgroundDeath;
        hullRepairState = shieldRepairState = criticalEngineState = false;
        ShowHeld(ref _shieldFx, shieldPowerOffParticle, false);
        hull.Paint = Color.White;
        foreach (var weapon in weapons)
            foreach (var muzzle in weapon.weaponMuzzles) muzzle.Rest();
    }

    /// <summary>Takes away what it has fired and was about to fire.</summary>
    public void EndShots()
    {
        _queuedShots.Clear();
        _superFires.Clear();
        foreach (var context in _fireContexts) context.End();
        _fireContexts.Clear();
    }

    /// <summary>Shows or hides the ship itself, not what hangs on it.</summary>
    public void SetRenderers(bool state) => hull.IsShown = state;

    public void EnableAllRenderers() => SetRenderers(true);
    public void DisableAllRenderers() => SetRenderers(false);

    private static void Reserve(string? template, int count)
    {
        if (template is not null) Sample(template)?.ReserveEffects(template, count, kPoolName);
    }

    /// <summary>One of the projectiles that wait in the pool, to be read: their effects are named in their template.</summary>
    private static Projectile? Sample(string template)
    {
        var sample = ObjectPool.Spawn(template, kPoolName)!;
        ObjectPool.RecycleInstance(sample);
        return sample.Get<Projectile>();
    }
}
