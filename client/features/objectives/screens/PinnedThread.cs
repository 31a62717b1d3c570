/// <summary>A thread between two pins, given from the upper left corner of its element.</summary>
public sealed class PinnedThread : Graphic
{
    private const int Steps = 32;

    public Vector2 From { get; set; }
    public Vector2 To { get; set; }
    public float Sag { get; set; } = 14;
    public float Thickness { get; set; } = 6;
    public bool IsDashed { get; set; }

    /// <summary>How much of it has been drawn, from 0 to 1.</summary>
    public float Length { get; set; } = 1;

    protected override void OnCreated() => CatchesPointer = false;

    protected override void Build(Shape shape)
    {
        if (Length <= 0) return;
        // The order matters: first the wide, dark strip, moved aside as a shadow, then the thread
        // over it, and last a thin light line, which a dashed thread goes without.
        Strip(shape, new(5, -9), Thickness * 2.4f, new(0, 0, 0, 0.5f * Color.A));
        Strip(shape, default, Thickness, Color);
        if (!IsDashed) Strip(shape, new(0, Thickness * 0.18f), Thickness * 0.3f, Color.White.WithAlpha(0.45f * Color.A));
    }

    private void Strip(Shape shape, Vector2 offset, float width, Color color)
    {
        var corner = new Vector2(Rect.LocalRect.Min.X, Rect.LocalRect.Max.Y) + offset;
        // From and To count downward and the shape counts upward, so the y difference is turned
        // round.
        var along = new Vector2(To.X - From.X, From.Y - To.Y).Normalized;
        var side = new Vector2(-along.Y, along.X) * width / 2;
        for (var step = 0; step <= Steps; step++)
        {
            // At a Length of 0.5 the points run from 0 to 0.5 of the way, so the curve keeps its
            // form while it grows.
            var t = Length * step / Steps;
            // The factor 4t(1 - t) is 0 at both ends and 1 in the middle. With a Sag of 14, the
            // thread hangs 10.5 lower at t = 0.25 and 14 at t = 0.5.
            var at = corner + new Vector2(From.X + (To.X - From.X) * t, -(From.Y + (To.Y - From.Y) * t) - Sag * 4 * t * (1 - t));
            shape.SoftLine(at, side, core: 0.5f, IsDashed && step % 2 == 1 ? color.WithAlpha(0) : color, isFirst: step == 0);
        }
    }
}
