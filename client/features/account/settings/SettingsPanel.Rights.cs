using Core.Platform.SDK;
using Core.Service;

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

    /// <summary>People do it, who are asked with a letter.</summary>
    private async void AskToDelete()
    {
        if (!await ConfirmationPopupPanel.Build().TTitle("DeleteAccountLabel").TMessage("DeleteAccountDesc").ConfirmText(LanguageManager.Get("DeleteAccountConfirm")).Warn().ShowAsync()) return;
        var isSent = await ZenDeskTicket.SendTicket(ServiceManager.Resolve<PlatformService>().User.email ?? "",
            LanguageManager.Get("DeleteAccountLabel"), LanguageManager.Get("DeleteAccountMessage", Account.Instance.kelmid));
        Close();
        if (isSent) ConfirmationPopupPanel.Build().TTitle("AccountThanks").TMessage("DeleteAccountPostMessage").UseBigConfirm(true).Show();
        else ErrorPanel.DoStandardError(LanguageManager.Get("Error"), LanguageManager.Get("SupportFailureMessage"));
    }
}
