/// <summary>Round light that is strongest in its middle.</summary>
public sealed class GlowSpot : AddedLight
{
    /// <summary>
    /// Lays the spot out as rings of vertices around the centre. The last vertex of a ring lies on
    /// the first, which closes the circle.
    /// </summary>
    protected override void Build(Shape shape)
    {
        var rect = Rect.LocalRect;
        const int Around = 32, Rings = 8;
        for (var r = 0; r <= Rings; r++)
        {
            var share = r / (float)Rings;
            var color = Color.WithAlpha(Color.A * Smooth(1 - share) * (1 - share));
            for (var a = 0; a <= Around; a++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * a / Around);
                var at = shape.Vertex(rect.Center + new Vector2(sin, cos) * rect.Size / 2 * share, color);
                if (r == 0 || a == 0) continue;
                // A ring has Around + 1 = 33 vertices, so at - 33 is the same angle one ring
                // further in.
                shape.Triangle(at, at - 1, at - Around - 2);
                shape.Triangle(at, at - Around - 2, at - Around - 1);
            }
        }
    }
}
