using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>One page of the atlas: its free room, and the pictures that the graphics card has not seen yet.</summary>
internal sealed class AtlasPage
{
    public const int Size = 2048;

    /// <summary>The smaller copies for shrunken pictures. Pictures keep so far apart that the copies do not run into each other.</summary>
    public const int Levels = 3;

    private readonly ShelfPacker _room = new(Size);
    private readonly Dictionary<(int X, int Y), AtlasPicture> _new = [];

    /// <summary>The height above which the page is free.</summary>
    public int Top => _room.Top;

    /// <summary>Finds room for a picture and keeps its pixels until they are sent.</summary>
    public bool TryAdd(AtlasPicture picture, bool isChoosy, out int x, out int y)
    {
        if (!_room.TryAdd(picture.OuterWidth, picture.OuterHeight, isChoosy, out x, out y)) return false;
        _new[(x, y)] = picture;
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
    public void Upload(int layer)
    {
        foreach (var ((x, y), picture) in _new) Send(picture.Pixels, x, y, layer, picture.OuterWidth, picture.OuterHeight);
        _new.Clear();
    }

    /// <summary>Makes a texture array and binds it.</summary>
    public static unsafe uint MakeLayers(int slot, int width, int height, int count)
    {
        uint id;
        Gl.GenTextures(1, &id);
        Gl.Bind(slot, Gl.TextureArray, id);
        // Said first, so that the driver makes room for these levels and no others, and only once.
        Texture.SetSampling(Gl.TextureArray, true, true, false);
        Gl.TexParameter(Gl.TextureArray, 0x813D, Levels - 1);
        for (var level = 0; level < Levels; level++)
            Gl.TexImage3D(Gl.TextureArray, level, 0x8058, width >> level, height >> level, count, 0, 0x1908, Gl.UnsignedByte, null);
        return id;
    }

    /// <summary>Sends a picture to a layer of the bound texture array, and smaller copies of it. They take the place of its pixels.</summary>
    public static unsafe void Send(uint[] pixels, int x, int y, int layer, int width, int height)
    {
        for (var level = 0; level < Levels; level++)
        {
            if (level > 0) Halve(pixels, width >> (level - 1), pixels, width >> level, height >> level);
            fixed (uint* data = pixels)
                Gl.TexSubImage3D(Gl.TextureArray, level, x >> level, y >> level, layer, width >> level, height >> level, 1, 0x1908, Gl.UnsignedByte, data);
        }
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
