namespace Engine;

/// <summary>Smooth chance: the same place always has the same value.</summary>
public static class Noise
{
    /// <summary>A value from -1 to 1, 0 at every whole number; near places have near values.</summary>
    public static float At(double x)
    {
        var cell = (long)Math.Floor(x);
        var t = (float)(x - cell);
        var fade = t * t * t * (t * (t * 6 - 15) + 10);
        // Two slopes of 1 in opposite directions meet at a half, so doubling fills the range.
        return 2 * float.Lerp(Slope(cell) * t, Slope(cell + 1) * (t - 1), fade);
    }

    internal static uint Hash(long value)
    {
        var x = (ulong)value * 0x9E3779B97F4A7C15;
        x = (x ^ x >> 32) * 0xD6E8FEB86659FD93;
        return (uint)(x ^ x >> 32);
    }

    private static float Slope(long cell) => Hash(cell) / (float)uint.MaxValue * 2 - 1;
}
