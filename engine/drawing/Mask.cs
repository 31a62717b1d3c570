namespace Engine;

/// <summary>
/// Shows what lies below its object only inside a shape, or only outside of it. A plain rectangle costs nothing;
/// cut or round corners, a picture's shape, turned and inverted masks each take a few draw calls.
/// </summary>
public sealed class Mask : ShapedGraphic
{
    public Mask() => CatchesPointer = false;

    /// <summary>Whether to show what lies outside of the shape.</summary>
    public bool Inverted { get; set => Change(ref field, value); }

    /// <summary>A picture that gives the shape: its parts that are at least half opaque are inside.</summary>
    public Sprite? Sprite { get; set => Change(ref field, value); }

    /// <summary>The width, in units, over which the sides of a plain rectangle fade: left and right, top and bottom.</summary>
    public Vector2 Softness { get; set; }

    /// <summary>Whether the mask is more than an upright rectangle.</summary>
    internal bool IsShape => Inverted || Sprite is not null || Cut > 0 || Radius > 0 || Rect.World is { M12: not 0 } or { M21: not 0 };

    internal bool Lets(Vector2 world) => Contains(Rect.ToLocal(world).XY) != Inverted;

    protected override void Build(Shape shape)
    {
        if (Sprite is not null) shape.Quad(Rect.LocalRect, Color.White, Sprite);
        else if (Trace(Rect.LocalRect))
        {
            for (var i = 0; i < Outline.Count; i++) shape.Vertex(Outline[i], Color.White);
            shape.Fan(0, Outline.Count);
        }
    }
}
