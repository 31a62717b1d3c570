/// <summary>Light around an element. It leaves the element itself out, which would be washed out by it.</summary>
public sealed class RimLight : AddedLight
{
    /// <summary>How far it reaches, in units.</summary>
    public float Reach { get; set; } = 240;

    protected override void Build(Shape shape)
    {
        var rect = Rect.LocalRect;
        const int Corner = 8, Around = 4 * (Corner + 1), Rings = 10;
        for (var ring = 0; ring <= Rings; ring++)
        {
            var share = ring / (float)Rings;
            var color = Color.WithAlpha(Color.A * (1 - share) * (1 - share) * (1 - share));
            var first = shape.Vertices.Count;
            for (var i = 0; i < Around; i++)
            {
                // Four quarters of a circle, one about each corner of the element.
                var side = i / (Corner + 1);
                var corner = side switch { 0 => rect.Max, 1 => new(rect.Right, rect.Bottom), 2 => rect.Min, _ => new(rect.Left, rect.Top) };
                var (sin, cos) = MathF.SinCos(MathF.PI / 2 * (side + i % (Corner + 1) / (float)Corner));
                shape.Vertex(corner + new Vector2(sin, cos) * (Reach * share), color);
            }
            for (var i = 0; ring > 0 && i < Around; i++)
            {
                var next = (i + 1) % Around;
                shape.Triangle(first + i, first + next, first + i - Around);
                shape.Triangle(first + i - Around, first + next, first + next - Around);
            }
        }
    }
}
