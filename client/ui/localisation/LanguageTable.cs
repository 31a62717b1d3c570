using System.Text.Json;

/// <summary>The texts of one language by their keys. The case of a key does not matter.</summary>
public sealed class LanguageTable
{
    private readonly Dictionary<string, string> _texts = new(StringComparer.OrdinalIgnoreCase);
    private string[] _keys = [];
    private string[] _values = [];

    /// <summary>The table in a content file; null when it holds none.</summary>
    public static LanguageTable? Parse(string? json)
    {
        if (json is null) return null;
        try
        {
            var columns = JsonSerializer.Deserialize<Columns>(json, JsonSerializerOptions.Web);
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

    public string[] GetKeys() => _keys;

    public string[] GetValues() => _values;

    public void Set(string[] keys, string[] values)
    {
        if (keys.Length != values.Length)
        {
            Log.Error("Element size must match");
            return;
        }
        _keys = [.. keys];
        _values = [.. values];
        Array.Sort(_keys, _values, StringComparer.CurrentCulture);
        _texts.Clear();
        for (var i = 0; i < _keys.Length; i++) _texts.TryAdd(_keys[i], _values[i].Replace("\\n", "\n"));
    }

    public string? Get(string key) => _texts.GetValueOrDefault(key);

    // These methods look the text up by its place, to compare ways of sorting from the developer console.

    public string? Get(string key, IComparer<string>? comparer) =>
        At(Array.BinarySearch(_keys, key, comparer ?? StringComparer.CurrentCulture));

    public string? GetWithOrdinalCaseIgnore(string key) => Get(key, StringComparer.OrdinalIgnoreCase);

    public string? GetWithNoSorter(string key) => Get(key, null);

    public string? GetWithFullScan(string key) => At(Array.IndexOf(_keys, key));

    private string? At(int index) => index < 0 ? null : _values[index];

    private sealed record Columns(string[] Keys, string[] Values);
}
