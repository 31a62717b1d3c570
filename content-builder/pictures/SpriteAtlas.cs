/*
 * Places the pictures while it is constructed, then yields the index file followed by a PNG for
 * each page. The cursor and row height describe the last page, the one still being filled. Files
 * are made as the caller enumerates them, so that has to happen before the atlas is disposed.
 */
using Engine;
using SkiaSharp;

namespace ContentBuilder;

/// <summary>Packs pictures in rows onto square pages, the tallest first.</summary>
internal sealed class SpriteAtlas : IDisposable
{
    // Small, since all that is on a page is read together, and several pages at once.
    private const int PageSize = 1024;
    /// <summary>
    /// Transparent pixels between neighbours, so that filtering at one sprite's edge doesn't pick
    /// up the next sprite.
    /// </summary>
    private const int Gap = 4;

    private readonly string _name;
    private readonly List<SKBitmap> _pages = [];
    private readonly List<AtlasSprite> _sprites = [];
    private int _x, _y, _rowHeight;

    public SpriteAtlas(string name, IEnumerable<(string Name, SKBitmap Picture)> pictures)
    {
        _name = name;
        // Falling heights waste little room in a row. Ordering equal heights by name keeps the
        // layout independent of the order of the input.
        foreach (var (sprite, picture) in pictures.OrderByDescending(item => item.Picture.Height).ThenBy(item => item.Name, StringComparer.Ordinal))
        {
            // The atlas takes over the pictures and disposes each one once it is drawn.
            using (picture)
                Place(sprite, picture);
        }
    }

    public IEnumerable<AssetFile> Files()
    {
        var pages = _pages.Select((_, index) => $"{_name}_{index}").ToList();
        yield return new AssetFile(_name + SpriteAtlasIndex.FileType, new SpriteAtlasIndex(pages, _sprites).ToJson());
        foreach (var (index, page) in _pages.Index())
        {
            using var used = new SKBitmap();
            // Cuts off the empty part below the lowest sprite; the width stays at 1024.
            page.ExtractSubset(used, new SKRectI(0, 0, PageSize, HeightOf(index)));
            yield return new AssetFile($"{pages[index]}.png", PngFile.Encode(used));
        }
    }

    public void Dispose() => _pages.ForEach(page => page.Dispose());

    private void Place(string name, SKBitmap picture)
    {
        if (_x + picture.Width > PageSize)
        {
            _x = 0;
            _y += _rowHeight + Gap;
            _rowHeight = 0;
        }
        // Checked after the row break, because the new row may be what no longer fits on the page.
        if (_pages.Count == 0 || _y + picture.Height > PageSize)
        {
            _pages.Add(new SKBitmap(new SKImageInfo(PageSize, PageSize, SKColorType.Rgba8888, SKAlphaType.Premul)));
            _x = _y = _rowHeight = 0;
        }
        using var canvas = new SKCanvas(_pages[^1]);
        canvas.DrawBitmap(picture, _x, _y, SKSamplingOptions.Default);
        _sprites.Add(new AtlasSprite(name, _pages.Count - 1, _x, _y, picture.Width, picture.Height));
        _x += picture.Width + Gap;
        _rowHeight = Math.Max(_rowHeight, picture.Height);
    }

    /// <summary>
    /// Max needs a sprite on the page, which holds because a page is added just before its first
    /// sprite.
    /// </summary>
    private int HeightOf(int page) => _sprites.Where(sprite => sprite.Page == page).Max(sprite => sprite.Y + sprite.Height);
}
