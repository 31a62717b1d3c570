namespace Core.Platform.SDK;

/// <summary>Keeps secrets by name. Earlier versions had them among the preferences: there they are still found, until the next save.</summary>
internal static class SecretPreferences
{
    public static string Get(string key) => Secrets.Store.Read(key) ?? Preferences.GetText(key);

    public static void Set(string key, string value) => Store(key, value);

    public static void Delete(string key) => Store(key, null);

    private static void Store(string key, string? value)
    {
        Secrets.Store.Write(key, value);
        if (!Preferences.Has(key)) return;
        Preferences.Delete(key);
        // A secret must not stay in the open file until its next save.
        Preferences.Save();
    }
}
