using Core.Platform.SDK;
using Core.Reporting;
using Core.Service;
using PlatformToken = Core.Platform.SDK.AccessToken;
using Settings = Config;

namespace CorvaneEngine;

/// <remarks>The backend platform and the game server are signed in to with the same token, which each keeps for itself.</remarks>
public sealed partial class AccessToken
{
    public static bool LoadInstanceAndSaveForPlatformService()
    {
        if (!LoadInstance()) return false;
        SaveForPlatformService(TokenInstance!);
        return true;
    }

    /// <summary>Hands the token to the platform, which reads it when it is next initialised.</summary>
    public static void SaveForPlatformService(AccessToken token)
    {
        var (cid, pid) = (Settings.GetString("cid"), Settings.GetString("pid"));
        var copy = new PlatformToken(new(""), cid, pid, token.Token, token.RefreshToken, token.TimeTillExpiration);
        // An empty token would stay among the accounts of this device.
        (token.Token.Length > 0 ? copy.Save() : copy.Delete())
            .Then(_ => Reporter.Current.Event("platform_token_saved", ("cid", cid), ("pid", pid)))
            .Error(error => Log.Error($"Error saving token {error.Message}"));
    }

    /// <summary>Takes over the platform's token. It can follow a promise of the platform.</summary>
    public static void SaveInstanceFromPlatformService(Unit _)
    {
        if (ServiceManager.Resolve<Core.Platform.SDK.PlatformService>().AccessToken is not { } token) return;
        var lifetime = (long)Math.Round((token.ExpiresAt - Clock.UtcNow).TotalMilliseconds);
        SaveInstance(new(token.Token, token.RefreshToken, lifetime));
    }

    /// <summary>Signs out on this device. The next start makes a new guest.</summary>
    public static void ClearTokens()
    {
        var nothing = new AccessToken("", "", 0);
        SaveInstance(nothing);
        SaveForPlatformService(nothing);
    }
}
