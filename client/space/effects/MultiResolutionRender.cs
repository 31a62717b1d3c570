/// <summary>Draws some layers of what a camera sees in fewer pixels, by a second camera, for effects that put them over its picture.</summary>
public sealed class MultiResolutionRender(string name)
{
    private Camera? renderCam;
    private RenderTarget? _target;

    /// <param name="downsample">By how much the sides of the picture are divided.</param>
    /// <param name="background">What is there where nothing is drawn.</param>
    public Texture Draw(Camera from, RenderTarget picture, int downsample, int layers, Color background)
    {
        var share = Math.Max(1, downsample);
        var (width, height) = (Math.Max(1, picture.Width / share), Math.Max(1, picture.Height / share));
        if (_target?.Width != width || _target.Height != height)
        {
            _target?.Dispose();
            _target = new(width, height);
        }
        RenderTarget.Use(_target);
        RenderTarget.Clear(background);
        // What is solid hides them.
        picture.Finish(withDepth: true);
        picture.CopyDepthTo(_target);
        var own = renderCam ??= Make(from);
        (own.FieldOfView, own.KeepsBreadth, own.Near, own.Far, own.Mask, own.Target) = (from.FieldOfView, from.KeepsBreadth, from.Near, from.Far, layers, _target);
        own.Render();
        return _target.Color;
    }

    public void Rest()
    {
        _target?.Dispose();
        _target = null;
    }

    private Camera Make(Camera from)
    {
        var camera = new SceneObject(name, from.Object).Add<Camera>();
        (camera.Enabled, camera.Clear) = (false, CameraClear.Nothing);
        return camera;
    }
}
