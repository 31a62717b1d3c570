/// <summary>Draws the particles before its camera in fewer pixels, since they lie over each other, and puts them over the picture.</summary>
public sealed class OffScreenParticleCamera : CameraEffect
{
    public const int ParticleLayer = 20;

    private readonly MultiResolutionRender _particles = new("ParticleCam");

    /// <summary>By how much the sides of the picture are divided.</summary>
    public enum Factor { Full = 0, Half = 2, Quarter = 4, Eighth = 8 }

    public int downsampleLayers { get; set; } = 1 << ParticleLayer;
    public Factor factor { get; set; } = Factor.Half;

    /// <summary>Keeps the edges of near things sharp before the particles.</summary>
    public bool hiQualityUpsample { get; set; } = true;

    /// <summary>How far apart things are, as shares of the depth, between which there is an edge.</summary>
    public float depthThreshold { get; set; } = 0.005f;

    protected override Material Material { get; } = new(Shader.ForPicture("particles_over", "#include \"particles_over\"")) { Blend = BlendMode.Solid };

    internal override RenderTarget? Buffer => _particles.Target;

    protected override void Prepare(RenderTarget picture)
    {
        Material.Set("particles", _particles.Draw(Get<Camera>()!, picture, (int)factor, downsampleLayers, Color.Clear));
        Material.Set("coarseDepth", Buffer!.Depth);
        Material.Set("_Threshold", hiQualityUpsample && factor != Factor.Full ? depthThreshold : 0);
    }

    protected override void Leave()
    {
        base.Leave();
        _particles.Rest();
    }
}
