/*
 * Hands the game one shared LocalProvider, whether or not Google Play is available; its absence
 * only causes a warning. Reset drops the listeners on that provider's signals.
 */
namespace Skyvault;

/// <summary>Cloud save, achievements and leaderboards.</summary>
public static class Cloud
{
    private static readonly LocalProvider _local = new();

    public static ICloudProvider Provider
    {
        get
        {
            if (!GooglePlayAvailability.IsAvailable) Log.WarnOnce("No Google Play, disabling skyvault");
            return _local;
        }
    }

    public static bool DeleteCloudPref(string key) => CloudPrefs.Delete(key);

    internal static void Reset() => _local.Reset();
}
