namespace CorvaneEngine;

/// <remarks>The news that others can listen to. A listener is called as often as it was added.</remarks>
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

    /// <summary>Adds a listener to pushes for this game.</summary>
    public void AddNotificationReceivedListener(Action<Notification, NotificationMsg> listener) => _notificationReceived.Add(listener);
    public void RemoveNotificationReceivedListener(Action<Notification, NotificationMsg> listener) => _notificationReceived.Remove(listener);
    public void RemoveAllNotificationReceivedListeners() => _notificationReceived.Clear();

    /// <summary>Adds a listener to chat messages. It gets the key of the channel, and the kind of the chat.</summary>
    public void AddChatReceivedListener(Action<Notification, string, string> listener) => _chatReceived.Add(listener);
    public void RemoveChatReceivedListener(Action<Notification, string, string> listener) => _chatReceived.Remove(listener);
    public void RemoveAllChatReceivedListeners() => _chatReceived.Clear();

    /// <summary>Adds a listener to the failure of the connection, which is made anew later.</summary>
    public void AddErrorListener(Action<Notification, string> listener) => _error.Add(listener);
    public void RemoveErrorListener(Action<Notification, string> listener) => _error.Remove(listener);
    public void RemoveAllErrorListeners() => _error.Clear();

    /// <summary>Adds a listener to the answer of <see cref="FriendStatus"/>: the player, whether online, whether playing.</summary>
    public void AddFriendStatusListener(Action<Notification, long, bool, bool> listener) => _friendStatus.Add(listener);
    public void RemoveFriendStatusListener(Action<Notification, long, bool, bool> listener) => _friendStatus.Remove(listener);
    public void RemoveAllFriendStatusListeners() => _friendStatus.Clear();

    /// <summary>Adds a listener to other players who come to a place or leave it.</summary>
    public void AddLocationChangeListener(Action<Notification, LocationMsg> listener) => _locationChange.Add(listener);
    public void RemoveLocationChangeListener(Action<Notification, LocationMsg> listener) => _locationChange.Remove(listener);
    public void RemoveAllLocationChangeListeners() => _locationChange.Clear();

    /// <summary>Adds a listener to the answer of <see cref="ChannelStatus"/>.</summary>
    public void AddChannelStatusListener(Action<Notification, string, ChannelStatus> listener) => _channelStatus.Add(listener);
    public void RemoveChannelStatusListener(Action<Notification, string, ChannelStatus> listener) => _channelStatus.Remove(listener);
    public void RemoveAllChannelStatusListeners() => _channelStatus.Clear();

    /// <summary>Adds a listener to the answer of <see cref="OnlineFriends"/>.</summary>
    public void AddOnlineFriendsListener(Action<Notification, List<long>> listener) => _onlineFriends.Add(listener);
    public void RemoveOnlineFriendsListener(Action<Notification, List<long>> listener) => _onlineFriends.Remove(listener);
    public void RemoveAllOnlineFriendsListeners() => _onlineFriends.Clear();

    /// <summary>Adds a listener that is called once the player's own channel is connected.</summary>
    public void AddNotificationReadyListener(Action<Notification> listener) => _notificationReady.Add(listener);
    public void RemoveNotificationReadyListener(Action<Notification> listener) => _notificationReady.Remove(listener);
    public void RemoveAllNotificationReadyListeners() => _notificationReady.Clear();

    /// <summary>Adds a listener that is called when the number of unread messages may have changed.</summary>
    public void AddChatCountChangedListener(Action listener) => _chatCountChanged.Add(listener);
    public void RemoveChatCountChangedListener(Action listener) => _chatCountChanged.Remove(listener);
    public void RemoveAllChatCountChangedListeners() => _chatCountChanged.Clear();

    /// <summary>Adds a listener to the latest messages of a channel. Without the channel's key there are none.</summary>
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
