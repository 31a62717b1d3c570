/// <summary>What a film camera does to a picture: darker corners, cool shadows, and colours that part towards the edge.</summary>
public sealed class LensAberration : CameraEffect
{
    public float corners { get; set; } = 0.55f;

    /// <summary>How soft the picture is at its edge; 0 is sharp.</summary>
    public float blur { get; set; }

    protected override Material Material { get; } = new(Shader.ForPicture("lens", "#include \"lens\"")) { Blend = BlendMode.Solid };
    protected override int Order => 20;

    protected override void Prepare(RenderTarget picture)
    {
        Material.Set("corners", corners);
        Material.Set("blur", blur);
    }
}
