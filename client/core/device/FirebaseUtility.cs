using Core.Reporting;

namespace Kelm.Scripts.Utility;

/// <summary>What reports of errors say about the player and the game's state.</summary>
public static class FirebaseUtility
{
    public static void CrashlyticsSetUserId(string identifier) => Reporter.Current.SetUser(identifier);
    public static void CrashlyticsSetCustomKey(string key, string value) => Reporter.Current.SetKey(key, value);
}
