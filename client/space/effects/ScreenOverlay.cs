/// <summary>The drawing paper that lies over the world while the ship shows its inside.</summary>
public sealed class ScreenOverlay : CameraEffect
{
    public float intensity { get; set; } = 1;

    protected override Material Material { get; } = new(Shader.ForPicture("screen_overlay", "#include \"screen_overlay\"")) { Blend = BlendMode.Solid };
    protected override int Order => 30;

    protected override void Prepare(RenderTarget picture) => Material.Set("intensity", intensity);
}
