using Engine;

namespace App;

/// <summary>Whether something is still going on, so that nobody should press or take a picture yet.</summary>
internal static class Activity
{
    /// <summary>Something is asked for or loaded, or the interface is locked.</summary>
    public static bool IsLoading => Http.InFlight.Count > 0 || UIMgr.Instance.IsAnyUILocked || AssetBundleManager.exists && AssetBundleManager.instance.isLoading;
}
