using System.Buffers;
using System.Runtime.CompilerServices;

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

    /// <summary>Sends what has changed to a layer of the bound texture array, and smaller copies of it.</summary>
    public unsafe void Upload(int layer)
    {
        var (x, y, width, height) = (_dirtyLeft, _dirtyTop, _dirtyRight - _dirtyLeft, _dirtyBottom - _dirtyTop);
        (_dirtyLeft, _dirtyTop, _dirtyRight, _dirtyBottom) = (Size, Size, 0, 0);

        const int rowLength = 0x0CF2;
        Gl.PixelStore(rowLength, Size);
        fixed (uint* data = &_pixels[y * Size + x])
            Gl.TexSubImage3D(Gl.TextureArray, 0, x, y, layer, width, height, 1, 0x1908, Gl.UnsignedByte, data);
        Gl.PixelStore(rowLength, 0);

        var smaller = ArrayPool<uint>.Shared.Rent(width / 2 * (height / 2));
        ReadOnlySpan<uint> source = _pixels.AsSpan(y * Size + x);
        var stride = Size;
        for (var level = 1; level < Levels; level++)
        {
            Halve(source, stride, smaller, width /= 2, height /= 2);
            fixed (uint* data = smaller)
                Gl.TexSubImage3D(Gl.TextureArray, level, x >> level, y >> level, layer, width, height, 1, 0x1908, Gl.UnsignedByte, data);
            source = smaller;
            stride = width;
        }
        ArrayPool<uint>.Shared.Return(smaller);
    }

    private static int Outer(int length) => (length + 2 * Gap + Gap - 1) / Gap * Gap;

    private void Touch(int x, int y, int width, int height)
    {
        (_dirtyLeft, _dirtyTop) = (Math.Min(_dirtyLeft, x), Math.Min(_dirtyTop, y));
        (_dirtyRight, _dirtyBottom) = (Math.Max(_dirtyRight, x + width), Math.Max(_dirtyBottom, y + height));
    }

    /// <summary>Makes each four pixels one, as many as the target has. The target may be the source.</summary>
    // Optimised at once, since it runs most when the program starts.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal static void Halve(ReadOnlySpan<uint> source, int stride, Span<uint> target, int width, int height)
    {
        // Two bytes at a time: each sum of four bytes fits into ten bits.
        const uint even = 0x00FF00FF, half = 0x00020002;
        for (var y = 0; y < height; y++)
        {
            var upper = source.Slice(y * 2 * stride, width * 2);
            var lower = source.Slice((y * 2 + 1) * stride, width * 2);
            for (var x = 0; x < width; x++)
            {
                var (a, b, c, d) = (upper[x * 2], upper[x * 2 + 1], lower[x * 2], lower[x * 2 + 1]);
                var low = (a & even) + (b & even) + (c & even) + (d & even) + half;
                var high = (a >> 8 & even) + (b >> 8 & even) + (c >> 8 & even) + (d >> 8 & even) + half;
                target[y * width + x] = low >> 2 & even | (high >> 2 & even) << 8;
            }
        }
    }
}
