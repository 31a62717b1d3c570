/*
 * Shows whether the player is signed in or a guest, and leads to the matching account panel.
 * ShowAccount runs when the profile is entered and asks LoginService: signed-in players see their
 * email and the switch button, guests the create button.
 */
using Core.Platform.SDK;
using Core.Service;
using Game.Auth;

/// <remarks>How the player is signed in.</remarks>
public sealed partial class CharacterPanel
{
    private Text loggedInTxt = null!;
    private Button switchAccountBtn = null!;
    private Button createAccountBtn = null!;

    private void ShowAccount()
    {
        var hasCredentials = LoginService.LoggedInViaKelm;
        switchAccountBtn.Object.SetActive(hasCredentials);
        createAccountBtn.Object.SetActive(!hasCredentials);
        if (hasCredentials) loggedInTxt.SetTextLocalized("LoggedInNameEmail", ServiceManager.Resolve<PlatformService>().User.email);
        else loggedInTxt.SetTextLocalized("LoggedInGuest");
    }

    private void SwitchAccount() => UIMgr.Instance.Visit<SwitchAccountPanel>();

    private void CreateAccount() => UIMgr.Instance.Visit<UpdateAccountPanel>();
}
