/*
 * Tells the account server that the player is here, and asks who else is. The list of friends
 * comes from the game server, while the state of one friend or channel comes from the messaging
 * client and needs a connection. Answers reach callers through the listeners, not as return
 * values. Of these requests, only ChannelStatus moves the shared queue on.
 */
using System.Collections;
using System.Globalization;

namespace CorvaneEngine;

/// <remarks>The players who are online.</remarks>
public sealed partial class Notification
{
    /// <summary>
    /// Serves both as the pace handed to Heartbeat and as the age at which IsPlayerOnline takes a
    /// player for gone: at second 1000, a heartbeat of 971 is online and one of 970 isn't.
    /// </summary>
    private const int HeartbeatInterval = 30;

    private Heartbeat? heartbeat;

    /// <param name="heartbeat">When the player was last heard of, in seconds since 1970.</param>
    public static bool IsPlayerOnline(long heartbeat) => (Clock.UtcNow - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond - HeartbeatInterval < heartbeat;

    /// <summary>Keeps telling the account server that this player is here, in place of any former one.</summary>
    public void StartHeartbeat(string server, long cid, string pid, long gt)
    {
        var next = new Heartbeat(this, server, cid, pid, gt, HeartbeatInterval);
        // With the same endpoint the present heartbeat is kept and the new object dropped.
        // Otherwise the former one is stopped first, so that the two don't run side by side.
        if (heartbeat?.endpoint != next.endpoint)
        {
            heartbeat?.Stop();
            heartbeat = next;
        }
        heartbeat.Start();
    }

    public void OnlineFriends() => NetMsg.Get("friend/online_friends", reply =>
    {
        if (reply.RequestTextAsDictionary?.Field("onlineFriendsList") is not IList list)
        {
            Log.Error("ERROR - OnlineFriends: Incorrect response");
            return;
        }
        // Entries that weren't read as long are left out without notice.
        var friends = list.OfType<long>().ToList();
        _onlineFriends.Raise(listener => listener(this, friends));
    }, _ => Log.Error("ERROR - OnlineFriends: Failed to get status"), "interval", $"{HeartbeatInterval}");

    public void FriendStatus(long friendId)
    {
        if (messagingClient is null) Log.Error("ERROR - FriendStatus: no connection");
        else
        {
            messagingClient.WhereNow(friendId.ToString(CultureInfo.InvariantCulture), OnFriendStatus,
                error => Log.Error($"ERROR - FriendStatus: {error}"));
        }
    }

    public void ChannelStatus(string channel)
    {
        if (messagingClient is null)
        {
            Log.Error("ERROR - ChannelStatus: no connection");
            return;
        }
        messagingClient.HereNow(channel, result =>
        {
            if (ReadResult(result) is [IDictionary<string, object?> answer, string about, ..] && _channelStatus.Any)
            {
                var status = new ChannelStatus(answer);
                _channelStatus.Raise(listener => listener(this, about, status));
            }
            RunNextOperation();
        }, error =>
        {
            Log.Error($"ERROR - ChannelStatus: {error}");
            RunNextOperation();
        });
    }

    /// <summary>
    /// A friend counts as playing when the channels in the answer include gameNotificationChannel;
    /// while that channel is unknown, the result is false.
    /// </summary>
    private void OnFriendStatus(string result)
    {
        if (!_friendStatus.Any || ReadResult(result) is not [IDictionary<string, object?> answer, var session, ..]) return;
        if (!long.TryParse(session as string, CultureInfo.InvariantCulture, out var id)) Log.Error($"ERROR - OnFriendStatus: {session} is no player");
        var isPlaying = gameNotificationChannel is not null && new FriendStatus(answer).channelList.Contains(gameNotificationChannel);
        _friendStatus.Raise(listener => listener(this, id, isPlaying, isPlaying));
    }
}
