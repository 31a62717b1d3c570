/*
 * Checks what a place brings with it: spots for ships, debris, fog, sun, set pieces and generated
 * worlds. Most tests build a single component on a bare object and read its result, while the set
 * pieces come from a loaded scene. Fog is passed on without a reference: a NebulaDescriptor that
 * exists in the scene changes both the static Tint and the fog of the camera.
 */
using KelmSpace;

namespace Tests;

public sealed class PlaceTests : EngineTest
{
    /// <summary>A smaller ship may take a larger spot, never the other way round.</summary>
    [Theory]
    [InlineData("Ship_Large,Ship_Standard,Ship_Small", SpaceShipModel.ShipSize.Small, 2)]
    [InlineData("Ship_Large,Ship_Standard,Ship_Standard", SpaceShipModel.ShipSize.Small, 1)]
    [InlineData("Ship_Small,Ship_Large", SpaceShipModel.ShipSize.Standard, 1)]
    [InlineData("Friends,Ship_Small,Ship_Standard", SpaceShipModel.ShipSize.Large, -1)]
    [InlineData("Normal,Friends", SpaceShipModel.ShipSize.Small, -1)]
    public void AShipParksWhereItFits(string kinds, SpaceShipModel.ShipSize size, int expected)
    {
        var place = new SceneObject("place", active: false).Add<FeatureSetup>();
        foreach (var kind in kinds.Split(',')) new SceneObject(kind, place.Object).Add<FeatureSetup.Slot>().contentType = Enum.Parse<FeatureSetup.Slot.ContentType>(kind);
        // The closest size wins, not the first that is large enough: a small ship passes over
        // Large and Standard to take index 2. Among equals the first is taken, so Large, Standard,
        // Standard gives 1. Without a fitting spot both the result and currentSlot are null.
        Assert.Equal(expected < 0 ? null : place.slots[expected].item, place.SpotFor(size, setCurrent: true));
        Assert.Equal(expected < 0 ? null : place.slots[expected], place.currentSlot);
    }

    [Fact]
    public void DebrisIsTheSameEachTimeAndLeavesRoomForTheShip()
    {
        static List<Vector3> Places(int seed) => [.. new FlotsamDescriptor.Data { RandSeed = seed, SizePerUnit = 10, Clearing = 40 }.Places().Select(place => place.At)];
        // The seed alone decides the layout; a negative one is as good as any other.
        var places = Places(-100);
        Assert.Equal(places, Places(-100));
        Assert.NotEqual(places, Places(100));
        Assert.InRange(places.Count, 50, 20_000);
        // Nothing lies nearer to the middle than the Clearing of 40.
        Assert.All(places, place => Assert.InRange(place.Length, 40, 200));
    }

    [Fact]
    public void FarThingsTakeOnTheColourOfTheFog()
    {
        // Without a nebula the colour comes back as it was.
        Assert.Equal(new Color(1, 0, 0, 0.5f), NebulaDescriptor.Tint(new(1, 0, 0, 0.5f)));
        var nebula = new SceneObject("sky").Add<NebulaDescriptor>();
        nebula.fogColor = new(0.1f, 0.1f, 0.4f);
        // The hue is taken from the fog and the alpha from the colour: bluish fog turns red into
        // pure blue, still at 0.5.
        Assert.Equal(new Color(0, 0, 1, 0.5f), NebulaDescriptor.Tint(new(1, 0, 0, 0.5f)));
        nebula.fogColor = new(0.3f, 0.3f, 0.3f);
        // Grey fog has no hue to give, so red stays red.
        Assert.Equal(new Color(1, 0, 0, 0.5f), NebulaDescriptor.Tint(new(1, 0, 0, 0.5f)));
    }

    /// <summary>
    /// The alpha is held between 0 and 1 and multiplied by 0.003: 0.5 gives 0.0015, while 2 counts
    /// as 1 and -1 as 0.
    /// </summary>
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(0.5f, 0.0015f)]
    [InlineData(2, 0.003f)]
    public void TheCameraGetsThePlacesFog(float alpha, float density)
    {
        var fog = new SceneObject("camera").Add<Camera>().Object.Add<AlphaSortedGlobalFog>();
        new SceneObject("sky").Add<NebulaDescriptor>().fogAlpha = alpha;
        Frames(2);
        Assert.Equal(density, fog.globalDensity, 0.000001f);
    }

    /// <summary>The sun may stand before the camera and yet light what the camera sees.</summary>
    [Fact]
    public void TheSunShinesTowardsTheMiddle()
    {
        var sun = new SceneObject("sun").Add<SunLight>();
        sun.Transform.LocalPosition = new(0, 0, 40_000);
        Frames();
        Assert.Equal(-1, sun.Transform.Forward.Z, 0.001f);
        // Once ShinesFrom is set, it gives the direction instead of the sun's own position: from
        // above, the light goes down.
        sun.ShinesFrom = new(0, 5, 0);
        Frames();
        Assert.Equal(-1, sun.Transform.Forward.Y, 0.001f);
    }

    /// <summary>Where something goes on by itself, a scene waits for it and leaves it alone.</summary>
    [Fact]
    public void ASetPiecePlaysItsPartOrIsWaitedFor()
    {
        Scenes.Load("map_the_shoals_wreckers_light/scene");
        Frames();
        var place = FeatureSetup.currentSetup!;
        // TriggerEvent returns how long the scene has to wait for the piece. An event that the
        // piece does not know costs no time.
        Assert.Equal([8f, 13], place.myPrefabs.Select(static piece => piece.TriggerEvent("lamps_on", "cutscene")).Order());
        Assert.All(place.myPrefabs, static piece => Assert.Equal(0, piece.TriggerEvent("unknown", "cutscene")));

        // A flight may have moved what the ship hangs on. The next one begins where it should.
        var anchor = place.currentAnchor!;
        var home = anchor.ship.LocalPosition;
        anchor.ship.LocalPosition = new(3, 4, 5);
        // Aligning moves the anchor to the slot and also puts the ship back to its first place
        // within the anchor, undoing the shift made above.
        place.AlignTravelAnchor(place.slots[0].item);
        Assert.Equal((home, place.slots[0].item.Position), (anchor.ship.LocalPosition, anchor.Transform.Position));
    }

    [Fact]
    public void NoTwoUnseenWorldsAreAlike()
    {
        // A fixed seed makes the draws below the same in each run, so the ranges cannot fail by
        // chance.
        Chance.Seed(3);
        var worlds = Enumerable.Range(0, 40).Select(static i => Templates.Create(i % 2 == 0 ? "AnyPlanet" : "AnyGasGiant").Get<PlanetBody>()!).ToList();
        var skies = Enumerable.Range(0, 10).Select(static _ => Templates.Create("AnySky").GetInChildren<NebulaDescriptor>()!).ToList();
        Frames(2);
        Assert.Equal(worlds.Count, worlds.Select(static world => world.Seed).Distinct().Count());
        Assert.All(worlds, static world => Assert.NotEqual(Color.White, world.SurfaceGradient.At(0)));
        // Rings are a matter of chance: some of the 40 worlds have them, but not all.
        Assert.InRange(worlds.Count(static world => world.Object.GetInChildren<RingDescriptor>() is not null), 5, 25);
        Assert.All(skies, static sky => Assert.InRange(sky.Shells.Count, 2, 4));
        Assert.True(skies.Select(static sky => sky.Shells[0].Color).Distinct().Count() > 5);
    }
}
