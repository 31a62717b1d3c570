using CorvaneEngine;
using LocalServer;

namespace App;

/// <summary>The captain in the middle of the game, who has something of everything.</summary>
internal static class Veteran
{
    private static readonly TimeSpan _lifetime = TimeSpan.FromDays(14);

    /// <summary>Has the start of the game find him signed in, unless somebody is.</summary>
    public static void SignIn(GameServer server)
    {
        global::Config.Init();
        if (AccessToken.IsTokenLoaded()) return;
        var token = server.NewVeteran();
        // There is none to renew it with, but it outlives every look at a screen.
        AccessToken.SaveInstance(new(token, token, (long)_lifetime.TotalMilliseconds));
        AccessToken.SaveForPlatformService(AccessToken.TokenInstance!);
    }
}
