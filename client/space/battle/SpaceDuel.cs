/*
 * Stages a fight that runs by itself, with the ship models and weapons of ordinary battles. Begin
 * creates the object and starts Prepare, which loads both ships, places them, adds a camera and
 * then starts one Fight routine for each side. Fight waits, takes a record from Next and fires
 * with it; the outcome of a shot is drawn by chance before it flies. Both routines share the ring
 * of records and the shot counter.
 */
using System.Collections;

namespace KelmSpace;

/// <summary>Two ships that fight without end near the player's own, for looking at what battles show and for measuring it.</summary>
public sealed class SpaceDuel : Component
{
    private const int CameraLayer = 8, HitPercent = 75, CriticalPercent = 15;
    private const float AbilityTime = 4, ShieldTime = 3;

    // A hit has landed long before its record is used again.
    private readonly WeaponHit[] _hits = [.. Enumerable.Range(0, 128).Select(static _ => new WeaponHit())];
    private int _shots;
    private double _start;

    /// <summary>Seconds between the shots of each ship.</summary>
    public float Pace { get; set; } = 0.55f;

    /// <summary>
    /// Null until Prepare has loaded both models, as is Theirs.
    /// </summary>
    public SpaceShipModel? Ours { get; private set; }
    public SpaceShipModel? Theirs { get; private set; }

    /// <summary>Begins one; it is there as soon as both ships have been loaded.</summary>
    public static SpaceDuel Begin(string ours, string theirs)
    {
        var duel = new SceneObject("duel").Add<SpaceDuel>();
        // Above the traffic, with the same view as the ship's.
        duel.Transform.Position = (SpaceShip.instance?.Transform.Position ?? Vector3.Zero) + new Vector3(0, 60, 0);
        // The position must be set first, since the direction is reckoned from it. Without a
        // postcard camera the rotation is left alone.
        if (FeatureSetup.currentSetup?.postcardCamera is { } view) duel.Transform.Rotation = Angles.Look(view.Position - duel.Transform.Position);
        duel.StartRoutine(duel.Prepare(ours, theirs));
        return duel;
    }

    /// <summary>
    /// LightSheet and the ships' shots spawn under this name too, so this reaches beyond what the
    /// duel itself created.
    /// </summary>
    protected override void OnDestroyed() => ObjectPool.DestroyByGroupName(SpaceShipModel.kPoolName);

    private IEnumerator Prepare(string ours, string theirs)
    {
        yield return SpaceShipModel.LoadModel(ours, isPlayer: true);
        yield return SpaceShipModel.LoadModel(theirs, isPlayer: false);
        // Places are relative to the duel. The other ship stands about twice as far ahead, is
        // scaled up, and heads almost the opposite way.
        Ours = Place(ours, true, new(-2.2f, -0.22f, 8.3f), new(0.84f, 0.15f, 0.55f), new(0.05f, 1, -0.46f), 0.92f);
        Theirs = Place(theirs, false, new(5.2f, 0.95f, 16.5f), new(-0.84f, -0.16f, -0.56f), new(-0.12f, 1, -0.36f), 1.62f);
        Theirs.ShowAsOpponent();
        var shot = new SceneObject("camera", Object).Add<LayeredCamShot>();
        (shot.camLayer, shot.weight, shot.cam.FieldOfView) = (CameraLayer, 1, 42);
        // Must be set before the fights start, because Next counts the shield phases from it.
        _start = Clock.Time;
        StartRoutine(Fight(Ours, Theirs));
        StartRoutine(Fight(Theirs, Ours));
    }

    private SpaceShipModel Place(string name, bool isPlayer, Vector3 at, Vector3 ahead, Vector3 up, float scale)
    {
        var mount = new SceneObject(isPlayer ? "ours" : "theirs", Object);
        (mount.Transform.LocalPosition, mount.Transform.LocalRotation, mount.Transform.LocalScale) = (at, Angles.Look(ahead, up), Vector3.One * scale);
        var ship = SpaceShipModel.Create(name, isPlayer, mount);
        ship.BeginBattle();
        ship.inCombat = true;
        return ship;
    }

    private IEnumerator Fight(SpaceShipModel ship, SpaceShipModel other)
    {
        // The first ability comes after 1.2 to 4 seconds, drawn separately for each ship, so that
        // the two don't fire theirs in step.
        var nextAbility = Clock.Time + AbilityTime * Chance.Range(0.3f, 1);
        while (!ship.isDead && !other.isDead)
        {
            yield return Wait.Seconds(Pace * Chance.Range(0.8f, 1.2f));
            // An ability takes the place of an ordinary shot, so it comes at the first shot after
            // its time, not exactly on it.
            var useSuper = Clock.Time > nextAbility;
            var hit = Next(useSuper);
            if (!useSuper) ship.FireWeapon(other, new(hit));
            else
            {
                ship.FireSuperWeapons(other, new(hit));
                nextAbility = Clock.Time + AbilityTime;
            }
        }
    }

    private WeaponHit Next(bool useSuper)
    {
        // Counting up first gives shot 1 the record at index 1, and shot 128 the one at index 0.
        // Shot 129 overwrites the first record, at the default pace some 35 seconds later.
        var hit = _hits[++_shots % _hits.Length];
        // Shields take the damage in the first half of each 6 seconds: at 7 s the remainder is 1,
        // so the shield is hit; at 4 s it is the hull. A miss has no damage and is never critical,
        // so about 11 shots in 100 are critical.
        var (isHit, hasShields) = (Chance.Range(0, 100) < HitPercent, (Clock.Time - _start) % (2 * ShieldTime) < ShieldTime);
        (hit.id, hit.useSuper, hit.critical) = (_shots, useSuper, isHit && Chance.Range(0, 100) < CriticalPercent);
        (hit.shieldDamage, hit.hullDamage) = (isHit && hasShields ? 100 : 0, isHit && !hasShields ? 100 : 0);
        return hit;
    }
}
