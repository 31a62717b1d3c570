/*
 * Draws a sagging string from the element in From to the centre of its own rectangle. Build lays
 * two ribbons over the same curve, the wider one in Line first, so that it shows as an edge on
 * both sides of the narrower one.
 */
namespace Game.Offers;

/// <summary>The string from something on sale to its tag. It hangs down a little.</summary>
public sealed class TagString : Graphic
{
    private const int Steps = 24;
    private const float Sag = 0.16f;

    /// <summary>What it is tied to; its other end is where this element stands.</summary>
    public RectTransform? From
    {
        get;
        set
        {
            field = value;
            MarkChanged();
        }
    }

    public Color Line { get; set; } = Color.Black;

    protected override void OnCreated() => CatchesPointer = false;

    protected override void Build(Shape shape)
    {
        if (From is null) return;
        var (to, world) = (Rect.LocalRect.Center, From.WorldRect);
        // The distance between the two world centres is added to the local centre, which brings
        // the start into this element's coordinates.
        var from = to + new Vector2(world.Center.X, world.Center.Y + world.Height * 0.1f) - Rect.WorldRect.Center;
        Draw(shape, from, to, 5.5f, Line);
        Draw(shape, from, to, 2.5f, Color);
    }

    private static void Draw(Shape shape, Vector2 from, Vector2 to, float half, Color color)
    {
        // This is the control point of a quadratic curve, which itself goes only half as far from
        // the straight line; hence the doubling. With ends 100 apart, the point lies 32 below the
        // middle and the string hangs 16.
        var low = (from + to) / 2 - new Vector2(0, Vector2.Distance(from, to) * Sag * 2);
        for (var i = 0; i <= Steps; i++)
        {
            var t = i / (float)Steps;
            var at = Vector2.Lerp(Vector2.Lerp(from, low, t), Vector2.Lerp(low, to, t), t);
            var way = Vector2.Lerp(low - from, to - low, t).Normalized * half;
            var vertex = shape.Vertex(at + new Vector2(-way.Y, way.X), color);
            shape.Vertex(at - new Vector2(-way.Y, way.X), color);
            if (i == 0) continue;
            // Each step adds two vertices, so the pair before this one is at vertex - 2 and vertex
            // - 1. The first step has no such pair and draws nothing.
            shape.Triangle(vertex - 2, vertex - 1, vertex);
            shape.Triangle(vertex - 1, vertex + 1, vertex);
        }
    }
}
