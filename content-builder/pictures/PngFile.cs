using SkiaSharp;

namespace ContentBuilder;

/// <summary>Writes pictures for textures: colours are not multiplied by alpha, and spread into the transparent parts.</summary>
internal static class PngFile
{
    // Filtering reads up to this many transparent pixels beside an edge.
    private const int SpreadPixels = 4;

    public static byte[] Encode(SKBitmap bitmap)
    {
        var info = new SKImageInfo(bitmap.Width, bitmap.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var straight = new SKBitmap(info);
        bitmap.PeekPixels().ReadPixels(info, straight.GetPixels(), info.RowBytes);
        SpreadColours(straight);
        using var data = straight.PeekPixels().Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.AllFilters, 7));
        return data!.ToArray();
    }

    /// <summary>Spreads the colours into the transparent parts: edges of enlarged or shrunk pictures would show a dark seam otherwise.</summary>
    private static void SpreadColours(SKBitmap bitmap)
    {
        var pixels = bitmap.GetPixelSpan().ToArray();
        var width = bitmap.Width;
        var known = new bool[width * bitmap.Height];
        for (var i = 0; i < known.Length; i++)
            known[i] = pixels[(i * 4) + 3] != 0;

        for (var round = 0; round < SpreadPixels; round++)
        {
            var found = new List<int>();
            for (var i = 0; i < known.Length; i++)
            {
                if (!known[i] && Neighbour(i) is { } from)
                {
                    pixels.AsSpan(from * 4, 3).CopyTo(pixels.AsSpan(i * 4));
                    found.Add(i);
                }
            }
            foreach (var i in found)
                known[i] = true;
        }
        System.Runtime.InteropServices.Marshal.Copy(pixels, 0, bitmap.GetPixels(), pixels.Length);

        int? Neighbour(int i) =>
            i % width > 0 && known[i - 1] ? i - 1
            : i % width < width - 1 && known[i + 1] ? i + 1
            : i >= width && known[i - width] ? i - width
            : i + width < known.Length && known[i + width] ? i + width
            : null;
    }
}
