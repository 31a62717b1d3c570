/*
 * Lets two ship models fire at each other without the film around them, and checks shots, hits,
 * status effects, repairs and the loss of a ship. The constructor loads both and waits for their
 * hulls; each test then calls Prepare, which must come before the fighting, and goes on by Frames
 * or RunUntil. Effects are mostly recognised by the names of pooled objects, through Shown.
 * CleanUp ends a battle and empties the ships' part of the pool, which Dispose resets in any case.
 */
using CorvaneEngine;
using KelmSpace;
using ShipBattle;
using Tests.Features.Battles;

namespace Tests;

/// <summary>Two ships that fight in space, without a window.</summary>
public sealed class BattleShipTests : GameTest
{
    private readonly SpaceShipModel _ours, _theirs;

    public BattleShipTests()
    {
        LoadConfig();
        LoadContent();
        _ours = Add("model_cruiser", new(0, 0, 0), 0);
        // About 14.2 away from ours, the root of 4 + 1 + 196, and turned to face it. The distance
        // that a miss must fly depends on this place.
        _theirs = Add("model_warship", new(2, 1, 14), 180);
        // Create returns before the hull has its skin, so the tests start only when both are
        // filled.
        RunUntil(() => !_ours.hull.Skin.IsEmpty && !_theirs.hull.Skin.IsEmpty);
        Frames(2);
    }

    public override void Dispose()
    {
        // The pool is static and would carry its objects over into the next test.
        ObjectPool.Reset();
        base.Dispose();
    }

    [Fact]
    public void ABattleMakesNothingWhileItRunsAndLeavesNothingBehind()
    {
        // Together with the seed of the simulation this makes the course of the battle repeatable.
        Chance.Seed(1);
        // Counted before Prepare, so that CleanUp must also take away whatever the preparation
        // adds.
        var before = Objects;
        Prepare();
        var fight = new BattleSimulation(SampleBattle.Make(), new Random(5), new(_ours), new(_theirs)) { IsAutomatic = true };
        // The simulation decides on a hit, but it is processed only when the shot has landed on
        // the model.
        _ours.OnHitByWeapon += (_, hit, _) => fight.ProcessHit(onPlayer: true, hit);
        _theirs.OnHitByWeapon += (_, hit, _) => fight.ProcessHit(onPlayer: false, hit);
        // Ten seconds fill the pool. From then on shots and effects must be served from what is
        // there.
        Fight(10);
        var objects = Objects;
        Fight(165);
        // Had the battle ended early, an unchanged count would prove nothing about a running one.
        Assert.True(fight.IsOngoing);
        Assert.Equal(objects, Objects);

        CleanUp();
        Assert.Equal(before, Objects);

        void Fight(int seconds)
        {
            for (var i = 0; i < seconds * 60; i++)
            {
                fight.Update(1 / 60f);
                Frames();
            }
        }
    }

    /// <summary>The shield lights up where the line of fire meets it, and the hull stays whole.</summary>
    [Fact]
    public void AShieldTakesItsShotsOnTheSideTheyComeFrom()
    {
        Prepare();
        for (var i = 0; i < 12; i++)
        {
            var hit = new WeaponHit { shieldDamage = 100 };
            Vector3 at = default;
            void Note(BattleWeaponType type, WeaponHit landed, SpaceShipModel target)
            {
                // The very record that was fired must arrive, not one with equal values.
                Assert.Same(hit, landed);
                // The marker stands where the shot lands. In the shield's own space the shield is
                // a ball of radius 1, which the check of the length relies on.
                at = target.shield!.Transform.ToLocal(SceneTree.FindAll<AttackMissPosition>().Single().Transform.Position);
            }
            _theirs.OnHitByWeapon += Note;
            _ours.FireWeapon(_theirs, new(hit));
            RunUntil(() => at != default);
            // Each round has its own Note with its own hit. One that stayed would compare the next
            // shot with an old record and fail.
            _theirs.OnHitByWeapon -= Note;
            Assert.Equal(1, at.Length, 0.01f);
            // A positive product means that the point lies on the shooter's half: (0, 0, 1) with a
            // shooter at (0, 0, 5) gives 5, the far side would give -5.
            Assert.True(Vector3.Dot(at, _theirs.shield!.Transform.ToLocal(_ours.Transform.Position)) > 0, $"{at}");
            Assert.True(_theirs.shield.HitsSeen > 0);
            // Two seconds for the light to fade, so that no round sees that of the one before.
            Frames(120);
        }
        Assert.Empty(Shown("HullFire"));
        Assert.Equal(0, _theirs.shield!.HitsSeen);
    }

    [Fact]
    public void AMissFliesPastAndDoesNothing()
    {
        Prepare();
        var (fired, landed) = (new List<bool>(), new List<Vector3>());
        _ours.OnFireWeapon += (_, isHit) => fired.Add(isHit);
        // The target's event is raised for a miss as well, with the marker at the end of the
        // flight.
        _theirs.OnHitByWeapon += (_, _, _) => landed.Add(SceneTree.FindAll<AttackMissPosition>().Single().Transform.Position);
        // A hit without any damage is fired as a miss. Twice the distance of 14.2 is about 28, the
        // middle of the range allowed below.
        _ours.FireWeapon(_theirs, new(new()));
        RunUntil(() => landed.Count == 1);
        Assert.Equal([false], fired);
        // Twice as far away as the target, and beside it.
        Assert.InRange(Vector3.Distance(landed[0], _ours.Transform.Position), 20, 40);
        Frames(30);
        Assert.Equal((0, 0), (_theirs.shield!.HitsSeen, Shown("HullFire").Count()));
    }

    [Fact]
    public void AShotWaitsForAMuzzleThatSeesItsTarget()
    {
        Prepare();
        var fired = new List<BattleWeaponType>();
        _ours.OnFireWeapon += (type, _) => fired.Add(type);
        // Turned round on the spot, the ship has no muzzle that sees the target, so both shots
        // must wait.
        _ours.Transform.LocalAngles = new(0, 180, 0);
        // Records are used again, and the id tells whose they are. After the change to 2 the
        // waiting shot no longer belongs to its record and is dropped; only the torpedo is fired.
        var used = new WeaponHit { id = 1, hullDamage = 5 };
        _ours.FireWeapon(_theirs, new(new() { hullDamage = 5 }, BattleWeaponType.Torpedo));
        _ours.FireWeapon(_theirs, new(used));
        Frames(60);
        Assert.Empty(fired);
        // Meanwhile the record of one of them has become that of another shot.
        used.id = 2;
        _ours.Transform.LocalAngles = Vector3.Zero;
        Frames(60);
        Assert.Equal([BattleWeaponType.Torpedo], fired);
    }

    [Fact]
    public void AbilitiesFireTheSpecialWeaponsOrAVolley()
    {
        Prepare();
        var fired = 0;
        _ours.OnFireWeapon += (_, _) => fired++;
        _ours.FireSuperWeapons(_theirs, new(new() { hullDamage = 5, useSuper = true }));
        Frames(180);
        // Each muzzle fires as often as its weapon says: a weapon with a count of 3 and 2 muzzles
        // adds 6.
        Assert.Equal(_ours.weapons.Sum(weapon => weapon.superFireCount * weapon.weaponMuzzles.Count), fired);

        // Without special shots to fire, the ability falls back on a volley of six.
        foreach (var weapon in _ours.weapons) weapon.superFireCount = 0;
        fired = 0;
        _ours.FireSuperWeapons(_theirs, new(new() { hullDamage = 5 }));
        Frames(300);
        Assert.Equal(6, fired);
    }

    /// <summary>The map's ship fights again and again, whatever it was doing when a battle ended.</summary>
    [Fact]
    public void AShipCanFightAgainAfterABattleThatEndedInItsMidst()
    {
        for (var battle = 0; battle < 2; battle++)
        {
            Prepare();
            var fired = 0;
            void Count(BattleWeaponType type, bool isHit) => fired++;
            _ours.OnFireWeapon += Count;
            for (var i = 0; i < 5; i++) _ours.FireWeapon(_theirs, new(new() { hullDamage = 5 }));
            _ours.ScheduleChargeFx(1, 1);
            _ours.RepairHullFor(1.5f);
            _ours.SetStatusFX(UnitStatus.Boarding);
            _ours.FireContinuously(_theirs);
            Frames(3);
            // Continuous fire may add shots of its own, so the count is cut at five: at least the
            // five single shots must have gone off.
            Assert.Equal((5, true, true), (Math.Min(fired, 5), _ours.hullRepairState, _ours.weaponChargeFx!.IsPlaying));
            _ours.OnFireWeapon -= Count;
            _ours.RemoveStatus();
            CleanUp();
            Assert.Equal((false, false), (_ours.hullRepairState, _ours.weaponChargeFx.IsPlaying));
            // Inactive objects are searched too, so none may be left waiting in the pool either.
            Assert.Empty(SceneTree.FindAll<ObjectPooledObject>(includeInactive: true));
        }
    }

    [Fact]
    public void NoFlamesGiveAwayACloakedShip()
    {
        Prepare();
        _ours.FireWeapon(_theirs, new(new() { hullDamage = 10 }));
        RunUntil(() => Shown("HullFire").Any());
        _theirs.SetStatusFX(UnitStatus.Cloak);
        // Checked without a frame in between: the flames go out with the call itself.
        Assert.Empty(Shown("HullFire"));
        // This one was on its way.
        _ours.FireWeapon(_theirs, new(new() { hullDamage = 10 }));
        Frames(180);
        Assert.Empty(Shown("HullFire"));
    }

    [Fact]
    public void ADuelInTheBackgroundEndsWithAWreck()
    {
        Prepare();
        // The wreck for this class is made ready ahead, while frames go on; the ship is lost only
        // after that.
        RunUntil(() => Space.ShipWreck.Prepare(_theirs.hull.Class).IsCompleted);
        _ours.FireWeapon(_theirs, new(new() { hullDamage = 10 }));
        RunUntil(() => Shown("HullFire").Any());
        _ours.CreateBackgroundShots(_theirs, iWin: true);
        RunUntil(() => _theirs.isDead);
        Frames(30);
        Assert.False(_theirs.hull.IsShown);
        var wreck = SceneTree.FindAll<Space.ShipWreck>().Single();
        // A fire hangs on a piece, and the piece on the wreck, hence the parent of the parent. The
        // flames of the lost ship have moved over to its wreck.
        Assert.All(Shown("HullFire"), fire => Assert.Equal(wreck.Object, fire.Parent!.Parent));
        // ToList keeps the places of this moment. Four seconds later each piece must be farther
        // from the wreck's middle.
        var pieces = wreck.Object.Children.Select(piece => piece.Transform.LocalPosition).ToList();
        Frames(60 * 4);
        Assert.All(wreck.Object.Children.Zip(pieces), pair => Assert.True(pair.First.Transform.LocalPosition.Length > pair.Second.Length));
        Frames(60);
        Assert.Empty(Shown("HullFire"));
        // The flames are out 5.5 seconds after the wait for the loss has ended, the wreck itself
        // is gone after 10.5.
        Frames(60 * 5);
        Assert.Empty(SceneTree.FindAll<Space.ShipWreck>());

        // The player's own ship asks first.
        SpaceShipModel? lost = null;
        _ours.Death(isPlayer: true, 7);
        _ours.OnDeath += ship => lost = ship;
        // For the player's ship, Death hands the model to OnDeath and leaves isDead unset. A call
        // before anybody listened doesn't stop a later one.
        _ours.Death(isPlayer: true, 7);
        Assert.Equal((_ours, false), (lost, _ours.isDead));
    }

    /// <summary>The camera may have gone on to its next shot while the fire was on its way, with other ships in the background.</summary>
    [Fact]
    public void AShipThatHasLeftThePictureIsLostUnseen()
    {
        Prepare();
        _ours.CreateBackgroundShots(_theirs, iWin: true);
        // The marker shows that a shot is under way; only then does the target leave the picture.
        RunUntil(() => SceneTree.FindAll<AttackMissPosition>().Any());
        _theirs.Object.SetActive(false);
        RunUntil(() => _theirs.isDead);
        Assert.Empty(SceneTree.FindAll<Space.ShipWreck>(includeInactive: true));
        Assert.DoesNotContain(Logged, entry => entry.Level >= LogLevel.Error);
    }

    /// <summary>Whoever comes into the picture again doesn't bring the light of an old shot along.</summary>
    [Fact]
    public void AShotEndsWithTheShipThatLeavesThePicture()
    {
        Prepare();
        _ours.FireWeapon(_theirs, new(new() { hullDamage = 10 }, BattleWeaponType.Torpedo));
        RunUntil(() => Shown("TorpedoShot").Any());
        Assert.Single(Shown("TorpedoFlash"));
        _ours.Object.SetActive(false);
        // Called while the ship is inactive, and must still give back a torpedo that is in flight.
        _ours.EndShots();
        Assert.Empty(Shown("TorpedoShot"));
        _ours.Object.SetActive(true);
        Assert.Empty(Shown("TorpedoFlash"));
    }

    [Fact]
    public void TheShipShowsWhatTheBattleSaysOfIt()
    {
        Prepare();
        _ours.SetStatusFX(UnitStatus.Cloak | UnitStatus.Boarding);
        Frames(45);
        // Cloaking takes about 90 frames: 45 bring it to one half, and after 105 it is complete.
        Assert.InRange(_ours.hull.Cloak, 0.4f, 0.6f);
        Frames(60);
        Assert.Equal((1, 1), (_ours.hull.Cloak, Shown("ShipBoarding").Count()));
        _ours.SetStatusFX(UnitStatus.Cloak);
        Assert.Empty(Shown("ShipBoarding"));
        _ours.RemoveStatus();
        Frames(100);
        Assert.Equal(0, _ours.hull.Cloak);

        (_ours.opponent, _theirs.opponent) = (_theirs, _ours);
        _ours.ShowStatus(UnitStatus.Position | UnitStatus.ShieldsCorvane);
        // One sign belongs on the ship itself and the other on its opponent, which is why both
        // opponents are set first.
        Assert.Equal((_ours.Object, _theirs.Object), (Shown("ShipAdvantage").Single().Parent, Shown("ShipJammed").Single().Parent));
        _ours.ShowStatus(UnitStatus.BoardingBlocked);
        // A new status replaces the old one, and the signs that are no longer named disappear at
        // once.
        Assert.Equal((0, 0, 1), (Shown("ShipAdvantage").Count(), Shown("ShipJammed").Count(), Shown("ShipRepelled").Count()));
        _ours.RemoveStatus();
        Assert.Empty(Shown("ShipRepelled"));

        _ours.RepairShieldsFor(1.5f);
        Frames(60);
        // A second call doesn't prolong a repair that is running. It ends 1.5 s, or 90 frames,
        // after the first: still on at frame 85, over at 95.
        _ours.RepairShieldsFor(1.5f);
        Frames(25);
        Assert.True(_ours.shieldRepairState);
        Frames(10);
        Assert.False(_ours.shieldRepairState);

        // A charge is never longer than the time that is left.
        _ours.ScheduleChargeFx(2, 3);
        Assert.True(_ours.weaponChargeFx!.IsPlaying);
        // Two seconds are 120 frames, so the charge is over although three seconds were left. With
        // no time left, as below, it isn't shown at all.
        Frames(125);
        Assert.False(_ours.weaponChargeFx.IsPlaying);
        _ours.ScheduleChargeFx(2, 0);
        Assert.False(_ours.weaponChargeFx.IsPlaying);
    }

    /// <summary>
    /// Finds active objects only; those that rest in the pool don't count as shown.
    /// </summary>
    private static IEnumerable<SceneObject> Shown(string template) => SceneTree.FindAll<ObjectPooledObject>().Select(o => o.Object).Where(o => o.Name == template);

    /// <summary>
    /// Counts resting objects as well, so a pool that grows during a battle is noticed.
    /// </summary>
    private static int Objects => SceneTree.FindAll<Component>(includeInactive: true).Count;

    /// <summary>
    /// Create comes only after the load is done. The mount gives the model its place and its turn
    /// about the vertical axis.
    /// </summary>
    private static SpaceShipModel Add(string name, Vector3 at, float turn)
    {
        var loading = SpaceShipModel.LoadModel(name, isPlayer: true);
        RunUntil(() => ((IWait)loading).IsDone);
        var mount = new SceneObject("mount");
        (mount.Transform.Position, mount.Transform.LocalAngles) = (at, new(0, turn, 0));
        return SpaceShipModel.Create(name, isPlayer: true, mount);
    }

    private void Prepare()
    {
        foreach (var ship in (SpaceShipModel[])[_ours, _theirs])
        {
            ship.BeginBattle();
            ship.inCombat = true;
        }
    }

    /// <summary>
    /// The counterpart of Prepare. The pooled objects go after both ships have let go of theirs,
    /// and a frame passes before anything is counted.
    /// </summary>
    private void CleanUp()
    {
        _ours.CleanupAfterCombat();
        _theirs.CleanupAfterCombat();
        ObjectPool.DestroyByGroupName(SpaceShipModel.kPoolName);
        Frames();
    }
}
