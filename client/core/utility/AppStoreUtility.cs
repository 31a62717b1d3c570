using Core.Config;

namespace Core.Utility;

/// <summary>The game's page in an app store, for builds whose settings name one.</summary>
public static class AppStoreUtility
{
    public const string GamePageIdKey = "android_app_store_id";

    public static bool HasGamePageId => ConfigDatabase.HasKey(GamePageIdKey);
    public static string GamePageId => ConfigDatabase.GetString(GamePageIdKey);

    public static string GetUrl() => $"market://details?id={GamePageId}";

    public static void OpenGamePage()
    {
        if (HasGamePageId) Machine.OpenAddress(GetUrl());
    }
}
