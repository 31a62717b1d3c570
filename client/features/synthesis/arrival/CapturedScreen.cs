namespace Game.CrewCrafting;

/// <summary>Shows a picture of a screen that was open before, and frees it when it gets another.</summary>
public sealed class CapturedScreen : Graphic
{
    private static readonly Shader _shader = Shader.ForInterface("captured_screen", "uniform sampler2D picture;\nvec4 shade(vec4 color) { return texture(picture, uv) * color; }", usesSprites: false);

    private readonly Material _paper = new(_shader);

    public Texture? Texture
    {
        get;
        set
        {
            if (field == value) return;
            field?.Dispose();
            field = value;
            _paper.Set("picture", value);
            MarkChanged();
        }
    }

    protected override void OnCreated() => (CatchesPointer, Material) = (false, _paper);

    protected override void Build(Shape shape)
    {
        // Its rows run from the top down.
        if (Texture is not null) shape.Quad(Rect.LocalRect, Color, new(0, 1), new(1, 0), -1);
    }
}
