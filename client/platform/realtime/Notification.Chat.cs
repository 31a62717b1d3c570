using System.Globalization;

namespace CorvaneEngine;

/// <remarks>
/// The chats. Each has a key: its channel, or for a private conversation the other player's id. New messages wait until
/// they are read, and move over to the old ones then.
/// </remarks>
public sealed partial class Notification
{
    private const string GameChat = "KELMENGINE.GAME";
    public const string PrivateChat = "KELMENGINE.PRIVATE";
    private const int MaxNewChatMessages = 50;
    private const int MaxOldChatMessages = 100;

    private readonly Dictionary<string, ChatQueue<ChatMsg>> newChatQueues = [];
    private readonly Dictionary<string, ChatQueue<ChatMsg>> oldChatQueues = [];
    private readonly OrderedDictionary<string, ChatInfo> privateChannels = [];
    private List<ChatChannel> chatChannels = [];
    private string? gameChatChannel;
    private bool gameChatChannelIsSubscribed;
    private bool _wantsGameChat;

    private static long OwnId => Account.Instance.kelmid;

    public static bool IsGameChat(string? chatType) => chatType == GameChat;

    /// <summary>Listens to the chats that the player has now, and leaves the others.</summary>
    public void ChatUpdate(List<ChatChannel> currentChatChannels)
    {
        if (messagingClient is null) return;
        var knownGameChat = gameChatChannel;
        var left = chatChannels.Where(chat => chat.chatType != PrivateChat && !Has(currentChatChannels, chat)).Select(chat => chat.channel).ToList();
        foreach (var chat in currentChatChannels)
        {
            if (chat.channel is null) continue;
            if (IsGameChat(chat.chatType)) gameChatChannel = chat.channel;
            else if (chat.chatType != PrivateChat && !Has(chatChannels, chat))
            {
                numActiveChannels++;
                pendingOps.Enqueue(new(RealtimeOpKind.OpSubscribeWithHistory, chat.channel));
            }
        }
        chatChannels = currentChatChannels.ConvertAll(chat => new ChatChannel(chat.channel, chat.chatType));
        if (left.Count > 0) messagingClient.Unsubscribe(string.Join(',', left), OnChatReceived, OnDisconnectMessage, OnUnsubscribeError);
        if (_wantsGameChat && gameChatChannel is not null && gameChatChannel != knownGameChat)
            pendingOps.Enqueue(new(RealtimeOpKind.OpSubscribeWithHistory, gameChatChannel));
        RunNextOperation();
    }

    /// <summary>Listens to the chat of the whole game: as soon as its channel is known, and no longer being left.</summary>
    public void SubscribeToGameChat()
    {
        _wantsGameChat = true;
        if (gameChatChannel is not null && !gameChatChannelIsSubscribed) RunSoon(new(RealtimeOpKind.OpSubscribeWithHistory, gameChatChannel));
    }

    public void UnsubscribeFromGameChat()
    {
        _wantsGameChat = false;
        if (gameChatChannel is not null && gameChatChannelIsSubscribed) RunSoon(new(RealtimeOpKind.OpUnsubscribe, gameChatChannel));
    }

    public void UnsubscribeByChatChannel(string channel)
    {
        if (messagingClient is null || chatChannels.Find(chat => chat.channel == channel) is not { } found || found.chatType == PrivateChat) return;
        chatChannels.RemoveAll(chat => chat.channel == channel);
        _wantsGameChat &= channel != gameChatChannel;
        messagingClient.Unsubscribe(channel, OnChatReceived, OnDisconnectMessage, OnUnsubscribeError);
        ForgetMessages(channel);
    }

    public void UnsubscribeByChatType(string chatType)
    {
        if (messagingClient is null || chatType == PrivateChat) return;
        var channels = IsGameChat(chatType)
            ? gameChatChannelIsSubscribed ? gameChatChannel : null
            : string.Join(',', chatChannels.Where(chat => chat.chatType == chatType).Select(chat => chat.channel));
        if (string.IsNullOrEmpty(channels)) return;
        chatChannels.RemoveAll(chat => chat.chatType == chatType);
        _wantsGameChat &= !IsGameChat(chatType);
        messagingClient.Unsubscribe(channels, OnChatReceived, OnDisconnectMessage, OnUnsubscribeError);
        if (IsGameChat(chatType)) ForgetMessages(channels);
    }

    /// <summary>The player's channel for a kind of chat.</summary>
    public string? ChannelByType(string chatType) => chatChannels.Find(chat => chat.chatType == chatType)?.channel;

    public int NewChatsCount(string key) => newChatQueues.GetValueOrDefault(key)?.Count ?? 0;

    /// <param name="excludeUniversal">Whether to leave out the chat of the whole game.</param>
    public int NewChatsTotalCount(bool excludeUniversal) =>
        newChatQueues.Values.Where(queue => !excludeUniversal || !queue.TryPeek(out var oldest) || !IsGameChat(oldest.chatType)).Sum(queue => queue.Count);

    /// <summary>The unread messages, oldest first. They count as read from now on.</summary>
    public List<ChatMsg> GetNewChats(string key)
    {
        List<ChatMsg> messages = [];
        if (newChatQueues.TryGetValue(key, out var queue))
        {
            while (queue.TryDequeue(out var message))
            {
                messages.Add(message);
                AddOld(key, message);
            }
        }
        _chatCountChanged.Raise(listener => listener());
        return messages;
    }

    /// <summary>The messages that were read, oldest first.</summary>
    public List<ChatMsg> GetOldChats(string key) => [.. oldChatQueues.GetValueOrDefault(key) ?? []];

    /// <summary>Every message, oldest first. All count as read from now on.</summary>
    public List<ChatMsg> GetAllChats(string key)
    {
        GetNewChats(key);
        return GetOldChats(key);
    }

    public ChatInfo InitiatePrivateChat(long recipientId, string recipientName)
    {
        var key = ToKey(recipientId);
        if (!privateChannels.TryGetValue(key, out var chat)) privateChannels[key] = chat = new(recipientName, key, PrivateChat);
        return chat;
    }

    public void RemovePrivateChat(long recipientId) => RemovePrivateChat(ToKey(recipientId));

    public void RemovePrivateChat(string key) => privateChannels.Remove(key);

    public void AppendPrivateChatList(List<ChatInfo> list) => list.AddRange(privateChannels.Values.Select(chat => new ChatInfo(chat)));

    public void SendChat(string key, string chatType, string message, int severity) =>
        PublishChat(key, chatType, message, severity, null, _ => Log.Error("ERROR - Unable to Send Chat"));

    /// <summary>Sends a message, which comes back over the channel, as to everybody else.</summary>
    public void PublishChat(string key, string chatType, string message, int severity, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error)
    {
        var request = chatType switch
        {
            GameChat => NetMsg.Post("notification/publish_game_chat").Param("channel", key).Param("message", message),
            PrivateChat => NetMsg.Post("notification/publish_private_chat").Param("destinationKelmid", key).Param("message", message),
            _ => NetMsg.Post("notification/publish_chat").Param("channel", key).Param("message", message).Param("chatType", chatType),
        };
        request.Param("severity", severity).OnSuccess(success).OnError(error).Send();
    }

    /// <summary>Asks the server about some chats of the game.</summary>
    public static void ChatDetails(IEnumerable<string> gameChatKeys, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error)
    {
        var query = string.Join('&', gameChatKeys.Select(Uri.EscapeDataString));
        NetMsg.Get(query.Length == 0 ? "quendle/chat_details" : $"quendle/chat_details?{query}", success, error);
    }

    private static bool Has(List<ChatChannel> channels, ChatChannel chat) => channels.Exists(other => other.channel == chat.channel);

    private static string ToKey(long player) => player.ToString(CultureInfo.InvariantCulture);

    private void RunSoon(RealtimeOp op)
    {
        pendingOps.Enqueue(op);
        if (pendingOps.Count == 1) RunNextOperation();
    }

    private void RefreshChat() =>
        // The chats that the reply brings start the next operation; after an error this does.
        NetMsg.SendAndGetLast(NotificationChatMessages.RefreshPath, isPost: false, null, _ => RunNextOperation());

    private void OnChatReceived(string result)
    {
        if (ReadResult(result) is not [var content, var token, var origin, ..])
        {
            Log.Error($"OnChatReceived: ERROR processing result: {result}");
            return;
        }
        var time = token as long? ?? (long.TryParse(token as string, CultureInfo.InvariantCulture, out var ticks) ? ticks : 0);
        var message = content is IDictionary<string, object?> fields ? new(fields, time) : ChatMsg.Parse(content as string ?? "", time);
        if (message is null || IsUnwanted(message)) return;
        var key = origin as string ?? "";
        if (message.chatType == PrivateChat) key = NotePrivateChat(message, out _);
        AddNew(key, message);
        _chatReceived.Raise(listener => listener(this, key, message.chatType));
    }

    /// <summary>Who is muted is still heard in the fleet and the squadron, where others answer.</summary>
    private static bool IsUnwanted(ChatMsg message) => message.chatType is GameChat or PrivateChat && Account.Instance.friendInfo.IsPlayerMuted(message.sourceKelmid);

    /// <summary>Keeps the conversation that a message belongs to, under the name that the other player has now.</summary>
    private string NotePrivateChat(ChatMsg message, out bool isNew)
    {
        var isOwn = message.sourceKelmid == OwnId;
        var key = ToKey(isOwn ? message.destinationKelmid : message.sourceKelmid);
        isNew = !privateChannels.TryGetValue(key, out var chat);
        if (isNew) privateChannels[key] = new(isOwn ? LanguageManager.Get("ChatWaitingForResponse") : message.DisplayName, key, PrivateChat);
        else if (!isOwn) chat!.chatName = message.DisplayName;
        return key;
    }

    private void AddNew(string key, ChatMsg message)
    {
        if (!newChatQueues.TryGetValue(key, out var queue)) newChatQueues[key] = queue = new();
        var latest = queue.Count > 0 ? queue.Last : oldChatQueues.GetValueOrDefault(key) is { Count: > 0 } read ? read.Last : null;
        // The history and the channel may both have brought the message.
        if (latest is not null && (message.Older(latest) || message.CompareTo(latest) == 0)) return;
        if (queue.Count >= MaxNewChatMessages) AddOld(key, queue.Dequeue());
        queue.Enqueue(message);
        _chatCountChanged.Raise(listener => listener());
    }

    private void AddOld(string key, ChatMsg message)
    {
        if (!oldChatQueues.TryGetValue(key, out var queue)) oldChatQueues[key] = queue = new();
        // After a new connection the history begins with messages that are known.
        if (queue.Any(known => known.CompareTo(message) == 0)) return;
        if (queue.Count >= MaxOldChatMessages) queue.Dequeue();
        queue.Enqueue(message);
    }

    private void ForgetMessages(string key)
    {
        oldChatQueues.Remove(key);
        if (newChatQueues.Remove(key, out var unread) && unread.Count > 0) _chatCountChanged.Raise(listener => listener());
    }

    private void ForgetChats()
    {
        privateChannels.Clear();
        oldChatQueues.Clear();
        newChatQueues.Clear();
        _chatCountChanged.Raise(listener => listener());
    }
}
