namespace Skyvault;

/// <summary>
/// Texts that the cloud save keeps. The player's sign-in is among them, so they all lie where no other account of the
/// machine can read them.
/// </summary>
public static class CloudPrefs
{
    public static string Get(string key) => Secrets.Store.Read(NameOf(key)) ?? "";

    public static void Set(string key, string value) => Secrets.Store.Write(NameOf(key), value);

    /// <summary>Deletes a text. False when there was none.</summary>
    public static bool Delete(string key)
    {
        if (Secrets.Store.Read(NameOf(key)) is null) return false;
        Secrets.Store.Write(NameOf(key), null);
        return true;
    }

    private static string NameOf(string key) => $"cloud/{key}";
}
