namespace Engine;

/// <summary>The pictures of the interface by their names. They come with the program or with the bundles that are open.</summary>
public static class Sprites
{
    private static readonly Dictionary<string, (Sprite Sprite, object? Owner)> _byName = [];
    private static readonly Lazy<SpriteSheet?> _icons = new(() =>
        Resources.Bytes("icons") is { } json ? new(SpriteAtlasIndex.Parse(json), Resources.Bytes) : null);

    /// <summary>The picture that is shown in place of a missing one.</summary>
    public static Sprite Missing => field is { IsLoaded: true } ? field : field = MakeMissing();

    /// <summary>The picture of this name, or a visible placeholder and one line in the log.</summary>
    public static Sprite Get(string name)
    {
        if (Find(name) is { } sprite) return sprite;
        Log.WarnOnce($"There is no picture called '{name}'");
        return Missing;
    }

    public static Sprite? Find(string name) => _byName.TryGetValue(name, out var found) ? found.Sprite : _icons.Value?.Find(name);

    /// <summary>Reads a picture file and keeps it under a name until its owner is removed.</summary>
    public static Sprite Add(string name, ReadOnlySpan<byte> file, object? owner = null, Vector4 border = default) =>
        Add(Atlas.Add(AtlasPicture.Decode(file.ToArray()), name, owner, border), owner);

    /// <summary>Makes a sprite known by its name.</summary>
    public static Sprite Add(Sprite sprite, object? owner = null)
    {
        _byName[sprite.Name] = (sprite, owner);
        return sprite;
    }

    /// <summary>Forgets all that an owner has brought and frees its room.</summary>
    public static void Remove(object owner)
    {
        foreach (var (name, entry) in _byName)
            if (entry.Owner == owner) _byName.Remove(name);
        Atlas.Free(owner);
    }

    /// <summary>Begins to read the program's own icons on another thread.</summary>
    internal static void PrepareIcons() => Task.Run(() => _icons.Value?.Prepare());

    /// <summary>Forgets the pictures that have an owner. The rest comes with the program and stays.</summary>
    internal static void Reset()
    {
        foreach (var (name, entry) in _byName)
            if (entry.Owner is not null) _byName.Remove(name);
    }

    private static Sprite MakeMissing()
    {
        const int size = 32;
        var pixels = new byte[size * size * 4];
        for (var i = 0; i < size * size; i++)
        {
            var isLit = (i % size / 8 + i / size / 8) % 2 == 0;
            ReadOnlySpan<byte> color = isLit ? [255, 0, 200, 255] : [32, 16, 32, 255];
            color.CopyTo(pixels.AsSpan(i * 4));
        }
        return Atlas.Add(size, size, pixels, "missing");
    }
}
