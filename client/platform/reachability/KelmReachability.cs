/// <summary>Tells the player when the internet is lost, when it is back, and when a login page stands in between.</summary>
public sealed class KelmReachability : Component
{
    private ReachabilityVerifier? verifier;
    /// <summary>
    /// Starts true, so a first Verified with no loss before it shows no popup.
    /// </summary>
    private bool isInternetAvailable = true;

    // The start of the game has a message of its own, which says the same.
    private static bool IsGameStarting => GameInit.exists && !(Account.Exists && Account.Instance.playerStarted);

    protected override void OnStarted()
    {
        // Kept in the field so that OnDestroyed takes the handler off the same verifier.
        verifier ??= SceneTree.FindFirst<ReachabilityVerifier>();
        if (verifier is null) Log.Error("No reachability verifier is set up or found");
        else verifier.StatusChanged.Add(netStatusChanged);
    }

    protected override void OnDestroyed() => verifier?.StatusChanged.Remove(netStatusChanged);

    private void netStatusChanged(ReachabilityVerifier.NetStatus status)
    {
        // Leaves before the flag is touched: a loss during the start is not remembered, and a
        // later Verified stays silent.
        if (IsGameStarting) return;
        // PendingVerification has no case and keeps the flag, so Offline, PendingVerification,
        // Verified still ends in the restored popup.
        switch (status)
        {
            case ReachabilityVerifier.NetStatus.Offline or ReachabilityVerifier.NetStatus.Error:
                showOfflinePopup();
                isInternetAvailable = false;
                break;
            case ReachabilityVerifier.NetStatus.Mismatch:
                showCaptivePortalPopup();
                isInternetAvailable = false;
                break;
            case ReachabilityVerifier.NetStatus.Verified:
                // The flag must be read before it is set, or the popup would never show.
                if (!isInternetAvailable) showInternetRestoredPopup();
                isInternetAvailable = true;
                break;
        }
    }

    /// <summary>
    /// The setter stops the verifier's current wait and probes at once. This runs only from an
    /// error panel, which a status from a found verifier has opened, so the field is not null here.
    /// </summary>
    private void forceReverification() => verifier!.Status = ReachabilityVerifier.NetStatus.PendingVerification;

    private void showOfflinePopup() => ShowError("ErrorInternetLostText");

    private void showCaptivePortalPopup() => ShowError("ErrorInternetCaptiveText");

    private static void showInternetRestoredPopup() => NotificationPopupPanel.Build().Title(LanguageManager.Get("ErrorInternetRestored")).Show();

    private void ShowError(string text) =>
        ErrorPanel.DoStandardError(LanguageManager.Get("ErrorInternetUnavailable"), LanguageManager.Get(text), forceReverification);
}
