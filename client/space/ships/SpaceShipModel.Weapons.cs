using ShipBattle;

namespace KelmSpace;

// Weapons: who fires, at what, and what is seen where the shot lands.
public sealed partial class SpaceShipModel : IBattleShipModel
{
    /// <summary>The pool of everything that battles show.</summary>
    public const string kPoolName = "combat";

    private const string AimTemplate = "AttackTarget";
    private const double RetryTime = 0.01, ImpactTime = 1, FireTime = 12;
    private const int ShotsInsteadOfSuper = 6, AimTries = 8, MostFires = 6;

    private readonly List<(double Time, SpaceShipModel Target, WeaponShot Shot, bool IsSuper)> _queuedShots = [];
    private readonly List<SuperFire> _superFires = [];
    private readonly List<FireContext> _fireContexts = [];
    private readonly Stack<FireContext> _spareContexts = new();
    private readonly List<(double Until, SceneObject Effect, bool IsFire)> _passingEffects = [];

    private AudioSource? weaponAudio;

    public List<Weapon> weapons = [];

    /// <summary>A shot has left one of its muzzles: with what, and whether it will hit.</summary>
    public event Action<BattleWeaponType, bool>? OnFireWeapon;

    /// <summary>A shot has arrived at this ship; a miss, which does no damage, too.</summary>
    public event Action<BattleWeaponType, WeaponHit, SpaceShipModel>? OnHitByWeapon;

    /// <summary>Each side of a battle fires in a colour of its own.</summary>
    public static Color enemyColor => new(1, 0.4f, 0.2f);

    public Color weaponColor { get; set; } = new(0.3f, 0.72f, 1);

    /// <summary>Templates of the fires that hits leave on the hull.</summary>
    public string[] shipHitFX { get; set; } = ["HullFire"];

    /// <summary>One burst of an ability: a muzzle, and how often it fires yet.</summary>
    private readonly record struct SuperFire(double Time, WeaponMuzzle Muzzle, SpaceShipModel Target, WeaponShot Shot, Vector3 Offset, int Left);

    void IBattleShipModel.FireWeapon(IBattleShipModel? target, WeaponHit hit) => FireWeapon(target as SpaceShipModel, new(hit));
    void IBattleShipModel.FireSuperWeapons(IBattleShipModel? target, WeaponHit hit) => FireSuperWeapons(target as SpaceShipModel, new(hit));

    /// <summary>Fires from one muzzle that the target lies before; until there is one, the shot waits.</summary>
    public void FireWeapon(SpaceShipModel? target, WeaponShot shot)
    {
        if (target.Live() is null) return;
        var point = FindTargetPoint(target!);
        var total = 0;
        WeaponMuzzle? chosen = null;
        foreach (var weapon in weapons)
        {
            if ((weapon.weaponType & shot.weaponType) == 0) continue;
            foreach (var muzzle in weapon.weaponMuzzles)
            {
                if (!CheckFiringAngle(weapon, muzzle, point)) continue;
                total += weapon.weight;
                if (Chance.Range(0, total) <= weapon.weight) chosen = muzzle;
            }
        }
        if (chosen is not null) FireFromMuzzle(chosen, target!, point, shot);
        else QueueShot(target!, shot with { timeStamp = (float)RetryTime });
    }

    /// <summary>Fires all special weapons that can; a ship without any gives a volley.</summary>
    public void FireSuperWeapons(SpaceShipModel? target, WeaponShot shot)
    {
        if (target.Live() is null) return;
        var (hasSuper, fires) = (false, false);
        foreach (var weapon in weapons)
        {
            if (weapon.superFireCount <= 0) continue;
            hasSuper = true;
            foreach (var muzzle in weapon.weaponMuzzles)
            {
                if (!CheckFiringAngle(weapon, muzzle, target!.Transform.Position)) continue;
                fires = true;
                var start = Clock.Time + Chance.Range(0, weapon.superFireVariance);
                _superFires.Add(new(start, muzzle, target, shot, FindTargetOffset(target), weapon.superFireCount));
            }
        }
        if (!hasSuper)
            for (var i = 0; i < ShotsInsteadOfSuper; i++) FireWeapon(target, shot);
        else if (!fires) _queuedShots.Add((Clock.Time + RetryTime, target!, shot, true));
    }

    /// <summary>The camera has jumped to another shot, and the ships with it.</summary>
    public void BeginShot()
    {
        foreach (var context in _fireContexts) context.OnCameraCut();
    }

    /// <summary>A place on the hull of a target, in the target's own space, and on the side that this ship sees.</summary>
    public Vector3 FindTargetOffset(SpaceShipModel target)
    {
        var from = target.Transform.ToLocal(Transform.Position);
        var point = Vector3.Zero;
        for (var tries = 0; tries < AimTries; tries++)
        {
            var v = Chance.Range(1, Math.Max(2, target.hull.Skin.Length));
            point = target.CollisionPointOnMesh(v);
            if (Vector3.Dot(target.CollisionNormalOnMesh(v), from - point) > 0) break;
        }
        return point;
    }

    public Vector3 FindTargetPoint(SpaceShipModel target) => target.Transform.ToWorld(FindTargetOffset(target));

    /// <summary>A point of the hull by its number, in the ship's own space; 0 gives any.</summary>
    public Vector3 CollisionPointOnMesh(int v) => Find(v) is { } vertex ? Transform.ToLocal(hull.Transform.ToWorld(vertex.Position)) : Vector3.Zero;

    /// <summary>Which way the hull faces at a point.</summary>
    public Vector3 CollisionNormalOnMesh(int v) => Find(v) is { } vertex ? (hull.Transform.LocalRotation * vertex.Normal).Normalized : Vector3.Zero;

    public void SetWeaponsAudioVolume(float volume)
    {
        if (volume is >= 0 and <= 1) weaponAudio?.Volume = volume;
    }

    private void StartWeapons()
    {
        weaponAudio = Object.Add<AudioSource>();
        weaponAudio.Group = Mixer.Main.Find("ship_combat");
        for (var i = 0; i < weapons.Count; i++)
            foreach (var muzzle in weapons[i].weaponMuzzles) muzzle.Calibrate(i);
    }

    private void RunWeapons()
    {
        // What is added meanwhile waits for the next frame. Each is taken out before it is fired, since that may add others.
        for (int i = 0, left = _queuedShots.Count; left > 0; left--)
        {
            var queued = _queuedShots[i];
            if (queued.Time > Clock.Time)
            {
                i++;
                continue;
            }
            _queuedShots.RemoveAt(i);
            if (queued.Target.IsDestroyed || queued.Target.isDead || queued.Shot.IsStale) continue;
            if (queued.IsSuper) FireSuperWeapons(queued.Target, queued.Shot);
            else FireWeapon(queued.Target, queued.Shot);
        }
        for (var i = _superFires.Count - 1; i >= 0; i--)
            if (_superFires[i].Time <= Clock.Time) Continue(i);
        for (var i = 0; i < _fireContexts.Count; i++)
            if (_fireContexts[i] is { IsLaunched: false } context && context.LaunchTime <= Clock.Time) context.Launch();
        for (var i = _passingEffects.Count - 1; i >= 0; i--)
        {
            if (_passingEffects[i].Until > Clock.Time) continue;
            Recycle(_passingEffects[i].Effect);
            _passingEffects.RemoveAt(i);
        }
    }

    private void Continue(int index)
    {
        var fire = _superFires[index];
        _superFires.RemoveAt(index);
        if (fire.Target.IsDestroyed || fire.Shot.IsStale) return;
        FireFromMuzzle(fire.Muzzle, fire.Target, fire.Target.Transform.ToWorld(fire.Offset), fire.Shot);
        var weapon = weapons[fire.Muzzle.weaponIndex];
        var pause = weapon.superFireInterval + Chance.Range(0, weapon.superFireVariance);
        if (fire.Left > 1) _superFires.Add(fire with { Time = Clock.Time + pause, Left = fire.Left - 1 });
    }

    private void QueueShot(SpaceShipModel target, WeaponShot shot) => _queuedShots.Add((Clock.Time + shot.timeStamp, target, shot, false));

    private static bool CheckFiringAngle(Weapon weapon, WeaponMuzzle muzzle, Vector3 point) =>
        muzzle.IsAtRest && Vector3.Dot(muzzle.Transform.Forward, point - muzzle.Transform.Position) > weapon.firingAngle;

    private void FireFromMuzzle(WeaponMuzzle muzzle, SpaceShipModel target, Vector3 point, WeaponShot shot)
    {
        if (shot.hit.shieldDamage > 0) point = ConvertHullToShield(muzzle, target, point);
        Fire(muzzle, target, point, shot.hit);
    }

    private static Vector3 ConvertHullToShield(WeaponMuzzle muzzle, SpaceShipModel target, Vector3 point) =>
        target.shield?.Meet(muzzle.Transform.Position, point) ?? point;

    private void Fire(WeaponMuzzle muzzle, SpaceShipModel target, Vector3 point, WeaponHit hit)
    {
        if (isDead) return;
        var curWeapon = weapons[muzzle.weaponIndex];
        if (curWeapon.BulletFor(hit) is not { } template)
        {
            Log.Error("Current Weapon or bullet is null");
            return;
        }
        var isHit = hit.hullDamage >= 1 || hit.shieldDamage > 0;
        var aim = ObjectPool.Spawn(AimTemplate, point, Quaternion.Identity, kPoolName)!;
        aim.SetParent(target.Object.Parent ?? target.Object, keepWorld: true);
        var miss = aim.GetOrAdd<AttackMissPosition>();
        if (isHit) miss.Release();
        else miss.Setup(muzzle.Transform, target.Transform, point + 0.5f * (point - target.Transform.Position));
        OnFireWeapon?.Invoke(curWeapon.weaponType, isHit);
        if (muzzle.CanRotate) muzzle.Transform.LookAt(aim.Transform.Position, muzzle.Transform.Up);

        var bullet = ObjectPool.Spawn(template, muzzle.Transform.Position, muzzle.Transform.Rotation, kPoolName)!.Get<Projectile>()!;
        var context = _spareContexts.TryPop(out var spare) ? spare : new(this);
        _fireContexts.Add(context);
        context.Aim(muzzle, curWeapon, target, hit, aim.Transform, bullet);
    }

    /// <summary>Where a shot lands, the shield lights up, or the hull bursts open and burns.</summary>
    private void ShowImpact(FireContext shot)
    {
        var (hit, target, at, turn) = (shot.weaponHit, shot.target, shot.targetTrans.Position, shot.weaponMuzzle.Transform.Rotation);
        // A ship that has just left or burst shows nothing of it.
        if (target.isDead || !target.hull.Object.IsActive) return;
        if (hit.shieldDamage > 0)
        {
            target.OnHit(at, hit.critical);
            if (hit.critical) target.weaponAudio?.PlayOnce(shot.bullet.soundCrit);
            return;
        }
        if (hit.hullDamage <= 0) return;
        var bullet = shot.bullet;
        if ((hit.critical ? bullet.critHit : bullet.hit) is { } effect)
        {
            ShowOn(target, effect, at, turn, ImpactTime);
            target.weaponAudio?.PlayOnce(hit.critical ? bullet.soundCrit : bullet.soundHit);
        }
        if (target.shipHitFX.Length > 0 && !target.cloakState) target.Burn(at, turn);
    }

    /// <summary>A hit leaves a fire. A ship has only so many; then the oldest goes out.</summary>
    private void Burn(Vector3 at, Quaternion turn)
    {
        var fires = 0;
        for (var i = _passingEffects.Count - 1; i >= 0; i--)
        {
            if (!_passingEffects[i].IsFire || ++fires < MostFires) continue;
            Recycle(_passingEffects[i].Effect);
            _passingEffects.RemoveAt(i);
        }
        ShowOn(this, Chance.Pick(shipHitFX), at, turn, FireTime, isFire: true);
    }

    /// <summary>Flames would give away a ship that nobody can see.</summary>
    private void PutOutFires()
    {
        foreach (var fire in _passingEffects.Where(effect => effect.IsFire)) Recycle(fire.Effect);
        _passingEffects.RemoveAll(effect => effect.IsFire);
    }

    private void ShowOn(SpaceShipModel target, string template, Vector3 at, Quaternion turn, double time, bool isFire = false)
    {
        var effect = ObjectPool.Spawn(template, at, turn, kPoolName)!;
        effect.SetParent(target.Object, keepWorld: true);
        _passingEffects.Add((Clock.Time + time, effect, isFire));
    }

    private MeshVertex? Find(int v)
    {
        var skin = hull.Skin;
        if (v == 0) v = Chance.Range(0, skin.Length);
        return v >= 0 && v < skin.Length ? skin[v] : null;
    }

    private static void Recycle(SceneObject? effect)
    {
        // It may hang on a ship that is hidden at present.
        if (effect is { IsDestroyed: false, ActiveSelf: true }) ObjectPool.RecycleInstance(effect);
    }
}
