/*
 * Picks, once for each T, the function that mixes two values of that type, and keeps it in a
 * static field. ClipTrack reads that field: a null tells it to switch values at their keys instead
 * of passing through what lies between.
 */
namespace Engine;

/// <summary>How values of a type mix. Shares beyond 0 and 1 lead beyond both ends, as some easings want.</summary>
internal static class Blend<T>
{
    /// <summary>Mixes two values; null for types that have nothing between two values.</summary>
    public static readonly Func<T, T, float, T>? Mix = (Func<T, T, float, T>?)Find();

    private static Delegate? Find()
    {
        if (typeof(T) == typeof(float)) return (Func<float, float, float, float>)((a, b, t) => a + (b - a) * t);
        if (typeof(T) == typeof(double)) return (Func<double, double, float, double>)((a, b, t) => a + (b - a) * t);
        // The difference is taken in double, so that ints far apart don't overflow. Halves round
        // to the even number: 0 to 5 at 0.5 gives 2.
        if (typeof(T) == typeof(int)) return (Func<int, int, float, int>)((a, b, t) => (int)Math.Round(a + (b - (double)a) * t));
        // A double can't hold every long beyond 2^53, so a share of exactly 1 gives b itself.
        if (typeof(T) == typeof(long)) return (Func<long, long, float, long>)((a, b, t) => t == 1 ? b : (long)Math.Round(a + (b - (double)a) * t));
        if (typeof(T) == typeof(Vector2)) return (Func<Vector2, Vector2, float, Vector2>)((a, b, t) => a + (b - a) * t);
        if (typeof(T) == typeof(Vector3)) return (Func<Vector3, Vector3, float, Vector3>)((a, b, t) => a + (b - a) * t);
        if (typeof(T) == typeof(Vector4)) return (Func<Vector4, Vector4, float, Vector4>)((a, b, t) => a + (b - a) * t);
        if (typeof(T) == typeof(Quaternion)) return (Func<Quaternion, Quaternion, float, Quaternion>)Quaternion.Slerp;
        if (typeof(T) == typeof(Color))
            return (Func<Color, Color, float, Color>)((a, b, t) => new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t));
        return null;
    }
}
