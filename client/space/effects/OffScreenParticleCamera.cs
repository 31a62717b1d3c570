/// <summary>Draws the particles before its camera in fewer pixels, since they lie over each other, and puts them over the picture.</summary>
public sealed class OffScreenParticleCamera : CameraEffect
{
    public const int ParticleLayer = 20;

    private Camera? shaderCamera;
    private RenderTarget? _particles;

    /// <summary>By how much the sides of the picture are divided.</summary>
    public enum Factor { Full = 0, Half = 2, Quarter = 4, Eighth = 8 }

    public int downsampleLayers { get; set; } = 1 << ParticleLayer;
    public Factor factor { get; set; } = Factor.Half;

    protected override Material Material { get; } = new(Shader.ForPicture("particles_over", "#include \"particles_over\"")) { Blend = BlendMode.Solid };

    protected override void Prepare(RenderTarget picture)
    {
        var share = Math.Max(1, (int)factor);
        var (width, height) = (Math.Max(1, picture.Width / share), Math.Max(1, picture.Height / share));
        if (_particles?.Width != width || _particles.Height != height)
        {
            _particles?.Dispose();
            _particles = new(width, height);
        }
        RenderTarget.Use(_particles);
        RenderTarget.Clear(Color.Clear);
        // What is solid hides them.
        picture.Finish(withDepth: true);
        picture.CopyDepthTo(_particles);
        var (own, from) = (shaderCamera ??= Make(), Get<Camera>()!);
        (own.FieldOfView, own.KeepsBreadth, own.Near, own.Far, own.Mask, own.Target) = (from.FieldOfView, from.KeepsBreadth, from.Near, from.Far, downsampleLayers, _particles);
        own.Render();
        Material.Set("particles", _particles.Color);
    }

    protected override void Leave()
    {
        base.Leave();
        _particles?.Dispose();
        _particles = null;
    }

    private Camera Make()
    {
        var camera = new SceneObject("ParticleCam", Object).Add<Camera>();
        (camera.Enabled, camera.Clear) = (false, CameraClear.Nothing);
        return camera;
    }
}
