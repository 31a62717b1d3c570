public sealed partial class UIMgr
{
    private readonly List<object> mLocks = [];
    private bool mUILocked;

    /// <summary>Raised when the whole interface is locked, and when the last lock has gone.</summary>
    public Signal<bool> OnUILockedChanged { get; } = new();

    // While one of these dialogs asks for an answer, the back key does nothing.
    public bool IsLegalPopupOpen { get; set; }
    public bool IsAdConsentPopupOpen { get; set; }
    public bool IsAgeGatePopupOpen { get; set; }

    /// <summary>One lock that everybody shares: whoever clears it clears it for all.</summary>
    public bool IsUILocked
    {
        get => mUILocked;
        set => ChangeLocks(() => mUILocked = value, true);
    }

    public bool IsAnyUILocked => mUILocked || mLocks.Count > 0;

    /// <summary>Removes the shared lock; a callback for requests that have set it.</summary>
    public static void UnlockUIOnResponse(object? response) => Instance.IsUILocked = false;

    /// <summary>Locks the interface until the same lock is removed.</summary>
    public void AddLock(object id, bool fireEvent)
    {
        if (!mLocks.Contains(id)) ChangeLocks(() => mLocks.Add(id), fireEvent);
    }

    public void RemoveLock(object id) => ChangeLocks(() => mLocks.Remove(id), true);

    /// <summary>Locks the interface until the result is disposed.</summary>
    public LockScope MakeLockScope(object id, bool fireEvent) => new(this, id, fireEvent);

    /// <summary>Sets the shared lock without telling anybody, so that no waiting sign appears.</summary>
    public void LockUIQuiet() => ChangeLocks(() => mUILocked = true, false);

    private void ChangeLocks(Action change, bool fireEvent)
    {
        var wasLocked = IsAnyUILocked;
        change();
        if (IsAnyUILocked == wasLocked) return;
        SetTopLayerActive();
        if (fireEvent) OnUILockedChanged.Raise(IsAnyUILocked);
    }

    public struct LockScope : IDisposable
    {
        private UIMgr? _uiMgr;
        private object? _id;

        internal LockScope(UIMgr uiMgr, object id, bool fireEvent)
        {
            (_uiMgr, _id) = (uiMgr, id);
            uiMgr.AddLock(id, fireEvent);
        }

        public void Unlock() => Dispose();

        public void Dispose()
        {
            if (_id is not null) _uiMgr?.RemoveLock(_id);
            (_uiMgr, _id) = (null, null);
        }
    }
}
