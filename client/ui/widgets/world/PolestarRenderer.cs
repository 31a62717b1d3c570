/// <summary>Shows what a camera of its own sees as a picture among the interface elements.</summary>
public sealed class PolestarRenderer : Component
{
    private RenderTarget? _target;

    public Camera? RenderCamera { get; set; }
    public View3D? TargetImage { get; set; }

    /// <summary>The sides of the picture in pixels.</summary>
    public int TextureSize { get; set; } = 512;

    protected override void OnCreated()
    {
        _target = new(TextureSize, TextureSize);
        RenderCamera?.Target = _target;
        TargetImage?.Target = _target;
    }

    protected override void OnDestroyed()
    {
        RenderCamera.Live()?.Target = null;
        TargetImage.Live()?.Target = null;
        _target?.Dispose();
    }
}
