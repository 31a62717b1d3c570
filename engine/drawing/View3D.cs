/*
 * Draws one quad over its local rectangle, filled with the colour picture of a render target and
 * tinted by Color; a change of Target links both sides and marks the element as changed.
 */
namespace Engine;

/// <summary>Shows what was drawn into a render target, between the other interface elements.</summary>
public sealed class View3D : Graphic
{
    private static readonly Shader _shader = Shader.ForInterface("view", "uniform sampler2D picture;\nvec4 shade(vec4 color) { return texture(picture, uv) * color; }", usesSprites: false);

    public RenderTarget? Target
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            value?.View = this;
            // Made only when there is none yet; later targets just swap its picture.
            Material ??= new(_shader);
            Material.Set("picture", value?.Color);
            MarkChanged();
        }
    }

    protected override void Build(Shape shape)
    {
        if (Target is not null) shape.Quad(Rect.LocalRect, Color, Vector2.Zero, Vector2.One, -1);
    }
}
