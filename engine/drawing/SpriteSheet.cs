namespace Engine;

/// <summary>Pictures that were packed together. A page of them is read when one on it is first asked for.</summary>
public sealed class SpriteSheet
{
    private readonly Dictionary<string, Sprite> _sprites = [];
    private readonly SpriteAtlasIndex _index;
    private readonly object? _owner;
    private readonly Lazy<Dictionary<string, PackedPicture>?>[] _pages;

    public SpriteSheet(SpriteAtlasIndex index, Func<string, byte[]?> readPage, object? owner = null)
    {
        (_index, _owner) = (index, owner);
        _pages = [.. index.Pages.Select((name, page) => new Lazy<Dictionary<string, PackedPicture>?>(() => Read(name, readPage(name), page)))];
    }

    /// <summary>The picture of this name, or null. Only what was asked for takes room in the <see cref="Atlas"/>.</summary>
    public Sprite? Find(string name)
    {
        if (_sprites.TryGetValue(name, out var sprite)) return sprite;
        if (_index.Find(name) is not { } entry) return null;
        if (Picture.IsReadLate) return _sprites[name] = Atlas.Add(new AtlasPicture(entry.Width, entry.Height, () => _pages[entry.Page].Value![name].Unpack()), name, _owner);
        if (_pages[entry.Page].Value is not { } pictures || !pictures.Remove(name, out var picture)) return null;
        return _sprites[name] = Atlas.Add(picture.Unpack(), name, _owner);
    }

    /// <summary>Reads all pages ahead; any thread may do that.</summary>
    internal void Prepare()
    {
        if (!Picture.IsReadLate) Parallel.ForEach(_pages, static page => _ = page.Value);
    }

    private Dictionary<string, PackedPicture>? Read(string name, byte[]? file, int page)
    {
        if (file is null)
        {
            Log.Error($"The picture page '{name}' is missing");
            return null;
        }
        return Picture.Decode(file, (width, _, pixels) =>
        {
            var pictures = new Dictionary<string, PackedPicture>();
            foreach (var entry in _index.Sprites)
                if (entry.Page == page) pictures[entry.Name] = new(entry.Width, entry.Height, pixels[((entry.Y * width + entry.X) * 4)..], width);
            return pictures;
        });
    }
}
