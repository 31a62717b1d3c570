using Core.Platform.SDK;
using Game.Auth;

namespace Pley.Connect;

/// <summary>Asks whether to go on as the captain that the player has on the web portal.</summary>
public static class WebLinkingConfirmationPanel
{
    /// <param name="whenStaying">Called when the player stays the captain of this device: by choice, or since the portal's isn't let in.</param>
    public static ConfirmationPopupPanel.Builder Build(string portalToken, Action? whenStaying = null)
    {
        var captain = Character.Get;
        return ConfirmationPopupPanel.Build()
            .TTitle("BrakmarZWebLinkHeader").TMessage("BrakmarZWebLinkMessage", captain.display_name, captain.level, $"{Account.Instance.kelmid}")
            .ConfirmText(LanguageManager.Get("Continue")).CancelText(LanguageManager.Get("Cancel"))
            .IsAdConsentPopup()
            .OnConfirm(() => Move(portalToken, whenStaying)).OnCancel(whenStaying);
    }

    private static async void Move(string portalToken, Action? whenStaying)
    {
        try
        {
            using var scope = UIMgr.Instance.MakeLockScope(new(), true);
            var user = await new LoginService().Login(portalToken);
            PleyConnectService.CompleteWebLinking(portalToken, user).Forget();
        }
        catch (ErrorCode error)
        {
            ErrorPanel.ExtractErrorFromPlatform(error, out _, out var text);
            ErrorPanel.DoLoginError(LanguageManager.Get("InvalidCredentials"), text, whenStaying);
            return;
        }
        SwitchAccountPanel.SetUserHasCredentials();
        SwitchAccountPanel.EndGame();
    }
}
