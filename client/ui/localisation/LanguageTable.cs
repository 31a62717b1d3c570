using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>The texts of one language by their keys. The case of a key does not matter.</summary>
public sealed partial class LanguageTable
{
    private readonly Dictionary<string, string> _texts = new(StringComparer.OrdinalIgnoreCase);
    private string[] _keys = [];
    private string[] _values = [];
    private bool _isSorted;

    /// <summary>The table in a content file; null when it holds none.</summary>
    public static LanguageTable? Parse(string? json) => json is null ? null : Parse(Encoding.UTF8.GetBytes(json));

    /// <inheritdoc cref="Parse(string?)"/>
    public static LanguageTable? Parse(ReadOnlySpan<byte> json)
    {
        if (json.IsEmpty) return null;
        try
        {
            var columns = JsonSerializer.Deserialize(json, Format.Default.Columns);
            var table = new LanguageTable();
            table.Set(columns?.Keys ?? [], columns?.Values ?? []);
            return table._keys.Length > 0 ? table : null;
        }
        catch (JsonException e)
        {
            Log.Exception(e, "Reading a language table");
            return null;
        }
    }

    public string[] GetKeys()
    {
        Sort();
        return _keys;
    }

    public string[] GetValues()
    {
        Sort();
        return _values;
    }

    public void Set(string[] keys, string[] values)
    {
        if (keys.Length != values.Length)
        {
            Log.Error("Element size must match");
            return;
        }
        (_keys, _values, _isSorted) = ([.. keys], [.. values], false);
        _texts.Clear();
        for (var i = 0; i < _keys.Length; i++) _texts.TryAdd(_keys[i], _values[i].Replace("\\n", "\n"));
    }

    public string? Get(string key) => _texts.GetValueOrDefault(key);

    // These methods look the text up by its place, to compare ways of sorting from the developer console.

    public string? Get(string key, IComparer<string>? comparer) =>
        At(Array.BinarySearch(GetKeys(), key, comparer ?? StringComparer.CurrentCulture));

    public string? GetWithOrdinalCaseIgnore(string key) => Get(key, StringComparer.OrdinalIgnoreCase);

    public string? GetWithNoSorter(string key) => Get(key, null);

    public string? GetWithFullScan(string key) => At(Array.IndexOf(_keys, key));

    private string? At(int index) => index < 0 ? null : _values[index];

    // Only the developer console asks for an order, and the start has better things to do.
    private void Sort()
    {
        if (!_isSorted) Array.Sort(_keys, _values, StringComparer.CurrentCulture);
        _isSorted = true;
    }

    private sealed record Columns(string[] Keys, string[] Values);

    // Written by the compiler: the first text waits for this table.
    [JsonSourceGenerationOptions(JsonSerializerDefaults.Web)]
    [JsonSerializable(typeof(Columns))]
    private sealed partial class Format : JsonSerializerContext;
}
