/// <summary>Keeps the game from being used while a message lies over it. No waiting sign appears.</summary>
public static class KelmSwrveMessageListener
{
    // A lock of its own, since the shared one may be another's.
    private static readonly object _lock = new();

    public static void OnShow() => UIMgr.Instance.AddLock(_lock, fireEvent: false);

    public static void OnDismiss() => UIMgr.Instance.RemoveLock(_lock);
}
