using Core.Platform.SDK;
using Core.Platform.SDK.Auth;
using Core.Service;
using PlatformService = Core.Platform.SDK.PlatformService;
using PlayerToken = CorvaneEngine.AccessToken;

namespace Game.Auth;

/// <summary>
/// Every change of the player's account. A method gives false when the player declined, and throws an <see cref="ErrorCode"/>
/// when it failed; either way the account that was signed in still is.
/// </summary>
public sealed partial class LoginService
{
    private static PlatformService Platform => ServiceManager.Resolve<PlatformService>();

    /// <summary>Whether the account has an address and a password, so that it can be signed in to again.</summary>
    public static bool LoggedInViaKelm => ServiceManager.ResolveIfExists<PlatformService>()?.User.HasKelmCredentials == true;

    /// <summary>Tells the server that the captain has an account now, for the reward that there is for it.</summary>
    public static void ReportAccount()
    {
        // After a move the record of the captain before is still there. Servers differ in which of his numbers the platform goes by.
        var account = NetMsg.GetFirstMatchingInstance<Account>(account => Platform.User.id == account.kelmid || Platform.User.id == account.id);
        foreach (var activity in account?.character.dailyActivities.Where(activity => activity.IsRegistrationAchievement) ?? [])
            DailyActivityMessages.ProgressOneTime(activity.id).Send();
    }

    /// <summary>Gives the player's account an address and a password.</summary>
    public async Task<bool> Register(string email, string password)
    {
        var isTaken = !await Platform.Auth.IsEmailAvailable(email);
        if (Platform.User.HasKelmCredentials) throw Refused("AccountAlreadyRegistered");
        if (isTaken) throw Refused("AccountEmailAlreadyRegistered");
        Platform.SetUser(await Platform.Auth.RegisterKelmCredentials(email, password));
        return true;
    }

    /// <summary>Moves to the account with this address, once the player has agreed to leave the present one.</summary>
    public async Task<bool> Login(string email, string password)
    {
        var (user, token) = await Find(email, password);
        if (!await OfferSwitch()) return false;
        await MoveTo(user, token);
        return true;
    }

    /// <summary>Moves to the account of a player who comes from the web portal, with the token that it gave.</summary>
    public async Task<User> Login(string portalToken)
    {
        var reply = await Platform.Auth.LoginExternalIdentity(portalToken, "AuthenticationMicroservice", "pley", "brakmarz", mergeGamerTagToAccount: false);
        var token = reply.tokenResponse.GetOrThrow();
        var user = await Platform.Auth.GetUser(token);
        await MoveTo(user, token);
        return user;
    }

    /// <summary>Leaves the account for that of a new guest.</summary>
    public async Task<bool> Reset()
    {
        using var scope = UIMgr.Instance.MakeLockScope(new(), true);
        var token = await Platform.Auth.CreateUser();
        await MoveTo(await Platform.Auth.GetUser(token), token);
        return true;
    }

    /// <summary>Deletes the captain for ever, and all that this device keeps of it. The next start makes a new guest.</summary>
    public static async Task<bool> Delete(long kelmid)
    {
        var token = Platform.AccessToken;
        if (ErrorPanel.TryHandleError(await LoginMessages.DeletePlayer(kelmid).SendAsync(lockUI: true))) return false;
        if (token is not null) Platform.RemoveDeviceUsers(new() { refresh_token = token.RefreshToken });
        PlayerToken.ClearTokens();
        CorvaneEngine.Notification.instance.BeginReminders(0);
        FleetBossBattles.FleetBossBattlesPlayerPrefs.Clear();
        Preferences.Save();
        return true;
    }

    private static async Task<(User User, TokenResponse Token)> Find(string email, string password)
    {
        using var scope = UIMgr.Instance.MakeLockScope(new(), true);
        if (await Platform.Auth.IsEmailAvailable(email)) throw Refused("AccountNotFound");
        // Without the present account's sign-in, which would make one account of the two.
        var token = await Platform.Auth.Login(email, password, mergeGamerTagToAccount: false);
        return (await Platform.Auth.GetUser(token), token);
    }

    private static Task<bool> OfferSwitch()
    {
        var warning = Platform.User.HasKelmCredentials ? "" : "\n\n" + LanguageManager.Get("SwitchAccountUnsaved");
        return ConfirmationPopupPanel.Build().TTitle("SwitchAccount").Message(LanguageManager.Get("SwitchAccountFound") + warning)
            .ConfirmText(LanguageManager.Get("Continue")).ShowAsync();
    }

    /// <summary>Signs in to another account and fetches its player. If that fails, the one before is signed in again.</summary>
    private static async Task MoveTo(User user, TokenResponse token)
    {
        var (oldUser, oldToken) = (Platform.User, Platform.AccessToken);
        await Apply(user, token);
        var reply = await LoginMessages.Player().SendAsync(lockUI: true);
        if (!reply.IsError) return;
        if (oldToken is not null)
        {
            await Apply(oldUser, new()
            {
                access_token = oldToken.Token, refresh_token = oldToken.RefreshToken,
                expires_in = (long)(oldToken.ExpiresAt - Clock.UtcNow).TotalMilliseconds,
            });
        }
        ErrorPanel.ExtractErrorFromResponse(reply, out var title, out var text);
        throw new ErrorCode(reply.StatusCode, GameSystem.GAME_CLIENT, title, text);
    }

    private static async Task Apply(User user, TokenResponse token)
    {
        await Platform.SaveToken(token);
        Platform.SetUser(user);
        PlayerToken.SaveInstanceFromPlatformService(PromiseBase.Unit);
    }

    private static ErrorCode Refused(string key) => new(0, GameSystem.PLATFORM, LanguageManager.Get(key), LanguageManager.Get(key + "Message"));
}
