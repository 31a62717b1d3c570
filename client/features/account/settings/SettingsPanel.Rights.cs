/// <remarks>What may happen with the player's data, and an end to all of it.</remarks>
public sealed partial class SettingsPanel
{
    private SceneObject optInGrp = null!;
    private Toggle agreeToggle = null!;
    private Text consentStatusText = null!;
    private SceneObject restartRequired = null!;
    private Button doNotSellDataBtn = null!;
    private bool _consentOnAwake;

    private void AssessConsentStatus()
    {
        var consent = Account.Instance.consent;
        agreeToggle.SetQuietly(consent);
        consentStatusText.SetTextLocalized(consent ? "AdConsentYes" : "AdConsentNo");
        restartRequired.SetActive(consent != _consentOnAwake);
    }

    private async void OnConsentToggled(bool consents)
    {
        var before = Account.Instance.consent;
        Account.Instance.consent = consents;
        var reply = await LoginMessages.PlayerAcknowledgedAdsConsent().SendAsync(lockUI: true);
        // What the server has not heard of does not hold.
        if (ErrorPanel.TryHandleError(reply)) Account.Instance.consent = before;
        AssessConsentStatus();
    }

    private void TryDisableCcpaRelatedButtons()
    {
        var account = Account.Instance;
        optInGrp.SetActive(!account.ccpaOptedOut && !account.u13);
        doNotSellDataBtn.Object.SetActive(!string.IsNullOrEmpty(account.environment.ccpaOptOutUrl));
        doNotSellDataBtn.Interactable = !account.ccpaOptedOut;
        doNotSellDataBtn.Key = account.ccpaOptedOut ? "OptOutFullyProcessed" : "DoNotSellData";
    }

    private void OptOut() => CcpaOptOut.ShowConfirmPopup();

    /// <summary>What is on the screen belongs to a captain who is gone, so the game begins anew at once.</summary>
    private async void AskToDelete()
    {
        var asked = Account.Instance.kelmid;
        if (!await ConfirmationPopupPanel.Build().TTitle("DeleteAccountLabel").TMessage("DeleteAccountDesc").ConfirmText(LanguageManager.Get("DeleteAccountConfirm")).Warn().ShowAsync()
            || !await Game.Auth.LoginService.Delete(asked)) return;
        Close();
        ErrorPanel.DoLoginError(LanguageManager.Get("DeleteAccountDone"), LanguageManager.Get("DeleteAccountPostMessage"), () => GameInit.ForceRestart(ignoreLoadingState: true));
    }
}
