using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The shared pages that interface pictures, icons and letters are copied to, so that one draw call can show them all.
/// The pages are layers of one texture, and work without a window too. Large pictures have textures of their own.
/// </summary>
public static unsafe class Atlas
{
    private const int PagesOfAnEvening = 3;

    // Large pictures are numbered from here on, and never twice in short order: who shows one sees that it is another.
    private const int FirstLarge = 256, LastLarge = 0xFFFE;

    private static readonly List<AtlasPage> _pages = [];
    private static readonly Dictionary<object, List<(Sprite Sprite, int X, int Y, int Width)>> _owned = [];

    /// <summary>Those without an owner.</summary>
    private static readonly List<Sprite> _lasting = [];

    private static uint _texture;
    private static int _layers;
    private static int _fewestLayers = 1;

    private static readonly Dictionary<int, LargePicture> _large = [];
    private static readonly List<LargePicture> _newLarge = [];
    private static int _lastLarge = LastLarge;

    internal static int PageCount => _pages.Count;

    /// <summary>All pictures that are loaded, letters aside.</summary>
    public static IEnumerable<Sprite> Pictures => _lasting.Concat(_owned.Values.SelectMany(static own => own, static (_, entry) => entry.Sprite))
        .Where(static sprite => !sprite.IsCoverage);

    /// <summary>Rises when pictures have left, so that shapes made of them are built anew.</summary>
    internal static int Version { get; private set; }

    /// <summary>
    /// Copies a picture in: red, green, blue and alpha, a byte each, rows from the top down. It stays until its owner,
    /// such as a bundle, is freed; without one, for ever. The border is what keeps its width when stretched: left, bottom, right, top.
    /// </summary>
    public static Sprite Add(int width, int height, ReadOnlySpan<byte> pixels, string name, object? owner = null, Vector4 border = default) =>
        Add(new AtlasPicture(width, height, pixels), name, owner, border);

    /// <summary>Copies in a picture that has only a coverage, such as a letter; it takes whatever colour it is drawn with.</summary>
    public static Sprite AddCoverage(int width, int height, ReadOnlySpan<byte> coverage, string name, object? owner = null)
    {
        var sprite = Add(AtlasPicture.Cover(width, height, coverage), name, owner);
        sprite.IsCoverage = true;
        return sprite;
    }

    /// <summary>Asks for room for all that an evening of play shows, at once: some drivers take longer to make it than a frame may.</summary>
    public static void PrepareForPlay() => _fewestLayers = PagesOfAnEvening;

    /// <summary>Gives back the room of everything that this owner has brought.</summary>
    public static void Free(object owner)
    {
        if (!_owned.Remove(owner, out var sprites)) return;
        foreach (var (sprite, x, y, width) in sprites)
        {
            if (_large.Remove(sprite.Page, out var large))
            {
                _newLarge.Remove(large);
                large.Free();
            }
            else _pages[sprite.Page].Remove(x, y, width);
            sprite.Page = -1;
        }
        Version++;
    }

    /// <summary>Binds the pages for drawing, or the large picture of that number, after sending what is new.</summary>
    internal static void Bind(int slot, int page = 0)
    {
        foreach (var large in _newLarge) large.Bind(slot);
        _newLarge.Clear();
        if (_large.TryGetValue(page, out var shown))
        {
            shown.Bind(slot);
            return;
        }
        if (_layers < Math.Max(_fewestLayers, _pages.Count)) Grow(slot);
        else Gl.Bind(slot, Gl.TextureArray, _texture);
        for (var i = 0; i < _pages.Count; i++) _pages[i].Upload(i);
    }

    /// <summary>Whether a page is a large picture, which has to be bound by its number.</summary>
    internal static bool IsLarge(int page) => page >= FirstLarge;

    /// <summary>Frees the pictures that have an owner. Letters and the program's own pictures stay.</summary>
    internal static void Reset()
    {
        foreach (var owner in _owned.Keys) Free(owner);
    }

    /// <summary>Copies in a picture that was made ready before.</summary>
    internal static Sprite Add(AtlasPicture picture, string name, object? owner = null, Vector4 border = default)
    {
        var (page, x, y, size) = (0, AtlasPicture.Gap, AtlasPicture.Gap, new Vector2(picture.OuterWidth, picture.OuterHeight));
        if (LargePicture.IsLarge(picture)) page = AddLarge(picture);
        else
        {
            size = new(AtlasPage.Size, AtlasPage.Size);
            if (!TryAdd(picture, out page, out x, out y))
            {
                _pages.Add(new());
                TryAdd(picture, out page, out x, out y);
            }
        }

        StillPicture.Disturb();
        var sprite = new Sprite(name, picture.Size)
        {
            Border = border,
            Page = page,
            UvMin = new Vector2(x, y + picture.Height) / size,
            UvMax = new Vector2(x + picture.Width, y) / size,
        };
        if (owner is null) _lasting.Add(sprite);
        else
        {
            ref var sprites = ref CollectionsMarshal.GetValueRefOrAddDefault(_owned, owner, out _);
            (sprites ??= []).Add((sprite, x, y, picture.Width));
        }
        return sprite;
    }

    private static int AddLarge(AtlasPicture picture)
    {
        do _lastLarge = _lastLarge == LastLarge ? FirstLarge : _lastLarge + 1;
        while (_large.ContainsKey(_lastLarge));
        _newLarge.Add(_large[_lastLarge] = new(picture));
        return _lastLarge;
    }

    private static bool TryAdd(AtlasPicture picture, out int page, out int x, out int y)
    {
        (page, x, y) = (0, 0, 0);
        foreach (var isChoosy in (ReadOnlySpan<bool>)[true, false])
            for (page = 0; page < _pages.Count; page++)
                if (_pages[page].TryAdd(picture, isChoosy, out x, out y)) return true;
        return false;
    }

    private static void Grow(int slot)
    {
        var (before, layersBefore) = (_texture, _layers);
        _layers = Math.Max(_fewestLayers, _pages.Count);
        _texture = AtlasPage.MakeLayers(slot, AtlasPage.Size, AtlasPage.Size, _layers);
        if (before == 0) return;
        CopyPages(before, layersBefore);
        Gl.DeleteTextures(1, &before);
        Leftovers.Add();
    }

    /// <summary>Brings what an earlier texture holds into the bound one. Only the graphics card still has it.</summary>
    private static void CopyPages(uint from, int count)
    {
        uint reader;
        Gl.GenFramebuffers(1, &reader);
        Gl.BindFramebuffer(Gl.ReadFramebuffer, reader);
        for (var page = 0; page < count; page++)
            for (var level = 0; level < AtlasPage.Levels; level++)
            {
                Gl.FramebufferLayer(Gl.ReadFramebuffer, 0x8CE0, from, level, page);
                Gl.CopyTexSubImage3D(Gl.TextureArray, level, 0, 0, page, 0, 0, AtlasPage.Size >> level, _pages[page].Top >> level);
            }
        Gl.DeleteFramebuffers(1, &reader);
        // What reads from a target binds it itself. The window's picture is read as it is.
        Gl.BindFramebuffer(Gl.ReadFramebuffer, 0);
    }
}
