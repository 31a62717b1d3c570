using System.IO.Compression;
using System.Text;

namespace Engine;

/// <summary>
/// A content bundle: a zip archive whose entries are assets, asked for by file name without extension.
/// An asset is unpacked when it is asked for. Any thread may ask.
/// </summary>
public sealed class Bundle : IDisposable
{
    readonly ZipArchive _archive;
    readonly Dictionary<string, ZipArchiveEntry> _entries = new(StringComparer.OrdinalIgnoreCase);

    public Bundle(byte[] bytes) : this(new MemoryStream(bytes, writable: false)) { }

    public Bundle(Stream stream)
    {
        _archive = new ZipArchive(stream, ZipArchiveMode.Read);
        foreach (var entry in _archive.Entries)
            _entries.TryAdd(Path.GetFileNameWithoutExtension(entry.Name), entry);
    }

    public static Bundle Open(string path) => new(File.OpenRead(path));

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

    /// <summary>Closes the archive; the pictures that came from it leave the atlas.</summary>
    public void Dispose()
    {
        Sprites.Remove(this);
        _archive.Dispose();
    }
}
