namespace Engine;

/// <summary>The process-wide source of chance; seeded, it repeats itself.</summary>
public static class Chance
{
    private static Random _random = new();

    public static void Seed(int seed) => _random = new(seed);

    /// <summary>A random number from 0 to 1, both possible.</summary>
    public static float Value => _random.Next(0, (1 << 24) + 1) / (float)(1 << 24);

    /// <summary>A random number between two, both possible.</summary>
    public static float Range(float from, float to) => from + (to - from) * Value;

    /// <summary>A random whole number from the first up to, but never, the second.</summary>
    public static int Range(int from, int below) => from >= below ? from : _random.Next(from, below);

    /// <summary>A random whole number between two, both possible.</summary>
    public static int RangeInclusive(int from, int to) => (int)_random.NextInt64(from, (long)to + 1);

    public static T Pick<T>(IReadOnlyList<T> items) => items[Range(0, items.Count)];

    public static Vector2 InCircle()
    {
        var angle = Range(0, MathF.Tau);
        return new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * MathF.Sqrt(Value);
    }

    public static Vector3 OnSphere()
    {
        var z = Range(-1f, 1f);
        var (sin, cos) = MathF.SinCos(Range(0, MathF.Tau));
        var r = MathF.Sqrt(Math.Max(0, 1 - z * z));
        return new(r * cos, r * sin, z);
    }
}
