using Game.Auth;

/// <remarks>What happens here stays here: the next start finds a new captain.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("VEGAS", "Resets the tutorial and logs off the player", "VEGAS [F]")]
    public static string Vegas(IReadOnlyList<string> arguments)
    {
        if (arguments.Count > 0) OnVegasConfirm();
        else ConfirmationPopupPanel.Build().Message("Are you sure you want to reset the game?").ConfirmText("RESET GAME").CancelText("CANCEL").OnConfirm(OnVegasConfirm).Show();
        return "";
    }

    private static async void OnVegasConfirm()
    {
        try
        {
            // It also fetches the new player.
            using (UIMgr.Instance.MakeLockScope(new(), true)) await new LoginService().Reset();
            // The screens still show the captain before.
            ErrorPanel.DoStandardError("Account Switched", "Your account has been changed, please quit the application and restart.",
                () => GameInit.ForceRestart(ignoreLoadingState: true));
        }
        catch (Exception e)
        {
            ErrorPanel.DoStandardError("Reset Error", e.Message);
        }
    }
}
