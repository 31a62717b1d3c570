using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>One page of the atlas: its free room, and the pictures that the graphics card has not seen yet.</summary>
internal sealed class AtlasPage
{
    /// <summary>Holds four figures of 800 x 1040, or a room of 1920 x 1080 and two figures, with what keeps them apart.</summary>
    public const int Size = 2144;

    /// <summary>The smaller copies for shrunken pictures. Pictures keep so far apart that the copies do not run into each other.</summary>
    public const int Levels = 3;

    private readonly ShelfPacker _room = new(Size);
    private readonly Dictionary<(int X, int Y), (int Width, int Height, uint[] Pixels)> _new = [];

    /// <summary>The height above which the page is free.</summary>
    public int Top => _room.Top;

    /// <summary>Finds room for a picture and keeps its pixels until they are sent.</summary>
    public bool TryAdd(AtlasPicture picture, bool isChoosy, out int x, out int y)
    {
        if (!_room.TryAdd(picture.OuterWidth, picture.OuterHeight, isChoosy, out x, out y)) return false;
        _new[(x, y)] = (picture.OuterWidth, picture.OuterHeight, picture.Pixels);
        x += AtlasPicture.Gap;
        y += AtlasPicture.Gap;
        return true;
    }

    public void Remove(int x, int y, int width)
    {
        (x, y) = (x - AtlasPicture.Gap, y - AtlasPicture.Gap);
        _new.Remove((x, y));
        _room.Remove(x, y, AtlasPicture.Outer(width));
    }

    /// <summary>Sends what is new to a layer of the bound texture array, and smaller copies of it.</summary>
    public unsafe void Upload(int layer)
    {
        foreach (var ((x, y), (width, height, pixels)) in _new)
            for (var level = 0; level < Levels; level++)
            {
                if (level > 0) Halve(pixels, width >> (level - 1), pixels, width >> level, height >> level);
                fixed (uint* data = pixels)
                    Gl.TexSubImage3D(Gl.TextureArray, level, x >> level, y >> level, layer, width >> level, height >> level, 1, 0x1908, Gl.UnsignedByte, data);
            }
        _new.Clear();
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
