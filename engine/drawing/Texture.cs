using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A picture of its own in the graphics memory, for materials. Interface pictures share the <see cref="Atlas"/> instead.</summary>
public sealed unsafe class Texture : IDisposable
{
    // In pixels.
    private const int Large = 1 << 18;

    private static readonly Dictionary<uint, WeakReference<Texture>> _loaded = [];

    private byte[]? _pixels;
    private readonly bool _smooth;
    private readonly bool _repeat;
    private uint _id;

    /// <summary>Without pixels it is left for others to fill. The rows run from the top down.</summary>
    public Texture(int width, int height, TextureFormat format = TextureFormat.Color, ReadOnlySpan<byte> pixels = default, bool smooth = true, bool repeat = false,
        [CallerFilePath] string maker = "")
    {
        (Width, Height, Format, Name) = (width, height, format, Path.GetFileNameWithoutExtension(maker));
        (_smooth, _repeat) = (smooth, repeat);
        // The pixels are kept until there is a window.
        if (!pixels.IsEmpty) _pixels = pixels.ToArray();
        HasLevels = _pixels is not null && smooth && format == TextureFormat.Color;
    }

    /// <summary>All that the graphics memory holds at present.</summary>
    public static IEnumerable<Texture> Loaded => _loaded.Values.Select(static entry => entry.TryGetTarget(out var texture) ? texture : null).OfType<Texture>();

    /// <summary>How many of the largest copies are passed over: with 1 the world's textures have half their size, with 2 a quarter.</summary>
    public static int SkippedLevels
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            StillPicture.Disturb();
            foreach (var texture in Loaded.Where(static texture => texture.HasLevels))
            {
                Gl.Bind(0, Gl.Texture2D, texture._id);
                TextureLevels.Begin(texture);
            }
        }
    }

    /// <summary>The name of the class that has made it.</summary>
    public string Name { get; }

    public int Width { get; }
    public int Height { get; }
    public TextureFormat Format { get; }

    /// <summary>Whether it has smaller copies for distant views. One without pixels has room for them, see <see cref="MakeLevels"/>.</summary>
    internal bool HasLevels { get; init; }

    /// <summary>The driver's number for it, 0 without a window.</summary>
    internal uint Id => _id != 0 || !Window.IsOpen ? _id : _id = Create();

    /// <summary>Reads a picture file and makes a texture with smaller copies for distant views.</summary>
    public static Texture Load(ReadOnlySpan<byte> file, bool repeat = false, [CallerFilePath] string maker = "") => From(Picture.Decode(file), repeat, maker);

    public static Texture From(Picture picture, bool repeat = false, [CallerFilePath] string maker = "") =>
        new(picture.Width, picture.Height, TextureFormat.Color, picture.Pixels, repeat: repeat, maker: maker);

    /// <summary>Replaces a part of the picture, or all of it.</summary>
    public void Update<T>(ReadOnlySpan<T> pixels, int x = 0, int y = 0, int width = 0, int height = 0) where T : unmanaged
    {
        if (Id == 0) return;
        StillPicture.Disturb();
        var (_, layout, type) = Codes(Format);
        Gl.Bind(0, Gl.Texture2D, _id);
        fixed (T* data = pixels)
            Gl.TexSubImage2D(Gl.Texture2D, 0, x, y, width == 0 ? Width : width, height == 0 ? Height : height, layout, type, data);
    }

    /// <summary>Frees the room of those that everybody has forgotten without saying so.</summary>
    public static void UnloadUnused()
    {
        foreach (var (id, entry) in _loaded)
        {
            if (entry.TryGetTarget(out _)) continue;
            _loaded.Remove(id);
            if (Window.IsOpen) Gl.DeleteTextures(1, &id);
        }
    }

    /// <summary>Makes the smaller copies of a picture that was drawn, not read.</summary>
    public void MakeLevels()
    {
        if (Id != 0 && HasLevels) TextureLevels.Draw(this);
    }

    public void Dispose()
    {
        if (_id != 0 && Window.IsOpen) fixed (uint* id = &_id) Gl.DeleteTextures(1, id);
        if (_id != 0 && Width * Height > Large) Leftovers.Add();
        _loaded.Remove(_id);
        _id = 0;
    }

    /// <summary>Leaves its room to the next of its kind. What was drawn there has to be gone.</summary>
    internal void Leave()
    {
        if (_id != 0 && Window.IsOpen)
        {
            _loaded.Remove(_id);
            SpareTextures.Give(Kind, _id);
            _id = 0;
        }
        Dispose();
    }

    private SpareTextures.Kind Kind => new(Width, Height, Format, HasLevels);

    private uint Create()
    {
        uint id;
        if (_pixels is null && _smooth && !_repeat && (id = SpareTextures.Take(Kind)) != 0)
        {
            Gl.Bind(0, Gl.Texture2D, id);
            if (HasLevels) TextureLevels.Begin(this);
            _loaded[id] = new(this);
            return id;
        }
        var (inner, layout, type) = Codes(Format);
        Gl.GenTextures(1, &id);
        Gl.Bind(0, Gl.Texture2D, id);
        // Said first, so that the driver makes room for all levels at once.
        SetSampling(Gl.Texture2D, _smooth && Format != TextureFormat.Depth, HasLevels, _repeat);
        fixed (byte* data = _pixels) Gl.TexImage2D(Gl.Texture2D, 0, inner, Width, Height, 0, layout, type, data);
        if (HasLevels) TextureLevels.Fill(this, _pixels);
        _pixels = null;
        _loaded[id] = new(this);
        return id;
    }

    internal static void SetSampling(int kind, bool smooth, bool hasLevels, bool repeat)
    {
        Gl.TexParameter(kind, 0x2800, smooth ? 0x2601 : 0x2600);
        Gl.TexParameter(kind, 0x2801, (smooth, hasLevels) switch { (true, true) => 0x2703, (true, false) => 0x2601, _ => 0x2600 });
        Gl.TexParameter(kind, 0x2802, repeat ? 0x2901 : 0x812F);
        Gl.TexParameter(kind, 0x2803, repeat ? 0x2901 : 0x812F);
    }

    internal static (int Inner, int Layout, int Type) Codes(TextureFormat format) => format switch
    {
        TextureFormat.HighRange => (0x881A, 0x1908, Gl.Float),
        TextureFormat.Data => (0x8814, 0x1908, Gl.Float),
        TextureFormat.Depth => (0x88F0, 0x84F9, 0x84FA),
        _ => (0x8058, 0x1908, Gl.UnsignedByte),
    };
}
