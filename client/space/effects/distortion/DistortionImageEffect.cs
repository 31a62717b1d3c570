/// <summary>Bends the picture where something hot or heavy lies before it. While there is none of it in sight, nothing is drawn.</summary>
public sealed class DistortionImageEffect : CameraEffect
{
    public const int DistortionLayer = 21;

    private static readonly Color _still = new(0.5f, 0.5f, 1);

    private readonly MultiResolutionRender _waves = new("DistortionCam");

    /// <summary>By how much the sides of the picture are divided.</summary>
    public enum Factor { Half = 2, Quarter = 4, Eighth = 8 }

    public int distortionLayers { get; set; } = 1 << DistortionLayer;
    public Factor factor { get; set; } = Factor.Half;

    /// <summary>How far the picture moves at most, as a share of its height.</summary>
    public float distortionScale { get; set; } = 0.01f;

    protected override Material Material { get; } = new(Shader.ForPicture("distortion", "#include \"distortion\"")) { Blend = BlendMode.Solid };

    // Light that spills over comes from the picture as it is seen.
    protected override int Order => 5;

    internal override RenderTarget? Buffer => _waves.Target;

    protected override bool IsNeeded => Distortion.Gather(Get<Camera>()!);

    protected override void Prepare(RenderTarget picture)
    {
        Distortion.Show(true);
        Material.Set("_DistortionRT", _waves.Draw(Get<Camera>()!, picture, (int)factor, distortionLayers, _still));
        Distortion.Show(false);
        Material.Set("_DistortionScale", distortionScale);
    }

    protected override void Leave()
    {
        base.Leave();
        _waves.Rest();
    }
}
