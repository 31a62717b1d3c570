namespace Engine;

/// <summary>Pictures that were packed together. A page of them is read when one on it is first asked for.</summary>
public sealed class SpriteSheet(SpriteAtlasIndex index, Func<string, byte[]?> readPage, object? owner = null)
{
    private readonly Dictionary<string, Sprite> _sprites = [];
    private readonly Lazy<Picture?>?[] _pages = [.. index.Pages.Select(name => new Lazy<Picture?>(() => readPage(name) is { } file ? Picture.Decode(file) : null))];

    /// <summary>The picture of this name, or null.</summary>
    public Sprite? Find(string name)
    {
        if (_sprites.TryGetValue(name, out var sprite)) return sprite;
        // The largest copy does for all sizes: the atlas makes smaller ones itself.
        if (index.Find(name) is not { } entry) return null;
        TakeOver(entry.Page);
        return _sprites.GetValueOrDefault(name);
    }

    /// <summary>Reads all pages ahead; any thread may do that.</summary>
    internal void Prepare() => Parallel.ForEach(_pages, page => _ = page?.Value);

    /// <summary>Moves all pictures of a page to the atlas and lets go of the page.</summary>
    private void TakeOver(int page)
    {
        if (_pages[page] is not { } pending) return;
        _pages[page] = null;
        if (pending.Value is not { } picture)
        {
            Log.Error($"The picture page '{index.Pages[page]}' is missing");
            return;
        }
        foreach (var entry in index.Sprites)
        {
            if (entry.Page != page || index.Find(entry.Name) != entry) continue;
            _sprites[entry.Name] = Atlas.Add(entry.Width, entry.Height, picture.Cut(entry.X, entry.Y, entry.Width, entry.Height), entry.Name, owner);
        }
    }
}
