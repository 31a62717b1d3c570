namespace Engine;

/// <summary>Pictures that were packed together. A page of them is read when one on it is first asked for.</summary>
public sealed class SpriteSheet
{
    private readonly Dictionary<string, Sprite> _sprites = [];
    private readonly SpriteAtlasIndex _index;
    private readonly object? _owner;

    // Null once their pictures are in the atlas.
    private readonly Lazy<List<(string Name, AtlasPicture Picture)>?>?[] _pages;

    public SpriteSheet(SpriteAtlasIndex index, Func<string, byte[]?> readPage, object? owner = null)
    {
        (_index, _owner) = (index, owner);
        _pages = [.. index.Pages.Select((name, page) => new Lazy<List<(string, AtlasPicture)>?>(() => readPage(name) is { } file ? Read(file, page) : null))];
    }

    /// <summary>The picture of this name, or null.</summary>
    public Sprite? Find(string name)
    {
        if (_sprites.TryGetValue(name, out var sprite)) return sprite;
        if (_index.Find(name) is not { } entry) return null;
        TakeOver(entry.Page);
        return _sprites.GetValueOrDefault(name);
    }

    /// <summary>Reads all pages ahead; any thread may do that.</summary>
    internal void Prepare() => Parallel.ForEach(_pages, page => _ = page?.Value);

    private List<(string, AtlasPicture)> Read(byte[] file, int page) => Picture.Decode(file, (width, _, pixels) =>
    {
        var pictures = new List<(string, AtlasPicture)>();
        foreach (var entry in _index.Sprites)
            if (entry.Page == page) pictures.Add((entry.Name, new(entry.Width, entry.Height, pixels[((entry.Y * width + entry.X) * 4)..], width)));
        return pictures;
    });

    /// <summary>Moves all pictures of a page to the atlas and lets go of the page.</summary>
    private void TakeOver(int page)
    {
        if (_pages[page] is not { } pending) return;
        _pages[page] = null;
        if (pending.Value is not { } pictures)
        {
            Log.Error($"The picture page '{_index.Pages[page]}' is missing");
            return;
        }
        foreach (var (name, picture) in pictures) _sprites[name] = Atlas.Add(picture, name, _owner);
    }
}
