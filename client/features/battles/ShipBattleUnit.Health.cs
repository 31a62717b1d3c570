/*
 * Works out a ship's shields and hull from the clock whenever they are read, as a banked value
 * plus the rate times the seconds since it was banked. Hits, repairs and reflected damage come in
 * through AddToShields and AddToHull, which count in that growth before they apply their own
 * change. A change of rate has to be preceded by ForceShieldRegen or ForceHullRegen, or the new
 * rate would reach back over time already past. ShowHealth only draws, and banks nothing.
 */
using ShipBattle;

/// <summary>
/// Shields and hull. Between two events they change evenly, so only the value and time of the last event are kept; banking
/// writes what has come since into the log.
/// </summary>
public sealed partial class ShipBattleUnit
{
    private int _baseShields;
    private float _lastShieldUpdateTime;
    private long _baseHull;
    private float _lastHullUpdateTime;
    /// <summary>A second; below 0 while the enemy is aboard.</summary>
    private int _hullRegenRate;

    public int MaxShields => _spec.maxShields;
    public long MaxHull => _spec.maxHull;

    /// <summary>
    /// From 1000 with a rate of -30, 2.5 seconds give 925. Fractions of a point are cut off, and
    /// the result stays between 0 and MaxHull.
    /// </summary>
    public long Hull => ClampHull(_baseHull + (long)((Now - _lastHullUpdateTime) * _hullRegenRate));
    public bool Dead => Hull < 1;

    public int Shields => ShieldsSuppressed ? 0 : ShieldsIgnoringSuppression;
    public int ShieldsIgnoringSuppression => ClampShields(_baseShields + (long)((Now - _lastShieldUpdateTime) * ShieldRegen));
    public bool ShieldsSuppressed => _enemy is not null && _enemy.HasStatus(UnitStatus.ShieldsCorvane);

    /// <summary>Shields that are gone do not come back by themselves.</summary>
    public int ShieldRegen => ShieldsSuppressed || _baseShields < 1 ? 0 : _stats.shieldRegen;

    public void SetBoardingDamage(int pointsPerSecond)
    {
        // The enemy calls this whenever it recalculates its stats, so an unchanged rate must not
        // add an entry to the log.
        if (_hullRegenRate == -pointsPerSecond) return;
        ForceHullRegen();
        _hullRegenRate = -pointsPerSecond;
    }

    /// <summary>
    /// The sum comes as a long so that it is clamped before it is narrowed to int. Math.Clamp
    /// throws when the upper bound is below the lower, which Math.Max prevents.
    /// </summary>
    private int ClampShields(long shields) => (int)Math.Clamp(shields, 0, Math.Max(0, MaxShields));
    private long ClampHull(long hull) => Math.Clamp(hull, 0, Math.Max(0, MaxHull));

    private void ForceShieldRegen()
    {
        if (Now <= _lastShieldUpdateTime) return;
        if (ShieldsSuppressed) _log.LogShieldRegen(0);
        else
        {
            var shields = Shields;
            _statReporter.ReportShieldsRecovered(shields - _baseShields);
            _log.LogShieldRegen(shields - _baseShields);
            _baseShields = shields;
            _display?.UpdateShields(_baseShields);
        }
        _lastShieldUpdateTime = Now;
    }

    private void ForceHullRegen()
    {
        if (Now <= _lastHullUpdateTime) return;
        SetHull(Hull);
    }

    /// <summary>
    /// Callers pass 0 while the shields are suppressed. Any other amount would then be added to the
    /// 0 that Shields gives, and the banked value would be lost.
    /// </summary>
    private void AddToShields(int delta)
    {
        if (delta == 0)
        {
            HoldSuppressedShields();
            return;
        }
        _statReporter.ReportShieldsRecovered(delta);
        var shields = Shields;
        if (shields != _baseShields)
        {
            _statReporter.ReportShieldsRecovered(shields - _baseShields);
            _log.LogShieldRegen(shields - _baseShields);
        }
        _baseShields = ClampShields((long)shields + delta);
        _lastShieldUpdateTime = Now;
        _display?.UpdateShields(_baseShields);
    }

    private void HoldSuppressedShields()
    {
        if (!ShieldsSuppressed || ShieldsIgnoringSuppression < 1) return;
        if (ShieldsIgnoringSuppression != _baseShields) _log.LogShieldRegen(0);
        _lastShieldUpdateTime = Now;
    }

    private void AddToHull(long delta)
    {
        if (delta != 0) SetHull(Hull, delta);
    }

    /// <summary>What has come since the last event is logged by itself; the caller logs the rest.</summary>
    private void SetHull(long hull, long delta = 0)
    {
        // With 500 banked, a rate of -20 and a hit of 100 after 2 seconds, -40 is logged here and
        // 360 is banked. The old value is needed for this, so it is replaced afterwards.
        if (delta == 0 || hull != _baseHull) HandleHullChange(hull - _baseHull);
        _baseHull = ClampHull(hull + delta);
        _lastHullUpdateTime = Now;
        _display?.UpdateHull(_baseHull);
    }

    private void HandleHullChange(long change)
    {
        _log.LogHullRegen(change);
        // Only boarding makes the hull shrink with time, so the loss counts as the enemy's damage.
        // ProcessHit reports the damage of hits itself.
        if (change < 0) _enemy?._statReporter.ReportDamageDealt(-change);
    }

    private void ShowHealth()
    {
        if (_display is null) return;
        if (ShieldsSuppressed) _display.SuppressShields();
        else if (_baseShields > 0 && _stats.shieldRegen != 0) _display.UpdateShields(Shields);
        if (_hullRegenRate != 0) _display.UpdateHull(Hull);
    }
}
