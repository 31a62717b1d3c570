/*
 * Checks things that move or reshape graphics: a pulse, a spinner, a curved way, a mirrored shape
 * and a mark that follows an object in space. The component tests put what they check on the
 * shared _item, which is new for each test, while the way needs no scene object. Moving parts are
 * driven with Frames and then measured, mostly within a range, since the exact value depends on
 * the frame steps.
 */
namespace Tests;

public class MotionTests : EngineTest
{
    private readonly SceneObject _item;

    public MotionTests() => _item = new("item", isRect: true);

    [Fact]
    public void APulseCanFinishBeforeItRests()
    {
        var pulse = _item.Add<UIPulse>();
        (pulse.ScaleMax, pulse.Speed) = (new Vector3(2, 2, 2), 1);
        pulse.StartPulse();
        Frames(31);
        Assert.Equal(2, _item.Rect.LocalScale.X, 0.1f);
        pulse.StartPulse();
        Frames(15);
        Assert.InRange(_item.Rect.LocalScale.X, 1.01f, 1.9f);
        // The pulse still plays right after this call and ends by itself, back at a scale of
        // exactly 1.
        pulse.StopPulse(waitUntilComplete: true);
        Assert.True(pulse.IsPlaying);
        Frames(20);
        Assert.Equal((false, 1f), (pulse.IsPlaying, _item.Rect.LocalScale.X));
        pulse.StartPulse();
        Frames(31);
        Assert.Equal(2, _item.Rect.LocalScale.X, 0.1f);
    }

    [Fact]
    public void ASpinnerRestsWhereItStops()
    {
        var spinner = _item.Add<Spinner>();
        (spinner.SpinOnStart, spinner.StuffToSpin) = (false, [_item]);
        // One frame passes with SpinOnStart off, so that only StartSpin can set the item turning.
        Frames();
        spinner.StartSpin(new(0, 0, 90), 0.1);
        Frames(60);
        Assert.InRange(_item.Transform.LocalAngles.Z, 75, 95);
        spinner.StopSpin(0.1);
        Frames(10);
        // The stop takes 0.1 seconds, which ten frames cover. From here on the angle must not
        // change at all.
        var angle = _item.Transform.LocalAngles.Z;
        Frames(10);
        Assert.Equal((false, angle), (spinner.IsSpinning, _item.Transform.LocalAngles.Z));
    }

    [Fact]
    public void AWayLeadsThroughItsPoints()
    {
        var way = new CatmulRomSplineData();
        way.SetPoints([Vector3.Zero, new(0, 0, 100)], 10);
        var index = 0;
        // Distances past either end are clamped: 500 gives the last point and -1 the first. The
        // same index goes through these calls, so the search must also find its way backwards.
        Assert.Equal((100f, new Vector3(0, 0, 100)), (way.totalDistance, way.GetPointForDistance(500, ref index)));
        Assert.Equal(Vector3.Zero, way.GetPointForDistance(-1, ref index));
        Assert.Equal(25, way.GetPointForDistance(25, ref index).Z, 0.01f);

        way.SetPoints([Vector3.Zero, new(0, 0, 100), new(100, 0, 100)], 10);
        // The curve may round the corner but has to pass through the given point itself.
        Assert.Contains(way.Points, p => p == new Vector3(0, 0, 100));
        var rotation = System.Numerics.Quaternion.Identity;
        way.GetPositionWithRotationBanking(way.totalDistance - 1, ref index, 5, Vector3.Forward, out var position, ref rotation, out var banking);
        Assert.InRange(position.X, 95, 100);
        Assert.InRange((rotation * Vector3.Forward).X, 0.95f, 1);
        // The traveller turns to the right, by nearly a quarter.
        Assert.InRange(banking, -95, -70);
    }

    [Fact]
    public void AMirroredGraphicKeepsItsBounds()
    {
        _item.Rect.Pivot = Vector2.Zero;
        var shape = new Shape();
        shape.Triangle(shape.Vertex(new(10, 0), Color.White), shape.Vertex(new(20, 0), Color.White), shape.Vertex(new(20, 30), Color.White));
        var flipper = _item.Add<UIFlipper>();
        (flipper.FlipX, flipper.FlipY) = (true, true);
        ((IShapeModifier)flipper).Modify(_item.Add<Box>(), shape);
        // Mirrored about the middle of its own bounds, x becomes 30 - x and y becomes 30 - y, so
        // (10, 0) moves to (20, 30). The order of the vertices stays.
        Assert.Equal([new(20, 30), new(10, 30), new(10, 0)], shape.Vertices.Select(v => v.Position));
    }

    [Fact]
    public void APictureFollowsAThingAndFadesWithTheDistance()
    {
        var camera = new SceneObject("camera").Add<Camera>();
        var thing = new SceneObject("thing");
        thing.Transform.Position = new(0, 0, 15);
        var mark = _item.Add<Box>();
        _item.Add<UIFollow3dObject>().Attach = thing;
        Frames();
        Assert.Equal((0.5f, Vector2.Zero), (mark.Color.A, _item.Rect.Position.XY));
        // The thing is still 15 away but now lies behind the camera, so the mark must vanish and
        // not stay half faded.
        camera.Transform.Position = new(0, 0, 30);
        Frames();
        Assert.Equal(0, mark.Color.A);
    }
}
