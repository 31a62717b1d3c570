using Core.Platform.SDK;
using Core.Service;
using Game.Auth;

/// <summary>
/// Signs in to another account, or begins anew as a guest. The game has to be started again after that, unless it has only
/// just been.
/// </summary>
public sealed class SwitchAccountPanel : UIPanel
{
    private readonly LoginService _service = new();

    private Text kelmTitleTxt = null!;
    private TextEntry emailField = null!;
    private TextEntry passwordField = null!;
    private Button newAccountBtn = null!;
    private Text versionDisplay = null!;
    private bool _isAtStart;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Popup;

    /// <summary>Remembers that somebody has signed in on this device with an address.</summary>
    public static void SetUserHasCredentials() => Preferences.Set("user_has_credentials", 1);

    /// <summary>After a change of the account, for what is on the screen still belongs to the one before.</summary>
    public static void EndGame()
    {
        Config.Reset("volume");
        ErrorPanel.DoLoginError(LanguageManager.Get("AccountSwitched"), LanguageManager.Get("AccountSwitchedText"), Loop.Quit);
    }

    /// <summary>For a start that waits for the player. It ends when the panel is closed, whether or not somebody else is signed in then.</summary>
    public static async Task AskAtStart()
    {
        var (panel, exit) = await UIMgr.Instance.EnsureModalAsync<SwitchAccountPanel>();
        panel._isAtStart = true;
        panel.Open();
        await exit;
    }

    protected override void OnEnter()
    {
        var hasCredentials = LoginService.LoggedInViaKelm;
        if (hasCredentials) kelmTitleTxt.SetTextLocalized("LoggedInName", ServiceManager.Resolve<PlatformService>().User.email);
        else kelmTitleTxt.SetTextLocalized("LoginTitle");
        newAccountBtn.Object.SetActive(!hasCredentials && !_isAtStart);
        versionDisplay.SetTextLocalized("RevisionNumber", BuildVersion.Revision);
        passwordField.SetQuietly("");
    }

    protected override void OnExit()
    {
        passwordField.SetQuietly("");
        _isAtStart = false;
    }

    private void DoEmailPasswordLogin()
    {
        if (emailField.Value.Trim().Length > 0) Change(() => _service.Login(emailField.Value.Trim(), passwordField.Value));
    }

    private async void OnResetAccount()
    {
        if (await ConfirmationPopupPanel.Build().TTitle("AccountReset").TMessage("AccountResetMessage").ConfirmText(LanguageManager.Get("Reset")).Warn().ShowAsync())
            Change(_service.Reset);
    }

    private async void Change(Func<Task<bool>> change)
    {
        try
        {
            if (!await change()) return;
        }
        catch (ErrorCode error)
        {
            ErrorPanel.TryHandleError(error);
            return;
        }
        if (LoginService.LoggedInViaKelm)
        {
            SetUserHasCredentials();
            LoginService.ReportAccount();
        }
        var isAtStart = _isAtStart;
        Close();
        if (isAtStart) Config.Reset("volume");
        else EndGame();
    }

    private void DoForgotPassword() => Machine.OpenAddress(Config.GetString("platform") + "auth/reset");

    private void OnNewAccount() => UIMgr.Instance.Visit<UpdateAccountPanel>();
}
