using Space;

namespace KelmSpace;

// Fire for show, and what tells that the weapons are about to fire or can't.
public sealed partial class SpaceShipModel
{
    private const float BlasterShare = 0.7f;

    // Used in turns: each has landed long before its turn comes again.
    private readonly WeaponHit[] _showHits = [.. Enumerable.Range(0, 16).Select(static _ => new WeaponHit())];
    private readonly List<SceneObject> fizzles = [];
    private int _showHit;
    private SpaceShipModel? _continuousTarget;
    private double _nextContinuousShot;
    private bool _weaponState;

    public WeaponChargeFx? weaponChargeFx;

    /// <summary>How much of the fire for show goes past.</summary>
    public float missChance { get; set; } = 0.5f;

    /// <summary>The least and the most seconds between its shots.</summary>
    public Vector2 intervalFireRange { get; set; } = new(1.2f, 2);

    /// <summary>Whether the weapons work. Once they fail, every muzzle fizzles.</summary>
    public bool weaponState
    {
        get => _weaponState;
        set
        {
            if (_weaponState == value) return;
            _weaponState = value;
            foreach (var fizzle in fizzles) Recycle(fizzle);
            fizzles.Clear();
            if (!value) Fizzle();
        }
    }

    /// <summary>Fires at another ship, for show, until that one is lost.</summary>
    public void FireContinuously(SpaceShipModel opponent) => (_continuousTarget, _nextContinuousShot) = (opponent, Clock.Time);

    public void StopFireContinuously() => _continuousTarget = null;

    /// <summary>Gives one volley, for show. If this ship wins, its first shot that lands is the other's end.</summary>
    public void CreateBackgroundShots(SpaceShipModel opponent, bool iWin)
    {
        var (hits, extra) = (Chance.Range(1, 3), Chance.Range(0, 2));
        var count = iWin ? 1 : hits + extra;
        if (iWin) hits = 1;
        for (var i = 0; i < count; i++)
        {
            var due = (float)i / count;
            var type = Chance.Value > 1 - BlasterShare ? BattleWeaponType.Blaster : BattleWeaponType.Torpedo;
            QueueShot(opponent, new(ShowHit(i < hits), type, due + Chance.Range(0, 0.4f * due)));
        }
        if (!iWin) return;
        opponent.OnHitByWeapon -= OpponentBackgroundDeath;
        opponent.OnHitByWeapon += OpponentBackgroundDeath;
    }

    /// <summary>Fires once past the opponent, for show, if it has such a weapon.</summary>
    public void FireAcrossBow(BattleWeaponType type)
    {
        if (opponent is { } other && weapons.Exists(weapon => (weapon.weaponType & type) != 0)) QueueShot(other, new(ShowHit(isHit: false), type));
    }

    /// <summary>Shows that the next attack is being prepared.</summary>
    public void ScheduleChargeFx(float timeToNextAttack, float duration) => weaponChargeFx?.Schedule(timeToNextAttack, duration);

    public void CancelChargeFx() => weaponChargeFx?.Clear();

    private static void OpponentBackgroundDeath(BattleWeaponType weaponType, WeaponHit hit, SpaceShipModel target)
    {
        target.OnHitByWeapon -= OpponentBackgroundDeath;
        target.PlayBoomFx(DeathForce);
    }

    private void FireForShow()
    {
        if (_continuousTarget is null || _nextContinuousShot >= Clock.Time) return;
        if (_continuousTarget.IsDestroyed || _continuousTarget.isDead)
        {
            _continuousTarget = null;
            return;
        }
        _nextContinuousShot = Clock.Time + Chance.Range(intervalFireRange.X, intervalFireRange.Y);
        FireWeapon(_continuousTarget, new(ShowHit(1 - missChance > Chance.Value)));
    }

    /// <summary>A hit that counts nowhere.</summary>
    private WeaponHit ShowHit(bool isHit)
    {
        var hit = _showHits[_showHit++ % _showHits.Length];
        (hit.id, hit.processed, hit.hullDamage) = (_showHit, true, isHit ? 1 : 0);
        return hit;
    }

    private void Fizzle()
    {
        foreach (var weapon in weapons)
        {
            if (weapon.bullet is null || Sample(weapon.bullet)?.fizzle is not { } template) continue;
            foreach (var muzzle in weapon.weaponMuzzles)
            {
                var fizzle = ObjectPool.Spawn(template, muzzle.Transform.Position, muzzle.Transform.Rotation, kPoolName)!;
                fizzle.SetParent(Object, keepWorld: true);
                fizzles.Add(fizzle);
            }
        }
    }
}
