/// <summary>Lines and curves for elements that draw themselves.</summary>
public static class LineDrawing
{
    private const float Shortest = 0.001f;

    /// <param name="shape">What the element builds.</param>
    /// <param name="a">Where it begins.</param>
    /// <param name="b">Where it ends.</param>
    /// <param name="color">Its colour.</param>
    /// <param name="width">In units.</param>
    /// <param name="antiAlias">Whether its sides run out softly.</param>
    public static void DrawLine(Shape shape, Vector2 a, Vector2 b, Color color, float width, bool antiAlias)
    {
        var way = b - a;
        if (way.Length < Shortest) return;
        // A soft one is three times as wide, and only its middle has the whole colour.
        var side = new Vector2(-way.Y, way.X) / way.Length * (width / 2 * (antiAlias ? 3 : 1));
        var core = antiAlias ? 1 / 3f : 1;
        shape.SoftLine(a, side, core, color, isFirst: true);
        shape.SoftLine(b, side, core, color, isFirst: false);
    }

    /// <summary>A place on a curve that leaves and arrives along its tangents; they are points.</summary>
    public static Vector2 CubeBezier(Vector2 start, Vector2 startTangent, Vector2 end, Vector2 endTangent, float t)
    {
        var left = 1 - t;
        return start * (left * left * left) + startTangent * (3 * left * left * t) + endTangent * (3 * left * t * t) + end * (t * t * t);
    }

    /// <summary>A curve of so many lines.</summary>
    public static void DrawBezierLine(Shape shape, Vector2 start, Vector2 startTangent, Vector2 end, Vector2 endTangent, Color color, float width, bool antiAlias, int segments)
    {
        var last = start;
        for (var i = 1; i <= segments; i++)
        {
            var next = CubeBezier(start, startTangent, end, endTangent, (float)i / segments);
            DrawLine(shape, last, next, color, width, antiAlias);
            last = next;
        }
    }
}
