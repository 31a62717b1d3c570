/// <summary>Draws some layers of what a camera sees in fewer pixels, by a second camera, for effects that put them over its picture.</summary>
public sealed class MultiResolutionRender(string name)
{
    private Camera? renderCam;

    public RenderTarget? Target { get; private set; }

    /// <param name="downsample">By how much the sides of the picture are divided.</param>
    /// <param name="background">What is there where nothing is drawn.</param>
    public Texture Draw(Camera from, RenderTarget picture, int downsample, int layers, Color background)
    {
        var share = Math.Max(1, downsample);
        var (width, height) = (Math.Max(1, picture.Width / share), Math.Max(1, picture.Height / share));
        if (Target?.Width != width || Target.Height != height)
        {
            Target?.Dispose();
            Target = new(width, height);
        }
        RenderTarget.Use(Target);
        RenderTarget.Clear(background);
        // What is solid hides them.
        picture.Finish(withDepth: true);
        picture.CopyDepthTo(Target);
        var own = renderCam ??= Make(from);
        (own.FieldOfView, own.KeepsBreadth, own.Near, own.Far, own.Mask, own.Target) = (from.FieldOfView, from.KeepsBreadth, from.Near, from.Far, layers, Target);
        own.Render();
        return Target.Color;
    }

    public void Rest()
    {
        Target?.Dispose();
        Target = null;
    }

    private Camera Make(Camera from)
    {
        var camera = new SceneObject(name, from.Object).Add<Camera>();
        (camera.Enabled, camera.Clear) = (false, CameraClear.Nothing);
        return camera;
    }
}
