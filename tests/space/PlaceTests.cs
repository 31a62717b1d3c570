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
        Assert.Equal(expected < 0 ? null : place.slots[expected].item, place.SpotFor(size, setCurrent: true));
        Assert.Equal(expected < 0 ? null : place.slots[expected], place.currentSlot);
    }

    [Fact]
    public void DebrisIsTheSameEachTimeAndLeavesRoomForTheShip()
    {
        static List<Vector3> Places(int seed) => [.. new FlotsamDescriptor.Data { RandSeed = seed, SizePerUnit = 10, Clearing = 40 }.Places().Select(place => place.At)];
        var places = Places(-100);
        Assert.Equal(places, Places(-100));
        Assert.NotEqual(places, Places(100));
        Assert.InRange(places.Count, 50, 20_000);
        Assert.All(places, place => Assert.InRange(place.Length, 40, 200));
    }

    [Fact]
    public void FarThingsTakeOnTheColourOfTheFog()
    {
        Assert.Equal(new Color(1, 0, 0, 0.5f), NebulaDescriptor.Tint(new(1, 0, 0, 0.5f)));
        var nebula = new SceneObject("sky").Add<NebulaDescriptor>();
        nebula.fogColor = new(0.1f, 0.1f, 0.4f);
        Assert.Equal(new Color(0, 0, 1, 0.5f), NebulaDescriptor.Tint(new(1, 0, 0, 0.5f)));
        nebula.fogColor = new(0.3f, 0.3f, 0.3f);
        Assert.Equal(new Color(1, 0, 0, 0.5f), NebulaDescriptor.Tint(new(1, 0, 0, 0.5f)));
    }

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
        sun.ShinesFrom = new(0, 5, 0);
        Frames();
        Assert.Equal(-1, sun.Transform.Forward.Y, 0.001f);
    }
}
