using Space;

namespace Tests;

public sealed class BattleLightTests : EngineTest
{
    private readonly LightSheet _sheet;
    private readonly Camera _eye;

    public BattleLightTests() => (_sheet, _eye) = (new SceneObject("sheet").Add<LightSheet>(), new SceneObject("eye").Add<Camera>());

    public override void Dispose()
    {
        ObjectPool.Reset();
        base.Dispose();
    }

    [Fact]
    public void AnExplosionHidesNoPictureAndEndsForGood()
    {
        Clock.CaptureRate = 8;
        var place = new SceneObject("explosion");
        place.Transform.Position = new(0, 0, 5);
        var burst = place.Add<LightBurst>();
        (burst.Life, burst.Flash, burst.Sparks) = (1, 20, 10);
        // Half the width of a light, beside how far it is, is what the eye sees of it.
        var widest = 0f;
        foreach (var corner in Draw().Vertices) widest = MathF.Max(widest, corner.Normal.X / 5);
        Assert.InRange(widest, 0.1f, 0.3f);
        Frames(7);
        Assert.NotEqual(0, Draw().Vertices.Length);
        // The frame at which its time has just passed is no new beginning.
        Frames(1);
        Assert.Equal(0, Draw().Vertices.Length);
    }

    private Mesh Draw()
    {
        var renderer = _sheet.Get<MeshRenderer>()!;
        renderer.OnDrawing.Raise(_eye);
        return renderer.Mesh!;
    }
}
