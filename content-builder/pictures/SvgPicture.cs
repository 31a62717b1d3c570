using SkiaSharp;
using Svg.Skia;

namespace ContentBuilder;

/// <summary>Draws SVG files. One of the class "lit" stands before a window.</summary>
internal static class SvgPicture
{
    /// <summary>Draws the picture at its own size, or fitted into a square of the given size.</summary>
    public static SKBitmap Draw(SourceFile source, int? size = null, bool white = false)
    {
        var isLit = source.Xml().Root?.Attribute("class")?.Value == "lit";
        using var svg = new SKSvg();
        if (svg.Load(new MemoryStream(source.Bytes)) is not { CullRect: { Width: > 0, Height: > 0 } bounds } picture)
            throw source.Fault(1, "the picture is empty");
        var scale = size / Math.Max(bounds.Width, bounds.Height) ?? 1;
        var bitmap = new SKBitmap(new SKImageInfo(
            size ?? (int)MathF.Round(bounds.Width), size ?? (int)MathF.Round(bounds.Height), SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        using var paint = new SKPaint();
        if (white)
            paint.ColorFilter = SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcIn);
        canvas.Clear(SKColors.Transparent);
        canvas.Translate((bitmap.Width - (bounds.Width * scale)) / 2, (bitmap.Height - (bounds.Height * scale)) / 2);
        canvas.Scale(scale);
        canvas.Translate(-bounds.Left, -bounds.Top);
        canvas.DrawPicture(picture, paint);
        if (isLit)
            WindowLight.Fall(bitmap);
        return bitmap;
    }
}
