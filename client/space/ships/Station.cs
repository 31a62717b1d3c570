namespace Space;

/// <summary>
/// A cut through a hull: its width, how far it rises and falls from the height at which it is widest, and how square it is:
/// 2 is round, 1 a diamond, 5 nearly a box.
/// </summary>
public readonly record struct Station(float Z, float Width, float Rise, float Fall, float Y = 0, float Square = 2)
{
    /// <summary>A smooth way through four stations, between the middle ones.</summary>
    public static Station Between(Station a, Station b, Station c, Station d, float share)
    {
        float Way(Func<Station, float> of)
        {
            var (p, q) = (of(b), of(c));
            var span = c.Z - b.Z;
            // Slopes that never overshoot keep noses pointed and sides straight.
            var (before, here, after) = ((p - of(a)) / MathF.Max(1e-4f, b.Z - a.Z), (q - p) / span, (of(d) - q) / MathF.Max(1e-4f, d.Z - c.Z));
            var (from, to) = (Slope(before, here) * span, Slope(here, after) * span);
            var (t, t2, t3) = (share, share * share, share * share * share);
            return (2 * t3 - 3 * t2 + 1) * p + (t3 - 2 * t2 + t) * from + (3 * t2 - 2 * t3) * q + (t3 - t2) * to;
        }
        return new(float.Lerp(b.Z, c.Z, share), Way(s => s.Width), Way(s => s.Rise), Way(s => s.Fall), Way(s => s.Y), Way(s => s.Square));
    }

    /// <summary>A point of the outline; 0 is at the right, a quarter at the top.</summary>
    public Vector3 At(float turn)
    {
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        var power = 2 / Square;
        return new(Bend(cos) * Width / 2, Y + Bend(sin) * (sin > 0 ? Rise : Fall), Z);

        float Bend(float x) => MathF.CopySign(MathF.Pow(MathF.Abs(x), power), x);
    }

    private static float Slope(float a, float b) => a * b <= 0 ? 0 : 2 * a * b / (a + b);
}
