/*
 * Takes an address and a password, registers them through LoginService and then tells the player
 * how it went. CanRegister decides both whether the button can be pressed and whether the handler
 * goes on. A refusal with an ErrorCode leaves the panel as it is; success marks the device, leaves
 * the panel and reports the account, in this order.
 */
using Core.Platform.SDK;
using Game.Auth;

/// <summary>Gives a guest's account an address and a password, so that its captain can be found again.</summary>
public sealed class UpdateAccountPanel : UIPanel
{
    private TextEntry emailField = null!;
    private TextEntry passwordField = null!;
    private Button registerBtn = null!;
    private Text versionDisplay = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Popup;

    /// <summary>
    /// Blanks around the address don't count, but those in the password do: "  " is no address, yet
    /// passes as a password.
    /// </summary>
    private bool CanRegister => emailField.Value.Trim().Length > 0 && passwordField.Value.Length > 0;

    protected override void OnEnter()
    {
        versionDisplay.SetTextLocalized("RevisionNumber", BuildVersion.Revision);
        passwordField.SetQuietly("");
        // Comes after the password is emptied, so the button starts disabled.
        UpdateUI();
    }

    protected override void OnExit() => passwordField.SetQuietly("");

    private void UpdateUI() => registerBtn.Interactable = CanRegister;

    private async void DoRegisterEmailPassword()
    {
        if (!CanRegister) return;
        try
        {
            // The lock ends with the try block, so it is gone before Tell shows its message.
            using var scope = UIMgr.Instance.MakeLockScope(this, true);
            await new LoginService().Register(emailField.Value.Trim(), passwordField.Value);
        }
        catch (ErrorCode error)
        {
            ErrorPanel.ExtractErrorFromPlatform(error, out var title, out var text);
            Tell(title, text);
            return;
        }
        SwitchAccountPanel.SetUserHasCredentials();
        Return();
        LoginService.ReportAccount();
        Tell(LanguageManager.Get("WelcomeToCorvane"), LanguageManager.Get("KelmAccountCreation"));
    }

    private static void Tell(string title, string message) =>
        ConfirmationPopupPanel.Build().Title(title).Message(message).UseBigConfirm(true).ConfirmText(LanguageManager.Get("AccountGood")).Show();

    private void SignInInstead() => UIMgr.Instance.Visit<SwitchAccountPanel>();
}
