/*
 * Holds the platform client's view of the settings: a table filled from one defaults file, with
 * overrides above it that last only as long as the program runs. Init comes first, since reading
 * or setting a key that no loaded file has brought logs an error and throws. A read looks at the
 * session override, then at the player's stored value, then at a default given at run time, and
 * last at the file.
 */
namespace Core.Config;

/// <summary>
/// The settings as the backend platform's client reads them. Beside what the player set, values can be overridden for
/// this run only.
/// </summary>
public static class ConfigDatabase
{
    public const string ConfigFileKey = "config_file_key";

    private const string DefaultFile = "config-defaults";

    private static readonly ConfigTable database = new();
    private static readonly Dictionary<string, string> sessionOverrides = new(StringComparer.OrdinalIgnoreCase);

    public static void Init() => SetConfigValuesFromFile(GetConfigFileName());
    public static void Init(string fileName) => SetConfigValuesFromFile(fileName);

    public static string GetConfigFileName()
    {
        // An empty name counts as none. The default is then stored as well, so this getter can
        // write to the preferences.
        if (Preferences.GetText(ConfigFileKey) is { Length: > 0 } preferred) return preferred;
        SetPreferredConfigFile(DefaultFile);
        return DefaultFile;
    }

    public static void SetPreferredConfigFile(string fileName) => Preferences.Set(ConfigFileKey, fileName);

    public static bool HasConfigFile(string fileName) => Resources.Exists(fileName);

    public static string? GetConfigAsset() => Resources.Text(GetConfigFileName());

    public static IEnumerable<string> GetAllValueNames() => database.Names;

    public static bool HasKey(string key) => database.Has(key);

    public static string GetString(string key)
    {
        key = key.Trim();
        database.Require(key);
        // With "5" in the file, "7" stored by the player and "9" overridden, this gives "9".
        return sessionOverrides.GetValueOrDefault(key) ?? database.Get(key);
    }

    /// <summary>
    /// Text that is no whole number, such as "1.5", gives 0, but a number too large for an int
    /// throws.
    /// </summary>
    public static int GetInt(string key) => ConfigTable.ToInt(GetString(key));
    public static float GetFloat(string key) => ConfigTable.ToFloat(GetString(key));
    public static bool GetBool(string key) => bool.Parse(GetString(key));
    /// <summary>
    /// The default stands in only for a missing key; a value other than true or false still throws.
    /// </summary>
    public static bool GetBool(string key, bool defaultValue) => HasKey(key) ? GetBool(key) : defaultValue;

    public static void SetString(string key, string value, bool persist)
    {
        database.Require(key);
        if (!persist)
        {
            sessionOverrides[key] = value;
            return;
        }
        // An override left here would hide the value stored next.
        sessionOverrides.Remove(key);
        database.Set(key, value);
    }

    public static void SetInt(string key, int value, bool persist) => SetString(key, ConfigTable.ToText(value), persist);
    public static void SetFloat(string key, float value, bool persist) => SetString(key, ConfigTable.ToText(value), persist);
    public static void SetBool(string key, bool value, bool persist) => SetString(key, value.ToString(), persist);

    public static void Reset(string key)
    {
        database.Reset(key);
        sessionOverrides.Remove(key);
    }

    private static void SetConfigValuesFromFile(string fileName)
    {
        // Loading merges: keys of an earlier file that the new one lacks keep their values.
        if (Resources.Text(fileName) is not { } text) Log.Error("Cannot find config file in Resource directory");
        else if (!database.Load(text)) Log.Error("Config is invalid json");
    }
}
