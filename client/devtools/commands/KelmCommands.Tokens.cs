/*
 * Shows and changes the player's sign-in, which is held twice: as AccessToken for the game server
 * and by the platform service. Reading takes both and tolerates either being absent. Refreshing
 * starts at the platform and then copies the result to the game's token, while expiring writes to
 * both itself. The remaining command only stores a preference for a later sign-in to find.
 */
using Core.Service;
using CorvaneEngine;
using Platform = Core.Platform.SDK.PlatformService;

/// <remarks>The player's sign-in, at the game server and at the backend platform. No token is ever shown.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("TOKEN", "Get access token", "TOKEN")]
    public static string Token(IReadOnlyList<string> arguments)
    {
        // Either side may be missing. The null then travels through to Describe, which prints NO
        // and leaves the expiration blank.
        var (game, platform) = (AccessToken.TokenInstance, ServiceManager.ResolveIfExists<Platform>()?.AccessToken);
        return "Access tokens:"
            + Describe("Auth v1:", game?.Token, game?.ExpiresAt, game?.RefreshToken)
            + Describe("Auth v2:", platform?.Token, platform?.ExpiresAt, platform?.RefreshToken);

        // Tokens are reduced to YES or NO and only the expiration is printed in full, so that
        // console output can be passed on without giving a sign-in away.
        static string Describe(string store, string? token, DateTime? expiresAt, string? refreshToken) =>
            $"\n  {store}\n    token: {YesOrNo(token)}\n    expiration: {expiresAt}\n    refreshToken: {YesOrNo(refreshToken)}";
        static string YesOrNo(string? token) => string.IsNullOrEmpty(token) ? "NO" : "YES";
    }

    [HostCommand("TOKEN_CLEAR", "Clear the access token", "TOKEN_CLEAR")]
    public static string ClearToken(IReadOnlyList<string> arguments)
    {
        AccessToken.SaveInstance(new("", "", 0));
        return "Set the token to be empty";
    }

    [HostCommand("REFRESHTOKEN", "Refresh access token", "REFRESHTOKEN")]
    public static string RefreshToken(IReadOnlyList<string> arguments)
    {
        var platform = ServiceManager.Resolve<Platform>();
        if (platform.AccessToken is not { } token) return ConsoleController.Refuse("Nobody has signed in yet");
        // The order matters: the refreshed token is saved at the platform first, because the
        // game's copy is then taken from there. The reply below does not wait for this and says
        // only that the refresh has begun.
        platform.Auth.LoginRefreshToken(token.RefreshToken).FlatMap(platform.SaveToken).Then(AccessToken.SaveInstanceFromPlatformService).Error(_ => { });
        return "Refreshing token";
    }

    [HostCommand("EXPIRETOKEN", "Lets the access token run out, so that the next start renews it", "EXPIRETOKEN")]
    public static string ExpireToken(IReadOnlyList<string> arguments)
    {
        if (AccessToken.TokenInstance is not { } token) return ConsoleController.Refuse("Nobody has signed in yet");
        // Token and refresh token are carried over and only the third value changes, so that there
        // is still something to renew the sign-in with.
        var expired = new AccessToken(token.Token, token.RefreshToken, -1);
        AccessToken.SaveInstance(expired);
        // Both holders get the expired token; otherwise the platform would go on with one that is
        // still valid.
        AccessToken.SaveForPlatformService(expired);
        return "Expiring token";
    }

    [HostCommand("TEST-ANDROID-TOKEN-FIX", "Test the android token fix", "TEST-ANDROID-TOKEN-FIX [0]")]
    public static string TestTokenFix(IReadOnlyList<string> arguments)
    {
        // Only a first argument of exactly "0" turns the pretended failure off. No argument or any
        // other word turns it on.
        Preferences.Set("TestAndroidTokenFix", arguments is ["0", ..] ? 0 : 1);
        Preferences.Save();
        return "Setting up the client to fake failing to load the cloud token from Google";
    }
}
