using Core.Platform.SDK;
using Game.Auth;

/// <summary>Gives a guest's account an address and a password, so that it can be signed in to on another device.</summary>
public sealed class UpdateAccountPanel : UIPanel
{
    private TextEntry emailField = null!;
    private TextEntry passwordField = null!;
    private Text versionDisplay = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Popup;

    protected override void OnEnter()
    {
        versionDisplay.SetTextLocalized("RevisionNumber", BuildVersion.Revision);
        passwordField.SetQuietly("");
    }

    protected override void OnExit() => passwordField.SetQuietly("");

    private async void DoRegisterEmailPassword()
    {
        var (email, password) = (emailField.Value.Trim(), passwordField.Value);
        if (email.Length == 0 || password.Length == 0) return;
        try
        {
            using var scope = UIMgr.Instance.MakeLockScope(this, true);
            await new LoginService().Register(email, password);
        }
        catch (ErrorCode error)
        {
            // The platform's own names of errors are for code.
            Tell(error.Code > 0 ? LanguageManager.Get("RegistrationFailed") : error.Error, error.Message);
            return;
        }
        SwitchAccountPanel.SetUserHasCredentials();
        Close();
        LoginService.ReportAccount();
        Tell(LanguageManager.Get("WelcomeToCorvane"), LanguageManager.Get("KelmAccountCreation"));
    }

    private static void Tell(string title, string message) =>
        ConfirmationPopupPanel.Build().Title(title).Message(message).UseBigConfirm(true).ConfirmText(LanguageManager.Get("AccountGood")).Show();

    private void SignInInstead()
    {
        Close();
        UIMgr.Instance.GotoPanel<SwitchAccountPanel>();
    }
}
