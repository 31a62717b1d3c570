/// <summary>What gauges are made of: strips of vertices round the middle. A place on the ring is a share of <see cref="Sweep"/>.</summary>
public abstract class RingGraphic : Graphic
{
    private const int StepsPerTurn = 240;

    protected RingGraphic() => CatchesPointer = false;

    /// <summary>Where it begins, in degrees from the top, with the clock.</summary>
    public float From { get; set; }
    public float Sweep { get; set; } = 360;

    protected Vector2 At(float share, float radius)
    {
        var (sin, cos) = MathF.SinCos((From + share * Sweep) * Angles.ToRadians);
        return Rect.LocalRect.Center + new Vector2(sin, cos) * radius;
    }

    /// <summary>A strip with one row of vertices at each radius; the paint is asked for the share of the strip and the row.</summary>
    protected void Strip(Shape shape, float from, float to, ReadOnlySpan<float> radii, Func<float, int, Color> paint)
    {
        if (to <= from) return;
        var steps = Math.Max(2, (int)((to - from) * Sweep / 360 * StepsPerTurn));
        var first = shape.Vertices.Count;
        for (var i = 0; i <= steps; i++)
        {
            var share = i / (float)steps;
            for (var j = 0; j < radii.Length; j++) shape.Vertex(At(from + (to - from) * share, radii[j]), paint(share, j));
        }
        Weave(shape, first, steps, radii.Length);
    }

    /// <summary>From one colour inside to another outside.</summary>
    protected void Band(Shape shape, float from, float to, float inner, float outer, Color inside, Color outside) =>
        Strip(shape, from, to, [inner, outer], (_, row) => row == 0 ? inside : outside);

    /// <summary>Joins rows of vertices that were added step by step.</summary>
    protected static void Weave(Shape shape, int first, int steps, int rows)
    {
        for (var i = 0; i < steps; i++)
        {
            for (var j = 0; j < rows - 1; j++)
            {
                var a = first + i * rows + j;
                shape.Triangle(a, a + 1, a + rows + 1);
                shape.Triangle(a, a + rows + 1, a + rows);
            }
        }
    }
}
