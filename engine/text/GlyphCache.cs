namespace Engine;

/// <summary>
/// The letters on the atlas pages, each drawn when it is first needed, at the size in pixels that the screen shows.
/// Small ones are there in several places between two pixels, which keeps the spacing even.
/// </summary>
internal static class GlyphCache
{
    /// <summary>The largest size at which letters are drawn. Larger ones are stretched.</summary>
    public const float LargestSize = 160;

    // Half a page. When unused sizes have filled it, all letters leave, and those in use come back.
    private const int MostPixels = 2_000_000;
    private const int Gap = 8;
    private const int SizeSteps = 8;
    private const int Shifts = 4;

    private static readonly Dictionary<ulong, GlyphPicture> _pictures = [];
    private static readonly GlyphRaster _raster = new();

    private static object _owner = new();
    private static byte[] _coverage = [];
    private static int _pixels;

    public static int Count => _pictures.Count;

    /// <summary>The picture of a letter whose pen stands at x, and the whole pixel that it belongs to.</summary>
    public static GlyphPicture Get(Glyph glyph, float size, float blur, ref float x)
    {
        // A quarter of a pixel shows in the spacing of text, not in that of titles.
        var shifts = size <= 48 && blur == 0 ? Shifts : 1;
        var steps = (int)MathF.Floor(x * shifts + 0.5f);
        var whole = (int)MathF.Floor((float)steps / shifts);
        x = whole;
        var sizeSteps = (uint)(size * SizeSteps + 0.5f);
        var shift = (uint)(steps - whole * shifts);
        var softness = (uint)Math.Min(blur + 0.5f, 255);
        var key = (ulong)glyph.Id << 32 | sizeSteps << 16 | shift << 8 | softness;
        if (!_pictures.TryGetValue(key, out var picture))
            _pictures[key] = picture = Draw(glyph, (float)sizeSteps / SizeSteps, (float)shift / shifts, softness);
        return picture;
    }

    public static void Clear()
    {
        Atlas.Free(_owner);
        Reset();
    }

    public static void Reset()
    {
        _owner = new();
        _pictures.Clear();
        _pixels = 0;
    }

    private static GlyphPicture Draw(Glyph glyph, float size, float shift, float blur)
    {
        if (!_raster.Draw(glyph, size, shift, blur)) return default;
        var (width, height) = (_raster.Width, _raster.Height);
        if (_coverage.Length < width * height) _coverage = new byte[width * height * 2];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++) _coverage[y * width + x] = (byte)(_raster[x, y] * 255 + 0.5f);

        // Shapes made in this frame still point to the pages, so the room is freed between frames.
        var before = _pixels;
        _pixels += (width + Gap) * (height + Gap);
        if (before < MostPixels && _pixels >= MostPixels) Loop.Post(Clear);
        return new(Atlas.AddCoverage(width, height, _coverage.AsSpan(0, width * height), "letter", _owner), _raster.Left, _raster.Top);
    }
}
