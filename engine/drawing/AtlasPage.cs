namespace Engine;

/// <summary>One page of the atlas: its pixels in memory, its free room, and what the graphics card has not seen yet.</summary>
internal sealed class AtlasPage
{
    public const int Size = 2048;

    /// <summary>The smaller copies for shrunken pictures. Pictures keep so far apart that the copies do not run into each other.</summary>
    public const int Levels = 3;
    private const int Gap = 1 << (Levels - 1);

    private readonly ShelfPacker _room = new(Size);
    private readonly uint[] _pixels = new uint[Size * Size];
    private int _dirtyLeft = Size, _dirtyTop = Size, _dirtyRight, _dirtyBottom;

    public bool IsDirty => _dirtyRight > 0;

    /// <summary>Copies premultiplied pixels in, and repeats the outermost ones around them, so that smooth sampling never meets a neighbour.</summary>
    public bool TryAdd(int width, int height, ReadOnlySpan<uint> pixels, out int x, out int y)
    {
        if (!_room.TryAdd(Outer(width), Outer(height), out x, out y)) return false;
        for (var row = -Gap; row < Outer(height) - Gap; row++)
        {
            var source = pixels.Slice(Math.Clamp(row, 0, height - 1) * width, width);
            var target = _pixels.AsSpan((y + Gap + row) * Size + x, Outer(width));
            target[..Gap].Fill(source[0]);
            source.CopyTo(target[Gap..]);
            target[(Gap + width)..].Fill(source[^1]);
        }
        Touch(x, y, Outer(width), Outer(height));
        x += Gap;
        y += Gap;
        return true;
    }

    public void Remove(int x, int y, int width) => _room.Remove(x - Gap, y - Gap, Outer(width));

    public void TouchAll() => Touch(0, 0, Size, _room.Top);

    /// <summary>Sends what has changed to a layer of the bound texture array.</summary>
    public unsafe void Upload(int layer)
    {
        var (x, y, width, height) = (_dirtyLeft, _dirtyTop, _dirtyRight - _dirtyLeft, _dirtyBottom - _dirtyTop);
        (_dirtyLeft, _dirtyTop, _dirtyRight, _dirtyBottom) = (Size, Size, 0, 0);

        var pixels = new uint[width * height];
        for (var row = 0; row < height; row++) _pixels.AsSpan((y + row) * Size + x, width).CopyTo(pixels.AsSpan(row * width));
        for (var level = 0; level < Levels; level++)
        {
            fixed (uint* data = pixels)
                Gl.TexSubImage3D(Gl.TextureArray, level, x >> level, y >> level, layer, width, height, 1, 0x1908, Gl.UnsignedByte, data);
            if (level < Levels - 1) Halve(pixels, ref width, ref height);
        }
    }

    private static int Outer(int length) => (length + 2 * Gap + Gap - 1) / Gap * Gap;

    private void Touch(int x, int y, int width, int height)
    {
        (_dirtyLeft, _dirtyTop) = (Math.Min(_dirtyLeft, x), Math.Min(_dirtyTop, y));
        (_dirtyRight, _dirtyBottom) = (Math.Max(_dirtyRight, x + width), Math.Max(_dirtyBottom, y + height));
    }

    /// <summary>Makes each four pixels one, in place.</summary>
    internal static void Halve(uint[] pixels, ref int width, ref int height)
    {
        var (halfWidth, halfHeight) = (width / 2, height / 2);
        for (var y = 0; y < halfHeight; y++)
        {
            for (var x = 0; x < halfWidth; x++)
            {
                var at = y * 2 * width + x * 2;
                var (a, b, c, d) = (pixels[at], pixels[at + 1], pixels[at + width], pixels[at + width + 1]);
                // Two bytes at a time: each sum of four bytes fits into ten bits.
                const uint even = 0x00FF00FF;
                var low = (a & even) + (b & even) + (c & even) + (d & even) + 0x00020002;
                var high = (a >> 8 & even) + (b >> 8 & even) + (c >> 8 & even) + (d >> 8 & even) + 0x00020002;
                pixels[y * halfWidth + x] = low >> 2 & even | (high >> 2 & even) << 8;
            }
        }
        (width, height) = (halfWidth, halfHeight);
    }
}
