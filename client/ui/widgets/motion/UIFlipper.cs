/// <summary>Mirrors the graphic beside it about its own middle.</summary>
[Attached]
public sealed class UIFlipper : Component, IShapeModifier
{
    public bool FlipX { get; set; }
    public bool FlipY { get; set; }

    void IShapeModifier.Modify(Graphic graphic, Shape shape)
    {
        // The bounds below start from the first vertex, so an empty shape has to leave here.
        if (!IsRunning || shape.Vertices.Count == 0) return;
        var (min, max) = (shape.Vertices[0].Position, shape.Vertices[0].Position);
        foreach (var vertex in shape.Vertices) (min, max) = (Vector2.Min(min, vertex.Position), Vector2.Max(max, vertex.Position));
        for (var i = 0; i < shape.Vertices.Count; i++)
        {
            var vertex = shape.Vertices[i];
            // Reflection keeps the bounds where they are: between 10 and 30 a vertex at 12 goes to
            // 28, and one at 20 stays.
            if (FlipX) vertex.Position.X = min.X + max.X - vertex.Position.X;
            if (FlipY) vertex.Position.Y = min.Y + max.Y - vertex.Position.Y;
            shape.Vertices[i] = vertex;
        }
    }
}
