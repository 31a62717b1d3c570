using System.Globalization;
using Core.Serialization.SmallerJSON;

namespace Core.Config;

/// <summary>The settings of a defaults file, by name in any letter case. What the player changed lies in the preferences.</summary>
internal sealed class ConfigTable
{
    private static readonly Dictionary<string, string> _given = new(StringComparer.OrdinalIgnoreCase);

    private readonly OrderedDictionary<string, string> _database = new(StringComparer.OrdinalIgnoreCase);

    public IEnumerable<string> Names => _database.Keys;

    /// <summary>Replaces the file's value, in every table and whichever file is loaded, until the program ends.</summary>
    public static void Give(string key, string value) => _given[key] = value;

    public static void TakeBack() => _given.Clear();

    /// <summary>Adds the values of a file, in place of those with the same keys. False when the text is no JSON object.</summary>
    public bool Load(string json)
    {
        if (Json.Deserialize(json) is not ArrayDict values) return false;
        foreach (var (key, value) in values)
            _database[key] = Convert.ToString(value ?? throw new FormatException($"The setting '{key}' is null"), CultureInfo.InvariantCulture)!;
        return true;
    }

    public bool Has(string key) => _database.ContainsKey(key);

    /// <summary>The value that the player set, or else the default.</summary>
    public string Get(string key)
    {
        Require(key);
        return Preferences.Has(key) ? Preferences.GetText(key).Trim() : _given.GetValueOrDefault(key) ?? _database[key];
    }

    public void Set(string key, string value)
    {
        Require(key);
        Preferences.Set(key.Trim(), value.Trim());
    }

    public void Reset(string key)
    {
        Require(key);
        Preferences.Delete(key);
    }

    public void Require(string key)
    {
        if (Has(key)) return;
        var message = $"Could not find '{key}' in Config";
        Log.Error(message);
        throw new KeyNotFoundException(message);
    }

    public static int ToInt(string text)
    {
        try { return int.Parse(text, CultureInfo.InvariantCulture); }
        catch (FormatException) { return 0; }
    }

    public static float ToFloat(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    public static string ToText<T>(T value) where T : IFormattable => value.ToString(null, CultureInfo.InvariantCulture);
}
