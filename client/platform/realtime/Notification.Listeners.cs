namespace CorvaneEngine;

/// <remarks>What others can listen to. A listener hears as often as it was added.</remarks>
public sealed partial class Notification
{
    private readonly Listeners<Action<Notification, NotificationMsg>> _notificationReceived = new();
    private readonly Listeners<Action<Notification, string, string>> _chatReceived = new();
    private readonly Listeners<Action<Notification, string>> _error = new();
    private readonly Listeners<Action<Notification, long, bool, bool>> _friendStatus = new();
    private readonly Listeners<Action<Notification, LocationMsg>> _locationChange = new();
    private readonly Listeners<Action<Notification, string, ChannelStatus>> _channelStatus = new();
    private readonly Listeners<Action<Notification, List<long>>> _onlineFriends = new();
    private readonly Listeners<Action<Notification>> _notificationReady = new();
    private readonly Listeners<Action> _chatCountChanged = new();
    private readonly Listeners<Action<string?>> _historyComplete = new();

    /// <summary>A push for this game.</summary>
    public void AddNotificationReceivedListener(Action<Notification, NotificationMsg> listener) => _notificationReceived.Add(listener);
    public void RemoveNotificationReceivedListener(Action<Notification, NotificationMsg> listener) => _notificationReceived.Remove(listener);
    public void RemoveAllNotificationReceivedListeners() => _notificationReceived.Clear();

    /// <summary>The key of the channel, and the kind of the chat.</summary>
    public void AddChatReceivedListener(Action<Notification, string, string> listener) => _chatReceived.Add(listener);
    public void RemoveChatReceivedListener(Action<Notification, string, string> listener) => _chatReceived.Remove(listener);
    public void RemoveAllChatReceivedListeners() => _chatReceived.Clear();

    /// <summary>The connection has failed for good; it is made anew later.</summary>
    public void AddErrorListener(Action<Notification, string> listener) => _error.Add(listener);
    public void RemoveErrorListener(Action<Notification, string> listener) => _error.Remove(listener);
    public void RemoveAllErrorListeners() => _error.Clear();

    /// <summary>The answer to <see cref="FriendStatus"/>: the player, whether online, whether playing.</summary>
    public void AddFriendStatusListener(Action<Notification, long, bool, bool> listener) => _friendStatus.Add(listener);
    public void RemoveFriendStatusListener(Action<Notification, long, bool, bool> listener) => _friendStatus.Remove(listener);
    public void RemoveAllFriendStatusListeners() => _friendStatus.Clear();

    /// <summary>Another player has come to a place or left it.</summary>
    public void AddLocationChangeListener(Action<Notification, LocationMsg> listener) => _locationChange.Add(listener);
    public void RemoveLocationChangeListener(Action<Notification, LocationMsg> listener) => _locationChange.Remove(listener);
    public void RemoveAllLocationChangeListeners() => _locationChange.Clear();

    /// <summary>The answer to <see cref="ChannelStatus"/>.</summary>
    public void AddChannelStatusListener(Action<Notification, string, ChannelStatus> listener) => _channelStatus.Add(listener);
    public void RemoveChannelStatusListener(Action<Notification, string, ChannelStatus> listener) => _channelStatus.Remove(listener);
    public void RemoveAllChannelStatusListeners() => _channelStatus.Clear();

    /// <summary>The answer to <see cref="OnlineFriends"/>.</summary>
    public void AddOnlineFriendsListener(Action<Notification, List<long>> listener) => _onlineFriends.Add(listener);
    public void RemoveOnlineFriendsListener(Action<Notification, List<long>> listener) => _onlineFriends.Remove(listener);
    public void RemoveAllOnlineFriendsListeners() => _onlineFriends.Clear();

    /// <summary>The player's own channel is connected.</summary>
    public void AddNotificationReadyListener(Action<Notification> listener) => _notificationReady.Add(listener);
    public void RemoveNotificationReadyListener(Action<Notification> listener) => _notificationReady.Remove(listener);
    public void RemoveAllNotificationReadyListeners() => _notificationReady.Clear();

    /// <summary>The number of unread messages may have changed.</summary>
    public void AddChatCountChangedListener(Action listener) => _chatCountChanged.Add(listener);
    public void RemoveChatCountChangedListener(Action listener) => _chatCountChanged.Remove(listener);
    public void RemoveAllChatCountChangedListeners() => _chatCountChanged.Clear();

    /// <summary>The latest messages of a channel have come; without its key there are none.</summary>
    public void AddHistoryCompleteListener(Action<string?> listener) => _historyComplete.Add(listener);
    public void RemoveHistoryCompleteListener(Action<string?> listener) => _historyComplete.Remove(listener);
    public void RemoveAllHistoryCompleteListeners() => _historyComplete.Clear();

    private void RemoveAllListeners()
    {
        RemoveAllNotificationReceivedListeners();
        RemoveAllChatReceivedListeners();
        RemoveAllErrorListeners();
        RemoveAllFriendStatusListeners();
        RemoveAllLocationChangeListeners();
        RemoveAllChannelStatusListeners();
        RemoveAllOnlineFriendsListeners();
        RemoveAllNotificationReadyListeners();
        RemoveAllChatCountChangedListeners();
        RemoveAllHistoryCompleteListeners();
    }
}
