/*
 * Asks the game server for the player's channels and keys, opens a messaging client with them and
 * subscribes. Requests that must go in turn wait in pendingOps; RunNextOperation starts one and
 * returns, and the callbacks of that request call it again to go on. What arrives goes through
 * OnNotificationReceived, which sorts it into chats, pushes and location changes for the
 * listeners. DropConnection resets the shared state, so it has to run before new channels and
 * requests are noted. A connection that was given up sets needRecovery, and CheckForRecovery then
 * starts over.
 */
using System.Collections;
using System.Globalization;
using Core.Coroutines;
using Core.Serialization.SmallerJSON;
using Settings = Config;

namespace CorvaneEngine;

/// <remarks>
/// The channels over which the servers speak to the player. What is asked of the messaging service goes one after the
/// other: each answer starts the next.
/// </remarks>
public sealed partial class Notification
{
    private const string Device = "DeviceID";
    private const string Connected = "connected";
    private const float ReadyDelay = 1;

    private readonly Queue<RealtimeOp> pendingOps = new();
    private readonly MultiChannelSubscriptionHandler _leaving = new();
    private MessagingClient? messagingClient;
    private string? playerForRealmChannel;
    private string? playerChannel;
    private string? gameNotificationChannel;
    /// <summary>
    /// Set when the details request fails, or when a critical subscribe error says that the
    /// connection is given up; DropConnection clears it.
    /// </summary>
    private bool needRecovery;
    private bool destroyingObject;
    private long numActiveChannels;
    private long _subscriber;
    private Routine? _ready;

    /// <summary>Tells this installation apart from others of the same player.</summary>
    public static string deviceId
    {
        get
        {
            // An empty stored value counts as none. A new id is stored before it is returned, so
            // the next call finds the same one.
            if (Preferences.GetText(Device) is { Length: > 0 } known) return known;
            var id = $"{Guid.NewGuid()}";
            Preferences.Set(Device, id);
            return id;
        }
    }

    /// <summary>
    /// Made afresh at each use: account 42 and a stored id of abc give 42.abc. The culture is fixed
    /// because ValidSessionUUID compares the text character by character.
    /// </summary>
    private static string SessionUUID => string.Create(CultureInfo.InvariantCulture, $"{Account.Instance.kelmid}.{deviceId}");

    /// <summary>Asks which channels there are, and listens to them.</summary>
    public void NotificationAndChatSubscribe()
    {
        // The chats go at once, since another player must not see what the former one wrote.
        if (_subscriber != OwnId) ForgetChats();
        _subscriber = OwnId;
        NetMsg.Send("notification/subscriber_details", isPost: false, reply => DoNotificationSubscribe(reply.RequestText), _ =>
        {
            Log.Error("ERROR - Notification Details Failure");
            needRecovery = true;
        });
    }

    /// <summary>Begins anew when the connection was given up.</summary>
    public void CheckForRecovery()
    {
        if (!needRecovery) return;
        // Dropping first clears needRecovery, so a second call doesn't ask again while the answer
        // is awaited. If the request fails, its callback sets the flag once more.
        DropConnection();
        ForgetChats();
        NotificationAndChatSubscribe();
    }

    public void UnsubscribeAll()
    {
        // Without this, OnDisconnectMessage would subscribe to the game chat again as soon as it
        // was left.
        _wantsGameChat = false;
        if (messagingClient is null) return;
        // Private chats are left out because OnPrivateHistory files them under the other player's
        // id, which is no channel. Distinct keeps a channel that stands in both sources from being
        // named twice.
        var channels = new[] { gameNotificationChannel, gameChatChannelIsSubscribed ? gameChatChannel : null, playerForRealmChannel }
            .Concat(chatChannels.Where(chat => chat.chatType != PrivateChat).Select(chat => chat.channel))
            .Where(channel => !string.IsNullOrEmpty(channel)).Distinct();
        var all = string.Join(',', channels);
        // The query above is lazy, so the list may be emptied only after string.Join has read it.
        chatChannels.Clear();
        _leaving.Setup(all, null, OnDisconnectMessage, OnUnsubscribeError);
        messagingClient.Unsubscribe(all, OnNotificationReceived, result =>
        {
            _leaving.OnDisconnectMessage(result);
            if (_leaving.CheckOperationCount()) Log.Info("All channels are left");
        }, _leaving.OnError);
    }

    /// <summary>Tells the player's other sessions of this one.</summary>
    public void PublishSessionStart() => NetMsg.Post("notification/publish_session_start", null, null, "uuid", SessionUUID);

    public bool ValidSessionUUID(string? uuid) => uuid == SessionUUID;

    /// <summary>Only phones have a service to register with.</summary>
    public void RegisterForNotification() { }

    /// <summary>
    /// Gives null when the answer is no list. No list pattern matches null, so callers need no test
    /// of their own for it.
    /// </summary>
    private static IList? ReadResult(string result) => Json.Deserialize(result) as IList;

    private void DoNotificationSubscribe(string details)
    {
        var reply = Json.Deserialize(details) as IDictionary<string, object?>;
        // Both checks come before DropConnection, so an incomplete reply leaves the present
        // connection and queue as they are.
        if (reply?.Text("subscribeKey") is not { } subscribeKey)
        {
            Log.Error("Missing Subscription Key");
            return;
        }
        if (reply.Text("playerChannel") is not { } ownChannel || reply.Text("gameNotificationChannel") is not { } gameChannel
            || reply.Text("authenticationKey") is not { } key)
        {
            Log.Error("The subscriber details are not complete");
            return;
        }

        // The connection may be left from before a restart.
        DropConnection();

        playerForRealmChannel = reply.Text("playerForRealmChannel") ?? ownChannel;
        // The queue was just emptied, so the requests run in the order they are added here: the
        // player's channel with its history, the game's channel, then the chats.
        pendingOps.Enqueue(new(RealtimeOpKind.OpSubscribeWithHistory, playerForRealmChannel));
        (playerChannel, gameNotificationChannel) = (ownChannel, gameChannel);
        pendingOps.Enqueue(new(RealtimeOpKind.OpSubscribe, gameChannel));
        messagingClient = new(Settings.GetString("messaging_url"), subscribeKey, key, SessionUUID);
        messagingClient.Open();
        Log.Info($"SessionUUID: {messagingClient.SessionUUID}");
        pendingOps.Enqueue(new(RealtimeOpKind.OpRefreshChat, ""));
        // The chain starts only now, since without a client a subscribe request would be taken
        // from the queue and lost, with no callback to go on.
        RunNextOperation();
    }

    private void DropConnection()
    {
        messagingClient?.Close();
        messagingClient = null;
        _ready?.Stop();
        gameNotificationChannel = playerChannel = playerForRealmChannel = gameChatChannel = null;
        gameChatChannelIsSubscribed = needRecovery = false;
        chatChannels.Clear();
        numActiveChannels = 0;
        pendingOps.Clear();
    }

    private void RunNextOperation()
    {
        if (!pendingOps.TryDequeue(out var op)) return;
        switch (op.Kind)
        {
            case RealtimeOpKind.OpSubscribe:
                messagingClient?.Subscribe(op.Channel, OnNotificationReceived, OnConnectMessage, OnSubscribeError);
                break;
            case RealtimeOpKind.OpSubscribeWithHistory:
                messagingClient?.Subscribe(op.Channel, OnNotificationReceived, OnConnectWithHistory, OnSubscribeError);
                break;
            case RealtimeOpKind.OpRefreshChat:
                RefreshChat();
                break;
            case RealtimeOpKind.OpPrivateHistory:
                LoadPrivateChannelHistory(op.Channel);
                break;
            case RealtimeOpKind.OpUnsubscribe:
                messagingClient?.Unsubscribe(op.Channel, OnChatReceived, result =>
                {
                    OnDisconnectMessage(result);
                    RunNextOperation();
                }, OnUnsubscribeError);
                break;
        }
    }

    private void OnConnectMessage(string result)
    {
        if (ConnectedChannel(result) is not { } channel) return;
        NoteConnection(channel);
        // Any answer shows that the service is ready for the next request.
        if (messagingClient is null) Log.Error("ERROR - TimeRequest: no connection");
        else
        {
            messagingClient.Time(_ => RunNextOperation(), error =>
            {
                Log.Error($"ERROR - TimeRequest: {error}");
                RunNextOperation();
            });
        }
        GetReady(channel);
    }

    /// <summary>
    /// Doesn't call RunNextOperation itself, because the history request ends in FinishHistory,
    /// which does. Calling it here too would start two requests at once.
    /// </summary>
    private void OnConnectWithHistory(string result)
    {
        if (ConnectedChannel(result) is not { } channel) return;
        NoteConnection(channel);
        LoadChannelHistory(channel);
        GetReady(channel);
    }

    /// <summary>
    /// The answer [1, "Connected", "abc"] gives abc, as case is ignored; another number, another
    /// state or a shorter list gives null. 1L matches only a long, so this relies on the JSON
    /// reader giving whole numbers as long.
    /// </summary>
    private static string? ConnectedChannel(string result) =>
        ReadResult(result) is [1L, string state, string channel, ..] && state.Equals(Connected, StringComparison.OrdinalIgnoreCase) ? channel : null;

    private void NoteConnection(string channel)
    {
        if (channel != gameChatChannel) return;
        gameChatChannelIsSubscribed = true;
        // Its screen may have been closed meanwhile.
        if (!_wantsGameChat) UnsubscribeFromGameChat();
    }

    /// <summary>
    /// Only the player's realm channel counts. If it connects again during the delay, the wait
    /// begins anew and the listeners are told once.
    /// </summary>
    private void GetReady(string channel)
    {
        if (channel != playerForRealmChannel) return;
        _ready?.Stop();
        _ready = StartRoutine(TellReady());
    }

    private IEnumerator TellReady()
    {
        yield return Yielders.Seconds(ReadyDelay);
        _notificationReady.Raise(listener => listener(this));
    }

    private void OnNotificationReceived(string result)
    {
        if (ReadResult(result) is not [var content, _, _, ..])
        {
            Log.Error($"OnNotificationReceived: ERROR processing result: {result}");
            return;
        }
        if ((content is string text ? MessageFields.Parse(text) : content as IDictionary<string, object?>) is not { } message)
        {
            Log.Error(content is string ? "OnNotificationReceived: ERROR deserializing json" : "OnNotificationReceived: ERROR unexpected value type");
            return;
        }

        // Chats are tested first, so a message with both chatType and pid is a chat. The whole
        // result is handed on, not the parsed message.
        if (message.ContainsKey("chatType")) OnChatReceived(result);
        else if (message.ContainsKey("pid"))
        {
            // A pid without a value is refused before the comparison, since otherwise null would
            // equal the pid of a realm that isn't known.
            if (message.Text("pid") is not { } game || game != ConfigFromServer.Instance.platform.realm?.pid || !_notificationReceived.Any) return;
            var push = new NotificationMsg(message);
            _notificationReceived.Raise(listener => listener(this, push));
        }
        else if (message.ContainsKey("location_info") && _locationChange.Any)
        {
            var change = new LocationMsg(message);
            _locationChange.Raise(listener => listener(this, change));
        }
    }

    private void OnDisconnectMessage(string result)
    {
        if (messagingClient is null || ReadResult(result) is not [_, _, string channel, ..]) return;
        if (channel != gameChatChannel) numActiveChannels = Math.Max(0, numActiveChannels - 1);
        ForgetMessages(channel);

        if (channel == gameNotificationChannel) gameNotificationChannel = null;
        else if (channel == playerChannel) playerChannel = null;
        else if (channel == playerForRealmChannel) playerForRealmChannel = null;
        else if (channel == gameChatChannel) gameChatChannelIsSubscribed = false;

        if (!gameChatChannelIsSubscribed && chatChannels is [{ chatType: GameChat }]) chatChannels.Clear();
        if (destroyingObject && chatChannels.Count == 0 && gameNotificationChannel is null && playerForRealmChannel is null && numActiveChannels == 0)
        {
            messagingClient.Close();
            messagingClient = null;
        }
        // Its screen may have been opened again meanwhile.
        else if (channel == gameChatChannel && _wantsGameChat) SubscribeToGameChat();
    }

    private void OnSubscribeError(MessagingError error)
    {
        // A lesser error only gives up this request, and the queue goes on. A critical one doesn't
        // start the next request.
        if (error.Severity != ErrorSeverity.Critical)
        {
            RunNextOperation();
            return;
        }
        var text = $"Subscribe Critical ERROR: {error}";
        Log.Error(text);
        if (messagingClient is not null && error.Exception is not null)
        {
            messagingClient.EndPendingRequests();
            // With |=, a later error that isn't final can't take back an earlier need for
            // recovery.
            needRecovery |= error.HasGivenUp;
        }
        _error.Raise(listener => listener(this, text));
    }

    private void OnUnsubscribeError(MessagingError error)
    {
        if (error.Severity != ErrorSeverity.Critical) return;
        Log.Error($"Unsubscribe Critical ERROR: {error}");
        messagingClient?.EndPendingRequests();
    }
}
