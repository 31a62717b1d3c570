/*
 * Plays battle films at the place where the captain's ship is parked, and checks what they leave
 * behind, when shots change, how the camera moves and how ships are lost. Each test first calls
 * ArriveAtHome and then loads a setup, mostly through Load, and drives it frame by frame, counting
 * sixty frames as a second. The tests share one manager, reached through Film, and listen by
 * setting its callbacks. Fight and Run join a BattleSimulation to the film: hits that are seen go
 * back to the simulation, and its turns of advantage go on to the film. Where a setup is taken
 * down, Film.Cleanup comes before UnloadSetup.
 */
using KelmSpace;
using ShipBattle;
using Tests.Features.Battles;
using Vector3 = Engine.Vector3;

namespace Tests;

/// <summary>A battle as it is seen at the place where the captain's ship is parked.</summary>
[TakesLong(Turn.Meanwhile)]
public sealed class BattleFilmTests : SpaceTest
{
    /// <summary>
    /// One entry has a lone ship and two have pairs. Load(string) passes them, while the test of
    /// allocations passes null to keep wrecks out of its count.
    /// </summary>
    private static readonly BackgroundBattle[] _others =
        [new() { ship0 = "model_scout" }, new() { ship0 = "model_freighter", ship1 = "model_explorer" }, new() { ship0 = "model_courier", ship1 = "model_scout" }];

    /// <summary>
    /// Looked up at each use, since the manager is gone after UnloadSetup and the next load brings
    /// another. Don't keep a reference across that border.
    /// </summary>
    private static BattleShotManager Film => BattleShotManager.instance;

    /// <summary>
    /// Inactive components count too, so a thing that was only switched off still shows up as left
    /// over.
    /// </summary>
    private static int Things => SceneTree.FindAll<Component>(includeInactive: true).Count;

    /// <summary>What there is in the scene, by name: one that is too many is to be found.</summary>
    private static IEnumerable<string> Named => SceneTree.FindAll<Component>(includeInactive: true).Select(static part => $"{part.Object.Name}: {part.GetType().Name}").Order();

    /// <summary>The bundles in memory, without portraits: the labels of other captains ask for those when they are seen.</summary>
    private static string Loaded => string.Join(' ', AssetBundleManager.instance.GetAllAssetBundleNames()
        .Where(static name => AssetBundleManager.instance.IsAssetBundleLoaded(name) && !name.StartsWith("images_", StringComparison.Ordinal)));

    /// <summary>Waits until all that belongs to the place has come, the other captains too. A guest, who would leave as he likes, is taken away.</summary>
    private static void AwaitOthers()
    {
        // The debris is made beside the game.
        RunUntil(() => FlotsamDescriptor.instance is not { } field || field.Object.Children.Count == field.Layers.Count);
        // The place is at rest when a whole pass leaves the number of components as it was. With
        // 500 before and 512 after, another pass follows; with 512 and 512 the loop ends.
        int before;
        do
        {
            before = Named.Count();
            Frames(240);
            // An answer that is still on its way could add objects after the count, so the
            // requests are awaited before the comparison.
            RunUntil(() => Http.InFlight.Count == 0);
        }
        while (before != Named.Count());
        foreach (var guest in SceneTree.FindAll<DockingShip>())
        {
            // The next one is on his way, and must leave nothing either.
            guest.ships = ["model_explorer"];
            // No frame passes between switching on and destroying, so a start that needs frames is
            // cut off in its midst.
            guest.Object.SetActive(false);
            guest.Object.SetActive(true);
            guest.Object.DestroyNow();
        }
    }

    /// <summary>
    /// With true the parked model itself goes into battle and must come back as the same object.
    /// With false a courier fights in its place, and the ship has another model object afterwards.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ThePlaceIsAsBeforeOnceTheBattleIsOver(bool fightsWithTheParkedShip)
    {
        ArriveAtHome();
        AwaitOthers();
        // Named is evaluated anew whenever it is read, so ToArray is needed to hold the state
        // before the battle; otherwise the later comparison would set the present against itself.
        var (model, things, loaded, spot) = (Ship.model!, Named.ToArray(), Loaded, Ship.Transform.Position);
        // Twice, since the parked ship goes into its second battle as it came out of the first.
        for (var i = 0; i < 2; i++)
        {
            Load(fightsWithTheParkedShip ? Ship.GetModelName() : "model_courier");
            var hits = Fight(20, out _);
            // Without hits on both sides the comparison below would say little, as hardly any
            // effects would have been made.
            Assert.True(hits is { OnUs: > 0, OnThem: > 0 }, $"{hits} were seen in battle {i + 1}");
            Film.Cleanup();
            BattleShotManager.UnloadSetup(bossFight: false);
            // The ship may get its model only some frames after unloading, and the hull's skin
            // later still. Both must be there before anything is compared.
            RunUntil(() => Ship.model is { hull.Skin.IsEmpty: false });
            Frames(240);
        }

        Assert.False(BattleShotManager.exists);
        Assert.Equal(things, Named);
        Assert.Equal((loaded, spot), (Loaded, Ship.model!.Transform.Position));
        Assert.Equal(fightsWithTheParkedShip, Ship.model == model);
        Assert.False(Ship.model!.inCombat);
        Assert.False(LayeredCamMgr.Instance!.Object.Get<PropertyModifier>() is not null, "The camera still shakes");
    }

    [Fact]
    public void TheFilmMakesNothingWhileItRuns()
    {
        ArriveAtHome();
        AwaitOthers();
        // When other ships are lost, their wrecks are made.
        Load(Ship.GetModelName(), others: null);
        // These fifteen seconds are a warm-up: what is made once, at first use, is made before the
        // measurement begins.
        Fight(15, out var fight);
        // The order matters: counting Things makes a list, so the bytes are read after it and that
        // list stays out of the measurement.
        var (things, bytes) = (Things, GC.GetAllocatedBytesForCurrentThread());
        Run(fight, 60);
        // Read before Things is counted again, for the same reason. The limit below is 60 * 60 *
        // 16 = 57,600 bytes, on average 16 for each of 3,600 frames.
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Assert.Equal(things, Things);
        // A cut may cost a little, a frame nothing.
        Assert.InRange(bytes, 0, 60 * 60 * 16);
    }

    [Fact]
    public void TheBattleWaitsForTheIntroAndForNoShotAfterIt()
    {
        ArriveAtHome();
        Load("model_warship");
        Frames(60);
        // An action is asked for one second after loading, with the intro still running. It must
        // not keep the end of the intro from being told.
        Film.StartCombatShot(BattleAdvantage.Player1);
        Frames(540);
        // Whoever asks late is told all the same, and once.
        var begun = 0;
        Film.OnIntroEnd = () => begun++;
        Frames(600);
        Assert.Equal(1, begun);
    }

    [Fact]
    public void TheOpponentFiresAcrossTheBowAndHurtsNobody()
    {
        ArriveAtHome();
        Load("model_cruiser");
        var (fired, damage, shots) = (new List<(bool WillHit, bool IsPlayer)>(), 0f, 0);
        Film.OnShipFire = (_, willHit, isPlayer) => fired.Add((willHit, isPlayer));
        Film.OnShipHit = (_, _, hit) => damage += hit.hullDamage + hit.shieldDamage;
        // Notes how many shots had been fired when the intro ended. The wait below ends only if
        // that number isn't zero, so an intro without shots fails here.
        Film.OnIntroEnd = () => shots = fired.Count;
        RunUntil(() => shots > 0);
        // Two shots, both by the opponent and both announced as misses.
        Assert.Equal([(false, false), (false, false)], fired);
        // Two more seconds let the shots arrive, since damage would be reported only when they
        // land.
        Frames(120);
        Assert.Equal(0, damage);
    }

    [Fact]
    public void OnlyCaptainsWithTheAssistSkipTheIntro()
    {
        ArriveAtHome();
        Load("model_warship");
        var (environment, begun) = (CorvaneEngine.PlayerEnvironment.Get(), false);
        Film.OnIntroEnd = () => begun = true;
        // With -1 the call to ForceCompleteIntro must change nothing; with 1 the same call ends
        // the intro within five frames.
        environment.shipBattleAssistCharacterLevel = -1;
        Film.ForceCompleteIntro();
        Frames(5);
        Assert.False(begun);
        environment.shipBattleAssistCharacterLevel = 1;
        Film.ForceCompleteIntro();
        Frames(5);
        Assert.True(begun);
        Assert.True(Ship.model!.hull.Object.IsActive, "The ship has not come out of warp");
    }

    [Fact]
    public void ActionsCutTheFilmAndSmallTurnsWaitForTheirMoment()
    {
        ArriveAtHome();
        Load("model_warship");
        SkipIntro();
        var shots = 0;
        Film.OnCombatShotStart = _ => shots++;

        // Now a long look has just begun: a turn of the tide waits, an action doesn't.
        Film.ChangeAdvantage(BattleAdvantage.Player1);
        Frames(3);
        Assert.Equal(0, shots);
        Film.StartCombatShot(BattleAdvantage.Player2);
        Frames(3);
        Assert.Equal(1, shots);

        // A shot of action stays for a moment, whatever comes.
        Film.StartCombatShot(BattleAdvantage.Both);
        Frames(3);
        Assert.Equal(1, shots);
        // Longer than the moment for which an action shot is held. The action refused above isn't
        // made up for in this time: the count is still one at the next check.
        Frames(70);
        Film.ChangeAdvantage(BattleAdvantage.Player1);
        Frames(3);
        Assert.Equal(1, shots);
        Film.StartCombatShot(BattleAdvantage.Both);
        Frames(3);
        Assert.Equal(2, shots);
    }

    [Fact]
    public void EveryMomentHasShotsAndNoneComesTwiceInARow()
    {
        ArriveAtHome();
        Load("model_warship");
        // A filter is made of shot type, present advantage, next advantage and angle. The number
        // changes when a combination is added or lost.
        Assert.Equal(48, Film.Buckets.Select(static bucket => bucket.filter).Distinct().Count());
        foreach (var bucket in Film.Buckets)
        {
            // A bucket must accept the very moment its filter describes, or its shots could not be
            // found for it.
            Assert.True(bucket.Qualifies(bucket.filter.shotType, bucket.filter.currentAdvantage, bucket.filter.nextAdvantage, bucket.filter.angleType), bucket.Name);
            var seen = Enumerable.Range(0, 9).Select(_ => bucket.GetNextShot()).ToArray();
            // Nine draws give eight neighbouring pairs. A bucket with a single shot can only
            // repeat it and is left out.
            if (bucket.Shots.Length > 1) Assert.DoesNotContain(seen.Zip(seen.Skip(1)), static pair => pair.First == pair.Second);
        }
    }

    [Fact]
    public void ShipsAndCameraNeverTouchAndBothShipsAreSeenWhole()
    {
        ArriveAtHome();
        var faults = new List<string>();
        // A wide, a nearly square and a very wide picture, as the shape decides what fits in
        // beside the ships.
        foreach (var size in (Engine.Vector2[])[new(1280, 720), new(1024, 768), new(2560, 1080)])
        {
            Window.Resize((int)size.X, (int)size.Y);
            Load("model_freighter");
            SkipIntro();
            // The manager is switched off so that it doesn't cut to shots of its own while the
            // controller is given one clip after the other.
            Film.Enabled = false;
            var (ours, theirs, eye) = (Film.controller.ship1.model!, Film.controller.ship2.model!, SpaceCamera.instance.cam);
            foreach (var clip in Film.BattleClips.Where(static clip => clip.Length < 8 && clip.Name is not ("arrive" or "meet")))
            {
                Film.controller.PlayShot([clip], npcInShot: true, allowFire: true);
                // Looks twice a second: a clip of 2 s is checked after 0.5, 1, 1.5 and 2 s.
                for (var time = 0f; time < clip.Length; time += 0.5f)
                {
                    Frames(30);
                    // Asked both ways, because Touch only tests the corners of the first ship. A
                    // large hull around a small one has none of its own corners inside the small
                    // one's box.
                    if (Touch(ours, theirs) || Touch(theirs, ours)) faults.Add($"The ships touch in {clip.Name}");
                    foreach (var ship in (SpaceShipModel[])[ours, theirs])
                    {
                        // Only a clip whose focus is exactly the one value 0.5 must show both
                        // ships whole. For the others the middle of each ship is enough.
                        if (!IsInView(ship, eye, isWhole: clip.Focus is [0.5f])) faults.Add($"{ship.Name} is out of view in {clip.Name}, {size}");
                        if (ShareBehindCards(ship, eye) > 0.1f) faults.Add($"{ship.Name} is behind the cards in {clip.Name}, {size}");
                    }
                    // KeepOutside gives back the same point if it is already clear of the hulls,
                    // so a changed point means that the camera was too near.
                    if (Film.controller.KeepOutside(eye.Transform.Position, 0.3f) != eye.Transform.Position) faults.Add($"The camera is in a hull in {clip.Name}");
                }
            }
            Film.Cleanup();
            BattleShotManager.UnloadSetup(bossFight: false);
        }
        // Faults are gathered instead of asserted at once, so that one run names them all.
        // Distinct drops those that several looks at the same clip have found.
        Assert.Empty(faults.Distinct());
    }

    [Fact]
    public void TheCameraNeverMovesByJerks()
    {
        const int step = 3;
        // Twenty looks a second. Moves of 0.10 and then 0.14 between looks are speeds of 2.0 and
        // 2.8, and the difference of 0.8 is above the limit of 0.6.
        const float pace = 60f / step;
        ArriveAtHome();
        Load("model_freighter");
        SkipIntro();
        Film.Enabled = false;
        // It trembles by itself.
        Film.controller.cam.Get<LayeredCamShot_Drift>()!.Enabled = false;
        var (eye, faults) = (SpaceCamera.instance.cam, new List<string>());
        foreach (var clip in Film.BattleClips)
        {
            Film.controller.PlayShot([clip], npcInShot: false, allowFire: false);
            // The cut to a new clip is a jump by nature; the camera is there before the first
            // place is noted.
            Frames(2);
            var (last, speed) = (eye.Transform.Position, (Vector3?)null);
            // Stops short of the clip's end: for 4 s, i runs to 79, which is frame 239 of 240. The
            // first look only sets the speed, as there is none to compare with.
            for (var i = 1; i < clip.Length * pace; i++)
            {
                Frames(step);
                var next = (eye.Transform.Position - last) * pace;
                if (speed is { } before && (next - before).Length > 0.6f) faults.Add($"{clip.Name} after {i / pace:0.0} s");
                (last, speed) = (eye.Transform.Position, next);
            }
        }
        Assert.Empty(faults);
    }

    [Fact]
    public void TheBeatenShipEscapesAndTheOtherOneBursts()
    {
        ArriveAtHome();
        Load("model_warship");
        SkipIntro();
        var (ours, theirs) = (Film.controller.ship1.model!, Film.controller.ship2.model!);
        var shown = 0f;
        Film.OnCombatShotStart = length => shown = length;
        ours.Death(isPlayer: true, 7);
        Frames(3);
        Assert.False(ours.isDead);
        Assert.False(ours.hull.Object.IsActive);
        Assert.True(shown > 5);
        Film.Cleanup();
        // The escape only hid the hull. Cleanup must show it again, or the parked ship would stay
        // invisible.
        Assert.True(Ship.model!.hull.Object.IsActive);

        Load("model_warship");
        Film.controller.ship2.model!.Death(isPlayer: false, 7);
        Frames(3);
        Assert.True(Film.controller.ship2.model!.isDead);
        Film.Cleanup();
    }

    [Fact]
    public void ALoadThatIsStoppedLeavesNothing()
    {
        ArriveAtHome();
        AwaitOthers();
        var (before, model) = (Loaded, Ship.model);
        // Three moments at which the load has come to different lengths, so that more than one
        // stage of it is broken off.
        foreach (var frames in (int[])[1, 8, 14])
        {
            var load = GameInit.instance.StartRoutine(BattleShotManager.LoadSetup(Ship.GetModelName(), "model_courier", null, bossFight: false, _others, 1));
            Frames(frames);
            load.Stop();
            Frames(60);
            Assert.False(BattleShotManager.exists);
            // The parent is compared too, since a load may have taken the parked model away from
            // its ship.
            Assert.Equal((before, model, Ship.Object), (Loaded, Ship.model, Ship.model!.Object.Parent));
        }
    }

    [Fact]
    public void AShipThatCannotBeHadIsReplaced()
    {
        ArriveAtHome();
        // The opponent's model can't be loaded here, and the load must still come to its end, with
        // the default model in its place.
        Finish(BattleShotManager.LoadSetup(Ship.GetModelName(), "model_leviathan", null, bossFight: true, null, 1));
        Assert.Equal(SpaceShip.DefaultModel, Film.controller.ship2.model!.Name);
        Assert.True(Film.controller.bossBattle);
        Film.Cleanup();
        BattleShotManager.UnloadSetup(bossFight: true);
        Assert.False(AssetBundleManager.instance.IsAssetBundleLoaded("s_boss_battle"));
    }

    /// <summary>Whether all of a ship is in the picture, or at least its middle.</summary>
    private static bool IsInView(SpaceShipModel ship, Camera eye, bool isWhole)
    {
        // Points on the screen are measured from its middle, so half the view is the limit each
        // way: 640 and 360 for a view of 1280 by 720. A Z of zero or less lies behind the camera.
        bool IsSeen(Vector3 point) => eye.ToScreen(point) is { Z: > 0 } at && MathF.Abs(at.X) <= eye.ViewSize.X / 2 && MathF.Abs(at.Y) <= eye.ViewSize.Y / 2;
        if (!isWhole) return IsSeen(ship.Transform.Position);
        foreach (var corner in ship.hull.Skin)
            if (!IsSeen(ship.hull.Transform.ToWorld(corner.Position))) return false;
        return true;
    }

    /// <summary>How much of a ship lies behind the six cards of a large crew.</summary>
    private static float ShareBehindCards(SpaceShipModel ship, Camera eye)
    {
        var (hidden, all) = (0, ship.hull.Skin.Length);
        // Dividing by the height alone makes the limits hold for each shape of window. With a
        // height of 720 the cards cover what is lower than 212 below the middle and within 295 to
        // either side.
        foreach (var corner in ship.hull.Skin)
            if (eye.ToScreen(ship.hull.Transform.ToWorld(corner.Position)) / eye.ViewSize.Y is { Y: < -0.294f, X: > -0.41f and < 0.41f }) hidden++;
        return (float)hidden / all;
    }

    /// <summary>
    /// Tests the corners of one ship against the box around the other, in the other's own space, so
    /// the box turns with it. Empty room within the box counts as touched; a corner exactly on its
    /// face doesn't.
    /// </summary>
    private static bool Touch(SpaceShipModel ship, SpaceShipModel other)
    {
        var (middle, half) = other.hull.Extent;
        foreach (var corner in ship.hull.Skin)
        {
            var place = other.hull.Transform.ToLocal(ship.hull.Transform.ToWorld(corner.Position)) - middle;
            if (MathF.Abs(place.X) < half.X && MathF.Abs(place.Y) < half.Y && MathF.Abs(place.Z) < half.Z) return true;
        }
        return false;
    }

    private static void Load(string ship) => Load(ship, _others);

    /// <summary>
    /// The given ship becomes ours, and the opponent is a model_warship. Returns once the load has
    /// run to its end.
    /// </summary>
    private static void Load(string ship, BackgroundBattle[]? others) =>
        Finish(BattleShotManager.LoadSetup(ship, "model_warship", FeatureSetup.currentSetup, bossFight: false, others, 1));

    /// <summary>
    /// Needs a loaded film. The level that allows skipping stays set in the player's environment
    /// afterwards.
    /// </summary>
    private static void SkipIntro()
    {
        CorvaneEngine.PlayerEnvironment.Get().shipBattleAssistCharacterLevel = 1;
        Film.ForceCompleteIntro();
        Frames(3);
    }

    /// <summary>
    /// Counts the hits seen on each side. The handler stays in place after the return, so a later
    /// Run with the same fight still has its hits processed.
    /// </summary>
    private static (int OnUs, int OnThem) Fight(int seconds, out BattleSimulation fight)
    {
        SkipIntro();
        var (onUs, onThem) = (0, 0);
        // A lambda can't capture an out parameter, so the handler uses this second name for the
        // same fight.
        var running = fight = new(SampleBattle.Make(), new Random(5), new(Film.controller.ship1.model!), new(Film.controller.ship2.model!)) { IsAutomatic = true };
        Film.OnShipHit = (_, isPlayer, hit) =>
        {
            if (isPlayer) onUs++;
            else onThem++;
            running.ProcessHit(isPlayer, hit);
        };
        Run(fight, seconds);
        return (onUs, onThem);
    }

    /// <summary>
    /// Twenty seconds are 1,200 rounds. In each the simulation moves first, the film then hears of
    /// the advantage if it has changed, and the frame comes last, so it already shows the new
    /// state.
    /// </summary>
    private static void Run(BattleSimulation fight, int seconds)
    {
        var advantage = fight.Advantage;
        for (var i = 0; i < seconds * 60; i++)
        {
            fight.Update(1 / 60f);
            if (fight.Advantage != advantage) Film.ChangeAdvantage(advantage = fight.Advantage);
            Frames();
        }
    }
}
