using SkiaSharp;

namespace ContentBuilder;

/// <summary>Puts a rim of light round a figure: warm on the window's side, cyan on the other, and a wide weak one.</summary>
internal static class WindowLight
{
    // Sizes are shares of the width.
    private static readonly (SKColor Colour, float X, float Y, float Softness)[] _rims =
    [
        (new(0xFF, 0x9D, 0x5C, 100), -0.034f, 0.014f, 0.014f),
        (new(0x57, 0xD3, 0xFF, 180), 0.006f, 0.004f, 0.002f),
        (new(0xFF, 0xD2, 0xA0, 240), -0.011f, 0.007f, 0.0022f),
    ];

    public static void Fall(SKBitmap figure)
    {
        using var outline = figure.Copy();
        using var canvas = new SKCanvas(figure);
        foreach (var (colour, x, y, softness) in _rims)
        {
            using var rim = new SKBitmap(figure.Info);
            Cut(rim, outline, colour, x * figure.Width, y * figure.Width);
            using var soft = SKImageFilter.CreateBlur(softness * figure.Width, softness * figure.Width);
            using var paint = new SKPaint { ImageFilter = soft, BlendMode = SKBlendMode.SrcATop };
            canvas.DrawBitmap(rim, 0, 0, SKSamplingOptions.Default, paint);
        }
    }

    /// <summary>The outline, less itself moved aside.</summary>
    private static void Cut(SKBitmap rim, SKBitmap outline, SKColor colour, float x, float y)
    {
        using var canvas = new SKCanvas(rim);
        canvas.Clear(SKColors.Transparent);
        using var tint = SKColorFilter.CreateBlendMode(colour, SKBlendMode.SrcIn);
        using var paint = new SKPaint { ColorFilter = tint };
        canvas.DrawBitmap(outline, 0, 0, SKSamplingOptions.Default, paint);
        using var hole = new SKPaint { BlendMode = SKBlendMode.DstOut };
        canvas.DrawBitmap(outline, x, y, new SKSamplingOptions(SKFilterMode.Linear), hole);
    }
}
