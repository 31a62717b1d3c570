/*
 * Runs the main part of the settings: volume, account buttons, version details and the switch
 * between settings and documents. OnCreated remembers the consent and builds the language toggles
 * once, while OnEnter brings the controls up to date at each entry and has Show follow the
 * account's OnLoaded. The language and consent steps called here belong to the same partial class.
 * The other handlers open addresses or visit further panels.
 */
using Core.Platform.SDK;
using Core.Service;
using Game.Auth;

/// <summary>Volume, language, account and the player's rights. A change of the language ends the game, which then starts in the new one.</summary>
public sealed partial class SettingsPanel : UIPanel
{
    private Slider soundSlider = null!;
    private Text txtVolumeAmount = null!;
    private Text accountTxt = null!;
    private Button switchAccountBtn = null!;
    private Button createAccountBtn = null!;
    private SceneObject defaultGrp = null!;
    private SceneObject agreementsGrp = null!;
    private readonly Text titleTxt = null!;
    private Text versionText = null!;
    private Text KELMIDnumberText = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.PopupInner;

    protected override void OnCreated()
    {
        base.OnCreated();
        // Kept from creation on, because AssessConsentStatus asks for a restart when the present
        // consent differs from it.
        _consentOnAwake = Account.Instance.consent;
        MakeLanguages();
    }

    protected override void OnEnter()
    {
        // Comes before Show is hooked up, since ShowVolume reads the slider and not the config.
        soundSlider.SetQuietly(Config.GetFloat("volume"));
        Follow(Show, Account.Instance.OnLoaded);
        ShowAgreements(false);
        SetToggleLanguage();
        TryDisableCcpaRelatedButtons();
        AssessConsentStatus();
        versionText.SetTextLocalized("SettingsVersion", BuildVersion.ClientVersion, BuildVersion.Revision);
        KELMIDnumberText.SetPlain($"KELMID: {Account.Instance.kelmid}");
    }

    private void Show()
    {
        ShowVolume();
        // An account with credentials gets the switch button and its address as text; a guest gets
        // the create button instead.
        var hasCredentials = LoginService.LoggedInViaKelm;
        switchAccountBtn.Object.SetActive(hasCredentials);
        createAccountBtn.Object.SetActive(!hasCredentials);
        if (hasCredentials) accountTxt.SetTextLocalized("LoggedInName", ServiceManager.Resolve<PlatformService>().User.email);
        else accountTxt.SetTextLocalized("LoggedInGuest");
    }

    private void ChangeVolume(float volume)
    {
        // Applies the volume to the running game, while the config entry is what OnEnter puts the
        // slider back to.
        GameInit.SetVolume(volume);
        Config.SetFloat("volume", volume);
        ShowVolume();
    }

    /// <summary>
    /// Rounds up, so a slider at 0.001 shows 1 percent and just a silent one shows 0.
    /// </summary>
    private void ShowVolume() => txtVolumeAmount.SetTextLocalized("Percent", (int)MathF.Ceiling(soundSlider.Value * 100));

    /// <summary>From the documents back to the settings, and from there to where the player was.</summary>
    private void Leave()
    {
        if (agreementsGrp.ActiveSelf) ShowAgreements(false);
        else Return();
    }

    private void ToggleAgreementsView() => ShowAgreements(!agreementsGrp.ActiveSelf);

    private void ShowAgreements(bool areShown)
    {
        agreementsGrp.SetActive(areShown);
        defaultGrp.SetActive(!areShown);
        titleTxt.SetTextLocalized(areShown ? "SettingsDocuments" : "HomeSettings");
    }

    private void ShowPrivacyPolicy() => PrivacyPolicy.GoTo();

    private void ShowTerms() => TermsOfService.GoTo();

    private async void ShowCredits()
    {
        await Game.Credits.QVMCreditsPanel.PrepareAsync();
        // The player may have left the settings while the credits were being prepared, and must
        // not be pulled into them then.
        if (isEntered) UIMgr.Instance.Visit<Game.Credits.QVMCreditsPanel>();
    }

    private void PlayTheGame() => UIMgr.Instance.Visit<TheGameLauncherPanel>();

    private void SwitchAccount() => UIMgr.Instance.Visit<SwitchAccountPanel>();

    private void CreateAccount() => UIMgr.Instance.Visit<UpdateAccountPanel>();
}
