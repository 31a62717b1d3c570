/// <summary>A cone of light that opens upwards from a round stand.</summary>
public sealed class GlowBeam : AddedLight
{
    /// <summary>How wide it is below, as a share of its width above.</summary>
    public float Foot { get; set; } = 0.5f;

    protected override void Build(Shape shape)
    {
        var rect = Rect.LocalRect;
        const int Across = 16, Up = 24;
        for (var u = 0; u <= Up; u++)
        {
            var high = u / (float)Up;
            var half = rect.Width / 2 * (Foot + (1 - Foot) * high);
            for (var a = 0; a <= Across; a++)
            {
                var side = a / (float)Across * 2 - 1;
                // It begins softly, and lower in the middle, since its foot is round.
                var start = Smooth(Math.Clamp((high - 0.16f * side * side) / 0.2f, 0, 1));
                var fade = start * MathF.Pow(1 - high, 1.3f) * MathF.Pow(1 - side * side, 1.4f);
                var at = shape.Vertex(new(rect.Center.X + side * half, rect.Min.Y + rect.Height * high), Color.WithAlpha(Color.A * fade));
                if (u == 0 || a == 0) continue;
                shape.Triangle(at, at - 1, at - Across - 2);
                shape.Triangle(at, at - Across - 2, at - Across - 1);
            }
        }
    }
}
