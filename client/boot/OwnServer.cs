using CorvaneEngine;

/// <summary>
/// The server that the program has started for itself. It lets in again whose sign-in is gone: whoever has its folder has the captain in it,
/// too. No other server does.
/// </summary>
public static class OwnServer
{
    private static string _address = "";
    private static Func<AccessToken?> _signIn = Nobody;

    /// <param name="signIn">Signs in the captain who played last, and gives null where nobody has.</param>
    public static void Provide(string address, Func<AccessToken?> signIn) => (_address, _signIn) = (address, signIn);

    /// <summary>Signs in the captain who played last. False where there is none, and when the game is played on another server.</summary>
    public static bool TrySignInLast()
    {
        if (Config.GetString("server") != _address || _signIn() is not { } token) return false;
        // What can't be read stays beside the new sign-in. Where another program holds it, the new one is for this evening only.
        Secrets.Store.PutAside();
        AccessToken.SaveInstance(token);
        AccessToken.SaveForPlatformService(token);
        return true;
    }

    internal static void Reset() => Provide("", Nobody);

    private static AccessToken? Nobody() => null;
}
