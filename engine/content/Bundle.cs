using System.IO.Compression;
using System.Text;

namespace Engine;

/// <summary>
/// A content bundle: a zip archive whose entries are assets, asked for by file name without extension.
/// An asset is unpacked when it is asked for. Any thread may ask for its bytes, the game's own for what it is.
/// </summary>
public sealed class Bundle : IDisposable, IMortal
{
    private readonly ZipArchive _archive;
    private readonly Dictionary<string, ZipArchiveEntry> _entries = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, object> _loaded = new(StringComparer.OrdinalIgnoreCase);

    public Bundle(byte[] bytes) : this(new MemoryStream(bytes, writable: false)) { }

    public Bundle(Stream stream)
    {
        _archive = new ZipArchive(stream, ZipArchiveMode.Read);
        foreach (var entry in _archive.Entries)
            _entries.TryAdd(Path.GetFileNameWithoutExtension(entry.Name), entry);
    }

    public static Bundle Open(string path) => new(File.OpenRead(path));

    /// <summary>Whether it has been closed.</summary>
    public bool IsDestroyed { get; private set; }

    public IEnumerable<string> AssetNames => _entries.Keys;

    public bool Contains(string asset) => _entries.ContainsKey(asset);

    /// <summary>The asset's file name, whose extension tells its kind; null when the bundle lacks it.</summary>
    public string? FileName(string asset) => _entries.GetValueOrDefault(asset)?.Name;

    /// <summary>The asset's bytes, or null when the bundle lacks it.</summary>
    public byte[]? Bytes(string asset)
    {
        if (!_entries.TryGetValue(asset, out var entry))
            return null;
        lock (_archive)
        {
            using var stream = entry.Open();
            var bytes = new byte[entry.Length];
            stream.ReadExactly(bytes);
            return bytes;
        }
    }

    public string? Text(string asset) => Bytes(asset) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    /// <summary>
    /// What the asset is, by its kind of file: a <see cref="Sprite"/>, a <see cref="SpriteSheet"/>, a <see cref="Sound"/>, a text,
    /// or its bytes. Null when the bundle lacks it. Asked for again it is the same one.
    /// </summary>
    public object? Load(string asset) => Keep(asset, IsLoaded(asset) ? null : Unpack(asset));

    /// <summary>Whether <see cref="Load"/> has nothing left to do.</summary>
    public bool IsLoaded(string asset) => _loaded.ContainsKey(asset);

    /// <summary>As <see cref="Load"/>, but over the next frames.</summary>
    public AssetLoading LoadLater(string asset) => new(this, asset);

    /// <summary>Closes the archive; what came from it leaves the atlas and the list of sounds.</summary>
    public void Dispose()
    {
        if (IsDestroyed) return;
        IsDestroyed = true;
        Sprites.Remove(this);
        Sounds.Remove(this);
        _loaded.Clear();
        lock (_archive) _archive.Dispose();
    }

    /// <summary>The part of loading that any thread can do.</summary>
    internal object? Unpack(string asset)
    {
        if (Bytes(asset) is not { } bytes)
            return null;
        var type = Path.GetExtension(FileName(asset)!);
        switch (type)
        {
            case ".png" or ".jpg":
                return AtlasPicture.Decode(bytes);
            case SpriteAtlasIndex.FileType:
                var sheet = new SpriteSheet(SpriteAtlasIndex.Parse(bytes), Bytes, this);
                sheet.Prepare();
                return sheet;
            case ".json" or ".txt" or ".xml" or ".vert" or ".frag":
                return Encoding.UTF8.GetString(bytes);
            default:
                return Sounds.IsSound(type) ? new Sound(asset, bytes, type) : bytes;
        }
    }

    /// <summary>Makes what was unpacked part of the game, unless somebody was faster.</summary>
    internal object? Keep(string asset, object? unpacked)
    {
        if (_loaded.TryGetValue(asset, out var known) || unpacked is null)
            return known;
        return _loaded[asset] = unpacked switch
        {
            AtlasPicture picture => Name(Atlas.Add(picture, asset, this)),
            Sound sound => Sounds.Add(sound, this),
            _ => unpacked,
        };
    }

    /// <summary>Makes a picture known by its name, unless that is taken: the program's own icons are not to change with what is loaded.</summary>
    private Sprite Name(Sprite sprite) => Sprites.Find(sprite.Name) is null ? Sprites.Add(sprite, this) : sprite;
}
