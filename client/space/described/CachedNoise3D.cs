/*
 * Fills a block of 20 by 20 by 20 cells with smooth noise once, when Shared is first asked for,
 * and afterwards only reads it. FlotsamDescriptor.Data compares these numbers with its threshold
 * to decide how many pieces a cell gets.
 */
namespace KelmSpace;

/// <summary>Where debris gathers: a block of numbers that can be laid side by side.</summary>
public sealed class CachedNoise3D
{
    private const int Cells = 20;
    private const float frequency = 0.17f, secondScale = 2.72f;

    private readonly float[] _data = new float[Cells * Cells * Cells];

    private CachedNoise3D()
    {
        for (var i = 0; i < _data.Length; i++)
        {
            // X runs fastest, then y, then z, as GetData expects: index 463 is cell (3, 3, 1), and
            // 3 + 20 * (3 + 20 * 1) is 463 again.
            var at = new Vector3(i % Cells, i / Cells % Cells, i / Cells / Cells) * frequency;
            _data[i] = MathF.Abs(At(at) + 0.5f * At(at * secondScale));
        }
    }

    /// <summary>The one that all debris shares.</summary>
    public static CachedNoise3D Shared => field ??= new();

    public int cellCountX => Cells;
    public int cellCountY => Cells;
    public int cellCountZ => Cells;

    public float GetData(int x, int y, int z) => _data[x + Cells * (y + Cells * z)];

    public float GetWrappedData(int x, int y, int z) => GetData(Wrap(x), Wrap(y), Wrap(z));

    /// <summary>
    /// The remainder of a negative number is negative in C#, hence the second step: -1 becomes 19,
    /// and 20 becomes 0.
    /// </summary>
    private static int Wrap(int i) => (i % Cells + Cells) % Cells;

    /// <summary>Smooth chance, from -1 to 1.</summary>
    private static float At(Vector3 p)
    {
        var (x, y, z) = (MathF.Floor(p.X), MathF.Floor(p.Y), MathF.Floor(p.Z));
        // Easing flattens the slope at whole coordinates, so neighbouring cells of the noise join
        // without a crease.
        var (u, v, w) = (Ease(p.X - x), Ease(p.Y - y), Ease(p.Z - z));
        float Corner(int i, int j, int k) => Noise.At((x + i) * 57.31 + (y + j) * 131.77 + (z + k) * 311.13 + 0.5);
        float Row(int j, int k) => float.Lerp(Corner(0, j, k), Corner(1, j, k), u);
        return float.Lerp(float.Lerp(Row(0, 0), Row(1, 0), v), float.Lerp(Row(0, 1), Row(1, 1), v), w);

        static float Ease(float t) => t * t * (3 - 2 * t);
    }
}
