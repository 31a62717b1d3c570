/*
 * Draws one triangle across the top edge of its rectangle to the middle of the bottom edge,
 * filling it whatever its size.
 */
namespace Engine;

/// <summary>A small triangle that points down.</summary>
internal sealed class Arrow : Graphic
{
    protected override void Build(Shape shape)
    {
        var rect = Rect.LocalRect;
        shape.Triangle(
            shape.Vertex(new(rect.Left, rect.Top), Color),
            shape.Vertex(new(rect.Right, rect.Top), Color),
            shape.Vertex(new(rect.Center.X, rect.Bottom), Color));
    }
}
