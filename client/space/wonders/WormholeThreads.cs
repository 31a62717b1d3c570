namespace KelmSpace;

/// <summary>
/// Threads of light, drawn once for all that moves in a wormhole: fine ones in red, broad waves in green, ragged fire in blue and
/// long arms in alpha. The picture goes on beyond its edges without a seam.
/// </summary>
internal static class WormholeThreads
{
    public const int Width = 512, Height = 256;

    private const int Steps = 5;

    public static byte[] Draw()
    {
        var pixels = new byte[Width * Height * 4];
        Parallel.For(0, Height, row =>
        {
            for (var column = 0; column < Width; column++)
            {
                var (u, v) = ((float)column / Width, (float)row / Height);
                var at = (row * Width + column) * 4;
                pixels[at] = Rough(u, v, 40, 5, 1);
                pixels[at + 1] = Rough(u, v, 13, 9, 2);
                pixels[at + 2] = Rough(u, v, 17, 4, 3);
                pixels[at + 3] = Rough(u, v, 15, 2, 4);
            }
        });
        return pixels;
    }

    /// <summary>Rough at every scale; so many cells go across and up.</summary>
    private static byte Rough(float u, float v, int across, int up, int seed)
    {
        var (sum, part) = (0f, 0.5f);
        for (var step = 0; step < Steps; step++, part /= 2, across *= 2, up *= 2) sum += Smooth(u * across, v * up, across, up, seed * 31 + step) * part;
        return (byte)(Math.Clamp(sum / (1 - 1f / (1 << Steps)), 0, 1) * 255);
    }

    private static float Smooth(float x, float y, int across, int up, int seed)
    {
        var (column, row) = ((int)x, (int)y);
        var (u, v) = (Ease(x - column), Ease(y - row));
        float Corner(int i, int j) => Value((column + i) % across, (row + j) % up, seed);
        return float.Lerp(float.Lerp(Corner(0, 0), Corner(1, 0), u), float.Lerp(Corner(0, 1), Corner(1, 1), u), v);

        static float Ease(float t) => t * t * (3 - 2 * t);
    }

    /// <summary>From 0 to 1, by chance but always the same.</summary>
    private static float Value(int x, int y, int seed)
    {
        var mixed = (uint)(x * 374761393 + y * 668265263 + seed * 1274126177);
        mixed = (mixed ^ mixed >> 13) * 1103515245;
        return ((mixed ^ mixed >> 16) & 0xFFFF) / 65535f;
    }
}
