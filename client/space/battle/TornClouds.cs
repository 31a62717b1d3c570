/*
 * Builds a grey noise picture when it is first asked for and keeps it for later calls. Draw adds
 * four layers of smoothed random grids, from 4 to 32 cells a side, each counting half as much as
 * the one before. The fixed seed makes the pattern repeatable.
 */
namespace Space;

/// <summary>A picture of torn clouds that can be laid side by side: fire is cheaper to look up than to reckon.</summary>
internal static class TornClouds
{
    private const int Size = 128;

    private static Texture? _texture;

    public static Texture Texture => _texture ??= Draw();

    private static Texture Draw()
    {
        var random = new Random(11);
        var sum = new float[Size * Size];
        for (int cells = 4, part = 1; cells <= 32; cells *= 2, part++)
        {
            var grid = new float[cells * cells];
            for (var i = 0; i < grid.Length; i++) grid[i] = random.NextSingle();
            for (var i = 0; i < sum.Length; i++)
            {
                var (x, y) = (i % Size * cells / (float)Size, i / Size * cells / (float)Size);
                // Wrapping makes opposite edges meet: with 4 cells, column 4 reads column 0 again.
                float At(int column, int row) => grid[row % cells * cells + column % cells];
                var (column, row) = ((int)x, (int)y);
                var (right, down) = (Soft(x - column), Soft(y - row));
                sum[i] += float.Lerp(float.Lerp(At(column, row), At(column + 1, row), right), float.Lerp(At(column, row + 1), At(column + 1, row + 1), right), down) / (1 << part);
            }
        }
        var pixels = new byte[sum.Length * 4];
        // Stretches the contrast, so sums below 0.1875 turn 0 and those above 0.8125 turn 255. All
        // four channels get the same value, alpha too.
        for (var i = 0; i < sum.Length; i++) pixels.AsSpan(i * 4, 4).Fill((byte)(Math.Clamp(sum[i] * 1.6f - 0.3f, 0, 1) * 255));
        return new(Size, Size, TextureFormat.Color, pixels, repeat: true);
    }

    private static float Soft(float share) => share * share * (3 - 2 * share);
}
