using Core.Config;

/// <summary>
/// The settings of this build, read from one of its defaults files. A key that the file lacks is an error.
/// </summary>
public static class Config
{
    private static readonly ConfigTable database = new();

    public static void Init(string fileName = "config-defaults")
    {
        if (Resources.Text(fileName) is { } text) database.Load(text);
        else Log.Error($"unable to find config defaults: {fileName}");
    }

    /// <summary>
    /// For addresses known only at run time, such as the local server's: takes the place of the file's value in this
    /// table and in <see cref="ConfigDatabase"/>, also when the file is loaded later. What the player set still goes first.
    /// </summary>
    public static void SetDefault(string key, string value) => ConfigTable.Give(key, value);

    /// <summary>Takes back what <see cref="SetDefault"/> has set.</summary>
    public static void ResetDefaults() => ConfigTable.TakeBack();

    /// <summary>Sends everything to one server that also has the accounts and the content, as the local one does.</summary>
    public static void UseServer(string address)
    {
        if (!address.EndsWith('/')) address += "/";
        foreach (var key in new[] { "server", "platform", "veylan_host" }) SetDefault(key, address);
        foreach (var page in new[] { "privacy_policy", "terms_of_service", "help_center" }) SetDefault(page + "_url", $"{address}pages/{page}");
        SetDefault("support_desk_url", address);
        SetDefault("brakmarz_base_url", address + "portal/");
        foreach (var key in new[] { "brakmarz_link_url", "brakmarz_play_url" }) SetDefault(key, address + "pages/web_game");
        SetDefault("messaging_url", address + "realtime");
        foreach (var key in new[] { "asset_server_url", "asset_version_url", "status_url" }) SetDefault(key, address + "assets/");
    }

    public static IEnumerable<string> GetAllValueNames() => database.Names;

    public static bool HasString(string key) => database.Has(key);

    public static string GetString(string key) => database.Get(key.Trim());
    public static int GetInt(string key) => ConfigTable.ToInt(GetString(key));
    public static float GetFloat(string key) => ConfigTable.ToFloat(GetString(key));
    public static bool GetBool(string key) => bool.Parse(GetString(key));

    /// <summary>Keeps the player's own value, also for later starts.</summary>
    public static void SetString(string key, string value) => database.Set(key, value);
    public static void SetInt(string key, int value) => SetString(key, ConfigTable.ToText(value));
    public static void SetFloat(string key, float value) => SetString(key, ConfigTable.ToText(value));
    public static void SetBool(string key, bool value) => SetString(key, value.ToString());

    /// <summary>Drops the player's own value, so that the default counts again.</summary>
    public static void Reset(string key) => database.Reset(key);
}
