using KelmSpace;
using ShipBattle;
using ShipBattle.Log;

/// <summary>Firing, and being hit.</summary>
public sealed partial class ShipBattleUnit
{
    private const float RhythmVariance = 0.2f;
    private const float HitSeconds = 2;
    private const int RollSides = 10000;

    /// <summary>For so long after a hit a hand can answer it. The server knows the same number.</summary>
    public const float SecondsToAnswer = 0.8f;

    /// <summary>Hits are used again in turns, long after they have landed, so that firing needs no memory.</summary>
    private readonly WeaponHit[] _hits = [.. Enumerable.Range(0, 128).Select(_ => new WeaponHit())];
    /// <summary>The enemy's shots on their way to this ship.</summary>
    private readonly List<WeaponHit> _pendingHits = new(32);
    private XorShift32 _rng;
    private float _timeToNextAttack;
    /// <summary>Of the last shot; the first is 1.</summary>
    private int _nextShotId;

    public float ChanceToHit
    {
        get
        {
            var (evasion, accuracy) = (_enemy!._stats.evasion, _stats.accuracy);
            if (evasion == 0 && accuracy >= 1) return 1;
            var ratio = evasion >= 1 ? (float)accuracy / evasion : 1;
            return 1 / (1 + MathF.Exp(-(ratio - _config.sigmoidMidpoint) * _config.sigmoidSteepness));
        }
    }

    public int HitTarget => (int)(ChanceToHit * RollSides);
    public int CritTarget => _config.ComputeCritChance(_stats.critRate);

    public int Roll() => (int)_rng.GenerateUpTo(RollSides);

    /// <summary>A shot of the enemy's has arrived. False when it has counted already, or comes too late.</summary>
    public bool ProcessHit(WeaponHit? hit)
    {
        if (hit is null || Hull <= 0) return false;
        _pendingHits.Remove(hit);
        if (hit.processed) return false;
        hit.processed = true;
        var damage = hit.shieldDamage + hit.hullDamage;
        if (damage == 0) return true;

        hit.shieldDamage = (int)Math.Min(Shields, damage);
        AddToShields(-hit.shieldDamage);
        hit.hullDamage = Math.Min(Hull, MultiplyByPercent(damage - hit.shieldDamage, 100 - _stats.reduceDamage));
        AddToHull(-hit.hullDamage);
        _log.LogHit(hit.id, damage, ShieldsSuppressed, hit.hullDamage);
        if (Dead) ShowDeath();
        _enemy!._statReporter.ReportDamageDealt(hit.shieldDamage + hit.hullDamage);
        hit.reflectedDamage = Reflect(hit.id, damage);
        _enemy.RememberHit();
        return true;
    }

    private void ScheduleNextAttack()
    {
        _timeToNextAttack = 1 / _stats.attacksPerSecond * (1 + _rules.Random.Variance(RhythmVariance));
        _model?.ScheduleChargeFx(_timeToNextAttack, _stats.chargeDuration);
    }

    /// <summary>Until then an ability that answers a hit takes effect.</summary>
    private float _hitCountsUntil = float.NegativeInfinity;
    private bool _hasJustHit;

    /// <summary>Tells when the last hit is too long ago to be answered.</summary>
    public void ForgetHit()
    {
        if (!_hasJustHit || HasJustHit) return;
        _hasJustHit = false;
        StatusChanged.Raise();
    }

    private bool HasJustHit => Now <= _hitCountsUntil;

    private void RememberHit()
    {
        _hitCountsUntil = Now + SecondsToAnswer;
        if (_hasJustHit) return;
        _hasJustHit = true;
        StatusChanged.Raise();
    }

    /// <summary>Without an action it is a shot of the ship's own rhythm.</summary>
    private void PerformAttack(int action = -1)
    {
        if (_model is null) return;
        var shot = new FireEvent { shotId = ++_nextShotId, directAttackAction = action };
        if (!shot.IsDirectAttack) ScheduleNextAttack();
        if (FireSuppressed)
        {
            _log.LogFire(shot with { suppressed = true });
            return;
        }

        var hit = _hits[_nextShotId % _hits.Length];
        (hit.id, hit.useSuper, hit.processed, hit.critical, hit.critBonus) = (_nextShotId, shot.IsDirectAttack, false, false, 0);
        (hit.shieldDamage, hit.hullDamage, hit.reflectedDamage) = (0, 0, 0);
        // The order of the two rolls is part of what the server checks.
        (shot.hitTarget, shot.hitRoll) = (HitTarget, Roll());
        if (shot.IsHit) Aim(hit, ref shot);
        _log.LogFire(shot);
        _statReporter.ReportAttack(shot);
        if (shot.IsDirectAttack) _model.FireSuperWeapons(_enemy!._model, hit);
        else _model.FireWeapon(_enemy!._model, hit);
    }

    private void Aim(WeaponHit hit, ref FireEvent shot)
    {
        shot.damage = shot.IsDirectAttack ? MultiplyByPercent(_stats.attack, AbilityAmountFor(shot.directAttackAction)) : _stats.attack;
        (shot.critTarget, shot.critRoll) = (CritTarget, Roll());
        if (shot.IsCritical)
        {
            (hit.critical, hit.critBonus) = (true, _stats.critDamage / 100);
            shot.damage = MultiplyByPercent(shot.damage, hit.critBonus + 100);
        }
        if (_enemy!.Shields < shot.damage) hit.hullDamage = shot.damage;
        else hit.shieldDamage = shot.damage;
        hit.deadline = Now + HitSeconds;
        _enemy._pendingHits.Add(hit);
    }

    private void CheckHitDeadlines()
    {
        // A hit takes itself out of the list.
        for (var i = _pendingHits.Count - 1; i >= 0; i--)
            if (i < _pendingHits.Count && _pendingHits[i].deadline < Now) ProcessHit(_pendingHits[i]);
    }

    /// <summary>Whoever fired gets a part of the damage back, which nothing reduces.</summary>
    private long Reflect(int shotId, long damage)
    {
        var reflected = MultiplyByPercent(damage, _stats.reflectDamage);
        if (reflected <= 0) return 0;
        var shooter = _enemy!;
        var ofShields = (int)Math.Min(shooter.Shields, reflected);
        shooter.AddToShields(-ofShields);
        shooter.AddToHull(-Math.Min(shooter.Hull, reflected - ofShields));
        _statReporter.ReportDamageDealt(reflected);
        shooter._log.LogReflected(shotId, damage, reflected, HasStatus(UnitStatus.ShieldsCorvane));
        if (shooter.Dead) shooter.ShowDeath();
        return reflected;
    }
}
