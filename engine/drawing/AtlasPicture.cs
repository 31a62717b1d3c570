using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A picture as it lies on a page of the atlas. Any thread can make one, and large ones take longer than a frame has.</summary>
internal sealed class AtlasPicture
{
    /// <summary>The room around each picture. It keeps the smaller copies of neighbours apart.</summary>
    public const int Gap = 1 << (AtlasPage.Levels - 1);

    private const int Longest = AtlasPage.Size - 16;

    private readonly Func<AtlasPicture>? _read;

    /// <summary>Red, green, blue and alpha, a byte each, rows from the top down.</summary>
    /// <param name="stride">How many pixels a row has, if the picture is a part of a larger one.</param>
    public AtlasPicture(int width, int height, ReadOnlySpan<byte> pixels, int stride = 0) :
        this(width, height, MemoryMarshal.Cast<byte, uint>(pixels), stride == 0 ? width : stride, isPremultiplied: false) { }

    /// <summary>Of premultiplied pixels.</summary>
    public AtlasPicture(int width, int height, ReadOnlySpan<uint> pixels) : this(width, height, pixels, width, isPremultiplied: true) { }

    /// <summary>One whose pixels are read when they are drawn, see <see cref="Picture.IsReadLate"/>.</summary>
    public AtlasPicture(int width, int height, Func<AtlasPicture> read)
    {
        (Size, _read) = (new(width, height), read);
        while (Math.Max(width, height) > Longest) (width, height) = (width / 2, height / 2);
        (Width, Height) = (width, height);
        (OuterWidth, OuterHeight) = (Outer(width), Outer(height));
    }

    private AtlasPicture(int width, int height, ReadOnlySpan<uint> pixels, int stride, bool isPremultiplied)
    {
        Size = new(width, height);
        if (Math.Max(width, height) > Longest)
        {
            pixels = Shrink(pixels, stride, ref width, ref height, isPremultiplied);
            (stride, isPremultiplied) = (width, true);
        }
        (Width, Height) = (width, height);
        (OuterWidth, OuterHeight) = (Outer(width), Outer(height));
        Pixels = GC.AllocateUninitializedArray<uint>(OuterWidth * OuterHeight);
        for (var row = 0; row < height; row++)
        {
            var target = Row(row + Gap);
            Copy(pixels.Slice(row * stride, width), target[Gap..], isPremultiplied);
            target[..Gap].Fill(target[Gap]);
            target[(Gap + width)..].Fill(target[Gap + width - 1]);
        }
        // The outermost pixels are repeated around the picture, so that smooth sampling never meets a neighbour.
        for (var row = 0; row < Gap; row++) Row(Gap).CopyTo(Row(row));
        for (var row = Gap + height; row < OuterHeight; row++) Row(Gap + height - 1).CopyTo(Row(row));
    }

    /// <summary>The size at which it is shown.</summary>
    public Vector2 Size { get; }

    public int Width { get; }
    public int Height { get; }

    // With the room around it.
    public int OuterWidth { get; }
    public int OuterHeight { get; }
    public uint[] Pixels => field ??= _read!().Pixels;

    /// <summary>Reads a picture file.</summary>
    public static AtlasPicture Decode(byte[] file) =>
        Picture.IsReadLate && Picture.FindSize(file) is var (width, height) ? new(width, height, () => Read(file)) : Read(file);

    /// <summary>Makes a white picture of nothing but its coverage, a byte for each pixel.</summary>
    public static AtlasPicture Cover(int width, int height, ReadOnlySpan<byte> coverage)
    {
        var pixels = new uint[width * height];
        for (var i = 0; i < pixels.Length; i++) pixels[i] = coverage[i] * 0x01010101u;
        return new(width, height, pixels);
    }

    public static int Outer(int length) => (length + 2 * Gap + Gap - 1) / Gap * Gap;

    private static AtlasPicture Read(byte[] file) => Picture.Decode(file, static (width, height, pixels) => new AtlasPicture(width, height, pixels));

    private Span<uint> Row(int row) => Pixels.AsSpan(row * OuterWidth, OuterWidth);

    /// <summary>A picture that no page can hold is shown at half its sharpness or less.</summary>
    private static uint[] Shrink(ReadOnlySpan<uint> pixels, int stride, ref int width, ref int height, bool isPremultiplied)
    {
        var smaller = new uint[width * height];
        for (var row = 0; row < height; row++) Copy(pixels.Slice(row * stride, width), smaller.AsSpan(row * width), isPremultiplied);
        while (Math.Max(width, height) > Longest)
        {
            AtlasPage.Halve(smaller, width, smaller, width / 2, height / 2);
            (width, height) = (width / 2, height / 2);
        }
        return smaller;
    }

    private static void Copy(ReadOnlySpan<uint> pixels, Span<uint> target, bool isPremultiplied)
    {
        if (isPremultiplied) pixels.CopyTo(target);
        else Premultiply(pixels, target);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Premultiply(ReadOnlySpan<uint> pixels, Span<uint> target)
    {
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
    }
}
