namespace CorvaneEngine;

/// <summary>A chat that the player can take part in.</summary>
public sealed class ChatInfo : ISerializable
{
    public string? chatName;
    public string? channel;
    public string? chatType;
    /// <summary>Whether others see who is in the chat.</summary>
    public bool presence;

    public ChatInfo() { }

    public ChatInfo(string? name, string? channel, string? kind) => (chatName, this.channel, chatType) = (name, channel, kind);

    public ChatInfo(ChatInfo other) : this(other.chatName, other.channel, other.chatType) => presence = other.presence;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("name", ref chatName);
        s.Serialize("channel", ref channel);
        s.Serialize("chatType", ref chatType);
        s.Serialize("presence", ref presence);
    }
}

public sealed class ChatInfoList : ISerializable
{
    public List<ChatInfo> chatInfoList = [];

    /// <summary>The channels to listen to, in the order of the chats.</summary>
    public List<ChatChannel> Channels => chatInfoList.ConvertAll(chat => new ChatChannel(chat.channel, chat.chatType));

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeList("chatInfoList", ref chatInfoList);
        if (s.isLoading && Notification.exists) Notification.instance.ChatUpdate(Channels);
    }
}

/// <summary>A channel that the game listens to for a chat.</summary>
public sealed class ChatChannel(string? channel, string? chatType)
{
    public readonly string? channel = channel;
    public readonly string? chatType = chatType;
    public bool presence;
}
