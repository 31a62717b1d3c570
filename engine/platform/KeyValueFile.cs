using System.Text.Json;

namespace Engine;

/// <summary>Texts by name in one small file.</summary>
internal sealed class KeyValueFile(string name)
{
    private Dictionary<string, string>? _values;

    public bool HasChanged { get; private set; }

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
        if (!HasChanged) return;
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
    public void Forget() => (_values, HasChanged) = (null, false);

    private Dictionary<string, string> Read()
    {
        try
        {
            if (File.Exists(FilePath))
                return JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(FilePath)) ?? [];
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Error($"{FilePath} could not be read and starts empty: {e.Message}");
        }
        return [];
    }
}
