/*
 * Fogs the finished picture with a small copy of the sky. For each picture, Prepare has a second
 * camera draw only the nebula layer into _background, then hands that and the fog's numbers to the
 * material. The target and the camera are made on first use; Leave frees the target, and the next
 * Prepare makes a new one.
 */
namespace KelmSpace;

/// <summary>
/// Veils what is far away in the colours of the sky behind it. It belongs on the object of the camera.
/// </summary>
public sealed class AlphaSortedGlobalFog : CameraEffect
{
    private const int Smaller = 8;
    private const float DensityScale = 0.01f;
    private const int backgroundLayers = 1 << NebulaDescriptor.Layer;

    private Camera? _shaderCamera;
    private RenderTarget? _background;

    public Color clearColor { get; set; }

    /// <summary>How far away it begins.</summary>
    public float startDistance { get; set; } = 200;
    public float globalDensity { get; set; }

    protected override Material Material { get; } = new(Shader.ForPicture("fog", "#include \"fog\"")) { Blend = BlendMode.Solid };

    internal override RenderTarget? Buffer => _background;

    protected override void Prepare(RenderTarget picture)
    {
        Get<StencilCapture>()?.Keep(picture);
        DrawBackground(picture);
        var (projection, camera) = (Get<Camera>()!.Projection, Get<Camera>()!);
        Material.Set("_background", _background!.Color);
        Material.Set("_CameraWS", camera.Transform.Position);
        // From the middle of the picture to its edges, for each unit ahead.
        Material.Set("reach", new Vector2(1 / projection.M11, 1 / projection.M22));
        Material.Set("far", camera.Far);
        Material.Set("_StartDistance", startDistance);
        // A globalDensity of 0.5 reaches the shader as 0.005.
        Material.Set("_GlobalDensity", globalDensity * DensityScale);
        Material.Set("color", clearColor);
    }

    protected override void Leave()
    {
        base.Leave();
        _background?.Dispose();
        _background = null;
    }

    /// <summary>Draws the sky alone, small.</summary>
    private void DrawBackground(RenderTarget picture)
    {
        // A picture of 1920 by 1080 gives a sky of 240 by 135. The lower limit of 1 keeps a tiny
        // picture from asking for a target without size.
        var (width, height) = (Math.Max(1, picture.Width / Smaller), Math.Max(1, picture.Height / Smaller));
        // With no target yet, the first comparison is already true, so the second never meets
        // null.
        if (_background?.Width != width || _background.Height != height)
        {
            _background?.Dispose();
            _background = new(width, height);
        }
        if (_shaderCamera is null)
        {
            _shaderCamera = new SceneObject("FogCamera", Object).Add<Camera>();
            // Kept off because DrawBackground calls Render itself, after setting the mask and
            // target.
            _shaderCamera.Enabled = false;
        }
        // The lens is copied anew each time, so that the sky still lines up with the picture after
        // the main camera's view has changed.
        var camera = Get<Camera>()!;
        (_shaderCamera.Mask, _shaderCamera.Target, _shaderCamera.Background) = (backgroundLayers, _background, clearColor);
        (_shaderCamera.FieldOfView, _shaderCamera.KeepsBreadth, _shaderCamera.Near, _shaderCamera.Far) = (camera.FieldOfView, camera.KeepsBreadth, camera.Near, camera.Far);
        _shaderCamera.Render();
    }
}
