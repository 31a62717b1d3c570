/// <summary>A part of a ring, with soft edges and a haze around it.</summary>
public sealed class RingArc : Graphic
{
    private const int StepsPerTurn = 240;

    /// <summary>Where it begins, in degrees from the top, with the clock.</summary>
    public float From { get; set; }
    public float Sweep { get; set; } = 90;
    public float Thickness { get; set; } = 6;
    public float Haze { get; set; }

    protected override void OnCreated() => CatchesPointer = false;

    protected override void Build(Shape shape)
    {
        if (Haze > 0) Band(shape, Haze, Haze / 2, Color.WithAlpha(Color.A * 0.28f));
        Band(shape, Thickness, PixelSize, Color);
    }

    private void Band(Shape shape, float width, float softness, Color color)
    {
        var (middle, half, soft) = (Rect.LocalRect.Width / 2, width / 2, softness / 2);
        // Four radii across the band, clear at both rims. For an element 100 wide, width 6 and
        // softness 1 they are 46.5, 47.5, 52.5 and 53.5.
        ReadOnlySpan<(float Radius, Color Color)> rows =
            [(middle - half - soft, color.WithAlpha(0)), (middle - half + soft, color), (middle + half - soft, color), (middle + half + soft, color.WithAlpha(0))];
        // One step per 1.5 degrees, so a sweep of 90 takes 60; the minimum of 2 keeps a tiny arc
        // drawable.
        var steps = Math.Max(2, (int)(Sweep / 360 * StepsPerTurn));
        // The haze may already have put vertices into the shape, so the indices below count from
        // here.
        var first = shape.Vertices.Count;
        for (var i = 0; i <= steps; i++)
        {
            // Sine goes to X and cosine to Y, so 0 degrees points up and angles grow clockwise.
            var (sin, cos) = MathF.SinCos((From + Sweep * i / steps) * Angles.ToRadians);
            foreach (var row in rows) shape.Vertex(Rect.LocalRect.Center + new Vector2(sin, cos) * row.Radius, row.Color);
        }
        for (var i = 0; i < steps; i++)
        {
            for (var j = 0; j < rows.Length - 1; j++)
            {
                var a = first + i * rows.Length + j;
                shape.Triangle(a, a + 1, a + rows.Length + 1);
                shape.Triangle(a, a + rows.Length + 1, a + rows.Length);
            }
        }
    }
}
