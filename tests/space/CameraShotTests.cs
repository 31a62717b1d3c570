/*
 * Puts shots on a LayeredCamMgr and reads where they take its camera. Each test builds shots with
 * Shot, lets frames pass so that the manager can blend them, and then compares the camera's place
 * on X. The camera and its manager are made anew for each test by the constructor.
 */
using Vector3 = Engine.Vector3;

namespace Tests;

public sealed class CameraShotTests : EngineTest
{
    private readonly Camera _camera;
    private readonly LayeredCamMgr _manager;

    public CameraShotTests()
    {
        _camera = new SceneObject("camera").Add<Camera>();
        _manager = _camera.Object.Add<LayeredCamMgr>();
    }

    [Fact]
    public void ShotsOfALayerAreBlendedOneAfterTheOther()
    {
        // With those shares the X is 0 + 9 × 2/9 + 18 × 3/9 = 8.
        var (first, second, third) = (Shot(0), Shot(9), Shot(18));
        Frames();
        // 4/9, 2/9 and 3/9 of the way.
        Assert.Equal(8, _camera.Transform.Position.X, 0.01f);

        (second.weight, third.weight) = (0, 0);
        Frames();
        Assert.Equal(0, _camera.Transform.Position.X);

        // Without any shot the last place stays.
        first.weight = 0;
        first.Transform.LocalPosition = new(50, 0, 0);
        Frames();
        Assert.Equal(0, _camera.Transform.Position.X);
    }

    [Fact]
    public void HigherLayersLieOverLowerOnes()
    {
        Shot(0);
        var over = Shot(10, layer: 1, weight: 0.5f);
        Frames();
        Assert.Equal(5, _camera.Transform.Position.X, 0.01f);
        // The second ramp takes the place of the first, which would have led to 0. After 70
        // frames, more than a second, the weight is 1.
        over.RampWeight(1, 0, Ease.InOutCubic);
        over.RampWeight(0.5f, 1, Ease.InOutCubic);
        Frames(70);
        Assert.Equal((1, 10), (over.weight, _camera.Transform.Position.X));

        // A field of view of 0 comes out as 0.1, the least the camera takes.
        over.camLayer = 2;
        over.cam.FieldOfView = 0;
        Frames(2);
        Assert.Equal((10, 0.1f), (_camera.Transform.Position.X, _camera.FieldOfView));
    }

    [Fact]
    public void AShotMayBeThereBeforeTheManager()
    {
        _manager.DestroyNow();
        Shot(7);
        Frames();
        _camera.Object.Add<LayeredCamMgr>();
        Frames(2);
        Assert.Equal(7, _camera.Transform.Position.X);
    }

    private static LayeredCamShot Shot(float x, int layer = 0, float weight = 1)
    {
        // Stays inactive until its layer and weight are set, so that it never joins the blend with
        // default values.
        var o = new SceneObject("shot", active: false);
        o.Transform.LocalPosition = new(x, 0, 0);
        var shot = o.Add<LayeredCamShot>();
        (shot.camLayer, shot.weight) = (layer, weight);
        o.SetActive(true);
        return shot;
    }
}
