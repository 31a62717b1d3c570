/// <summary>What the game server knows of the player's chats.</summary>
public static class NotificationChatMessages
{
    internal const string RefreshPath = "notification/refresh_chat";

    /// <summary>Asks for the player's chats, which come with the account.</summary>
    public static void RefreshChatInfo() => NetMsg.SendAndGetLast(RefreshPath, isPost: false, null, null);
}
