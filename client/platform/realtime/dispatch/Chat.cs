using CorvaneEngine;

namespace GameNotificationChat;

/// <summary>The chats, as screens use them.</summary>
public static class Chat
{
    public static List<ChatMsg> GetNewChats(string channel) => CorvaneEngine.Notification.instance.GetNewChats(channel);

    public static List<ChatMsg> GetAllChats(string channel) => CorvaneEngine.Notification.instance.GetAllChats(channel);

    public static void SendChat(string channel, string chatType, string message, int severity) =>
        CorvaneEngine.Notification.instance.SendChat(channel, chatType, message, severity);

    /// <summary>Asks for the player's chats.</summary>
    public static void Update() => NotificationChatMessages.RefreshChatInfo();

    /// <summary>The chats of the account, and the private ones behind them.</summary>
    public static List<ChatInfo> GetChatList()
    {
        var list = Account.Instance.chats.chatInfoList.ConvertAll(chat => new ChatInfo(chat));
        CorvaneEngine.Notification.instance.AppendPrivateChatList(list);
        return list;
    }
}
