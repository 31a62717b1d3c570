using System.Globalization;

namespace Engine;

/// <summary>Small values that outlive the program. They reach the disk by themselves within a second, or at once by <see cref="Save"/>.</summary>
public static class Preferences
{
    private static readonly KeyValueFile _file = new("preferences.json");

    public static bool Has(string key) => _file[key] is not null;

    public static string GetText(string key, string fallback = "") => _file[key] ?? fallback;

    public static int GetInt(string key, int fallback = 0) =>
        int.TryParse(_file[key], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public static void Set(string key, string value) => Store(key, value);

    public static void Set(string key, int value) => Store(key, value.ToString(CultureInfo.InvariantCulture));

    public static void Delete(string key) => Store(key, null);

    public static void DeleteAll()
    {
        _file.Clear();
        Save();
    }

    /// <summary>Settings that cannot be read are kept beside the new ones: the game goes on without them.</summary>
    public static void Save()
    {
        if (_file.HasChanged && _file.PutAside()) _file.Save();
    }

    internal static void Reset() => _file.Forget();

    private static void Store(string key, string? value)
    {
        var wasWaiting = _file.HasChanged;
        _file[key] = value;
        if (_file.HasChanged && !wasWaiting) SaveSoon().Forget();
    }

    private static async Task SaveSoon()
    {
        await Loop.DelayUnscaled(1);
        Save();
    }
}
