/// <summary>Soft rays around what deserves to be looked at.</summary>
public sealed class LightRays : Graphic
{
    // What a ray is as wide as, at half its length, and how unlike the rays are.
    private const float Width = 0.16f;
    private static readonly float[] _lengths = [1, 0.72f, 0.88f, 0.66f, 0.94f, 0.78f, 0.7f];

    public int Count { get; set; } = 14;

    protected override void Build(Shape shape)
    {
        var radius = Math.Min(Rect.Width, Rect.Height) / 2;
        var dark = Color.WithAlpha(0);
        for (var i = 0; i < Count; i++)
        {
            var length = radius * _lengths[i % _lengths.Length];
            var angle = MathF.Tau * i / Count;
            Vector2 At(float share, float turn) => new Vector2(MathF.Sin(angle + turn), MathF.Cos(angle + turn)) * (length * share);

            var center = shape.Vertex(default, Color);
            var left = shape.Vertex(At(0.5f, -Width), dark);
            var middle = shape.Vertex(At(0.5f, 0), Color.WithAlpha(Color.A * 0.5f));
            var right = shape.Vertex(At(0.5f, Width), dark);
            var tip = shape.Vertex(At(1, 0), dark);
            shape.Triangle(center, left, middle);
            shape.Triangle(center, middle, right);
            shape.Triangle(left, tip, middle);
            shape.Triangle(middle, tip, right);
        }
    }
}
