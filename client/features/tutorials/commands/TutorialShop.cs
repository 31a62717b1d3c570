using CorvaneEngine;

/// <summary>What a chapter in the shop changes there, and how it is put back.</summary>
internal static class TutorialShop
{
    private static readonly object _lock = new();
    private static readonly List<(StoreFronts Front, string? Symbol)> _replaced = [];

    /// <summary>Shows other goods under the name of a store.</summary>
    public static void Replace(string name, string symbol)
    {
        var commerce = ConfigFromServer.Instance.platform.commerce;
        _replaced.AddRange(commerce.storeFronts.Where(front => front.name == name).Select(front => (front, front.symbol)));
        commerce.ReplaceStorefront(name, symbol);
        Account.Instance.shopConfig.OverrideStore(name, symbol);
    }

    /// <summary>Keeps the player from pressing anything, without a waiting sign.</summary>
    public static void Lock()
    {
        UIMgr.Instance.AddLock(_lock, fireEvent: false);
        DisputeInfoPrefab.isLockedForTutorial = true;
    }

    public static void Unlock()
    {
        DisputeInfoPrefab.isLockedForTutorial = false;
        UIMgr.Instance.RemoveLock(_lock);
    }

    public static void PutBack()
    {
        Unlock();
        for (var i = _replaced.Count - 1; i >= 0; i--) _replaced[i].Front.symbol = _replaced[i].Symbol;
        _replaced.Clear();
        if (Account.Exists) Account.Instance.shopConfig.ResetStoreOverrides();
        UIMgr.Instance.FindPanel<PurchaseResultsPanel>()?.SetContinuationOverride(null);
    }
}
