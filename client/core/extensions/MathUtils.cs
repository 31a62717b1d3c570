namespace Kelm.Scripts.Utility.Math;

public static class MathUtils
{
    /// <summary>As Math.Clamp, but does not fail when the bounds are in the wrong order.</summary>
    public static long Clamp(long value, long min, long max) => value < min ? min : value > max ? max : value;
    public static long Min(long a, long b) => System.Math.Min(a, b);
    public static long Max(long a, long b) => System.Math.Max(a, b);
}
