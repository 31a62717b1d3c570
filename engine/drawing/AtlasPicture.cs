using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A picture as it lies on a page of the atlas. Any thread can make one, and large ones take longer than a frame has.</summary>
internal sealed class AtlasPicture
{
    /// <summary>The room around each picture. It keeps the smaller copies of neighbours apart.</summary>
    public const int Gap = 1 << (AtlasPage.Levels - 1);

    /// <summary>Red, green, blue and alpha, a byte each, rows from the top down.</summary>
    public AtlasPicture(int width, int height, ReadOnlySpan<byte> pixels) : this(width, height, Premultiply(MemoryMarshal.Cast<byte, uint>(pixels)[..(width * height)])) { }

    public AtlasPicture(Picture picture) : this(picture.Width, picture.Height, picture.Pixels) { }

    /// <summary>Takes over premultiplied pixels.</summary>
    public AtlasPicture(int width, int height, uint[] pixels)
    {
        Size = new(width, height);
        // A picture that no page can hold is shown at half its sharpness or less.
        while (Math.Max(width, height) > AtlasPage.Size - 16)
        {
            AtlasPage.Halve(pixels, width, pixels, width / 2, height / 2);
            (width, height) = (width / 2, height / 2);
        }
        (Width, Height) = (width, height);
        (OuterWidth, OuterHeight) = (Outer(width), Outer(height));
        Pixels = new uint[OuterWidth * OuterHeight];
        // The outermost pixels are repeated around the picture, so that smooth sampling never meets a neighbour.
        for (var row = 0; row < OuterHeight; row++)
        {
            var source = pixels.AsSpan(Math.Clamp(row - Gap, 0, height - 1) * width, width);
            var target = Pixels.AsSpan(row * OuterWidth, OuterWidth);
            target[..Gap].Fill(source[0]);
            source.CopyTo(target[Gap..]);
            target[(Gap + width)..].Fill(source[^1]);
        }
    }

    /// <summary>The size at which it is shown.</summary>
    public Vector2 Size { get; }

    public int Width { get; }
    public int Height { get; }

    // With the room around it.
    public int OuterWidth { get; }
    public int OuterHeight { get; }
    public uint[] Pixels { get; }

    public static int Outer(int length) => (length + 2 * Gap + Gap - 1) / Gap * Gap;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static uint[] Premultiply(ReadOnlySpan<uint> pixels)
    {
        var target = new uint[pixels.Length];
        for (var i = 0; i < pixels.Length; i++)
        {
            var pixel = pixels[i];
            var alpha = pixel >> 24;
            // Red and blue go through one multiplication.
            var redBlue = (pixel & 0xFF00FF) * alpha + 0x800080;
            var green = (pixel >> 8 & 0xFF) * alpha + 0x80;
            redBlue = redBlue + (redBlue >> 8 & 0xFF00FF) >> 8 & 0xFF00FF;
            green = green + (green >> 8) & 0xFF00;
            target[i] = redBlue | green | alpha << 24;
        }
        return target;
    }
}
