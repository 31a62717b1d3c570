using System.Text.Json;

namespace Engine;

/// <summary>Texts by name in one small file. One that cannot be read is never written over.</summary>
internal sealed class KeyValueFile(string name)
{
    private Dictionary<string, string>? _values;
    private bool _isUnreadable;

    public bool HasChanged { get; private set; }

    /// <summary>Whether all that was kept is here. Otherwise the file counts as empty, and nothing is saved.</summary>
    public bool IsReadable
    {
        get
        {
            _values ??= Read();
            return !_isUnreadable;
        }
    }

    private string FilePath => Files.Data(name);

    public string? this[string key]
    {
        get => Values.GetValueOrDefault(key);
        set
        {
            if (value is null ? !Values.Remove(key) : Values.TryGetValue(key, out var old) && old == value) return;
            if (value is not null) Values[key] = value;
            HasChanged = true;
        }
    }

    private Dictionary<string, string> Values => _values ??= Read();

    public void Clear()
    {
        HasChanged |= Values.Count > 0;
        Values.Clear();
    }

    public void Save()
    {
        if (!HasChanged || !IsReadable) return;
        try
        {
            Files.WriteWhole(FilePath, JsonSerializer.SerializeToUtf8Bytes(Values));
            HasChanged = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{FilePath} could not be written: {e.Message}");
        }
    }

    /// <summary>Reads the file again at the next use.</summary>
    public void Forget() => (_values, HasChanged, _isUnreadable) = (null, false, false);

    /// <summary>Keeps an unreadable file under another name, so that a new one can begin. False when even that fails.</summary>
    public bool PutAside()
    {
        if (IsReadable) return true;
        try { File.Move(FilePath, FilePath + ".unreadable", overwrite: true); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{FilePath} could not be put aside: {e.Message}");
            return false;
        }
        _isUnreadable = false;
        return true;
    }

    private Dictionary<string, string> Read()
    {
        try
        {
            if (!File.Exists(FilePath)) return [];
            ReadOnlySpan<byte> bytes = File.ReadAllBytes(FilePath);
            // Some editors put a mark before the text.
            if (bytes.StartsWith("\uFEFF"u8)) bytes = bytes[3..];
            return JsonSerializer.Deserialize<Dictionary<string, string>>(bytes) ?? [];
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Error($"{FilePath} could not be read: {e.Message}");
            _isUnreadable = true;
            return [];
        }
    }
}
