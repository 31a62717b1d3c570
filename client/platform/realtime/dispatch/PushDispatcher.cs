using CorvaneEngine;

namespace GameNotificationChat;

/// <summary>What the game does with what comes over the connection for news.</summary>
public static class Notification
{
    public static void ProcessReceived(CorvaneEngine.Notification owner, NotificationMsg push) => ServerNews.React(push);

    public static void ProcessError(CorvaneEngine.Notification owner, string error) => Log.Error("GameChat - Notification Error: " + error);

    /// <summary>Shows an error after which the game can only be closed.</summary>
    public static void ShowForceLogoutMessage(string headerKey, string bodyKey) =>
        ErrorPanel.DoBlockingError(LanguageManager.Get(headerKey), LanguageManager.Get(bodyKey), Loop.Quit, Loop.Quit);
}
