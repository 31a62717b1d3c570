namespace Engine;

/// <summary>Pictures that were packed together. A page of them is read when one on it is first asked for.</summary>
public sealed class SpriteSheet(SpriteAtlasIndex index, Func<string, byte[]?> readPage, object? owner = null)
{
    private readonly Dictionary<string, Sprite> _sprites = [];
    private readonly HashSet<int> _read = [];

    /// <summary>The picture of this name, or null.</summary>
    public Sprite? Find(string name)
    {
        if (_sprites.TryGetValue(name, out var sprite)) return sprite;
        // The largest copy does for all sizes: the atlas makes smaller ones itself.
        if (index.Find(name) is not { } entry || !_read.Add(entry.Page)) return null;
        Read(entry.Page);
        return _sprites.GetValueOrDefault(name);
    }

    private void Read(int page)
    {
        var name = index.Pages[page];
        if (readPage(name) is not { } file)
        {
            Log.Error($"The picture page '{name}' is missing");
            return;
        }
        var picture = Picture.Decode(file);
        foreach (var entry in index.Sprites)
        {
            if (entry.Page != page || index.Find(entry.Name) != entry) continue;
            _sprites[entry.Name] = Atlas.Add(entry.Width, entry.Height, picture.Cut(entry.X, entry.Y, entry.Width, entry.Height), entry.Name, owner);
        }
    }
}
