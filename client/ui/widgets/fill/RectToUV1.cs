using System.Runtime.InteropServices;

namespace Core.UISystem;

/// <summary>
/// Tells the shader of the graphic beside it where in the element each point lies: its "place" runs from 0 at the lower left
/// to 1, whatever picture is drawn.
/// </summary>
[Attached]
public sealed class RectToUV1 : Component, IShapeModifier
{
    /// <summary>What counts as 1: the extent of each axis, the smaller of both, or the larger.</summary>
    public enum AxisLockMode { Both, Min, Max }

    public AxisLockMode axisLockMode { get; set; }

    public void Modify(Graphic graphic, Shape shape)
    {
        var vertices = CollectionsMarshal.AsSpan(shape.Vertices);
        if (vertices.IsEmpty) return;
        var (min, max) = (vertices[0].Position, vertices[0].Position);
        foreach (ref readonly var vertex in vertices) (min, max) = (Vector2.Min(min, vertex.Position), Vector2.Max(max, vertex.Position));
        // A line has no width to divide by.
        var size = Vector2.Max(max - min, Vector2.One * 0.001f);
        if (axisLockMode != AxisLockMode.Both) size = Vector2.One * (axisLockMode == AxisLockMode.Min ? MathF.Min(size.X, size.Y) : MathF.Max(size.X, size.Y));
        foreach (ref var vertex in vertices) vertex.Place = (vertex.Position - min) / size;
    }
}
