using CorvaneEngine;

namespace Friend;

/// <summary>The player's friends, and those whom the player doesn't want to hear.</summary>
public sealed class Summary : ISerializable
{
    /// <summary>Those who were here last come first.</summary>
    public List<Player> friends = [];
    public List<Player> blocked = [];
    public List<Player> muted = [];
    public List<Player> friendsOnline = [];

    public Signal OnFriendsLoaded { get; } = new();

    public int FriendTotalCount => friends.Count;
    public int FriendOnlineCount => friendsOnline.Count;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeList("players", ref friends);
        s.SerializeList("blocked", ref blocked);
        s.SerializeList("muted", ref muted);
        friends.Sort((a, b) => b.heartbeat.CompareTo(a.heartbeat));
        friendsOnline = friends.FindAll(friend => friend.isOnline);
        OnFriendsLoaded.Raise();
    }

    public bool IsPlayerBlocked(long kelmid) => blocked.Exists(player => player.kelmid == kelmid);

    /// <summary>Whether the player doesn't want to hear somebody. That goes for everybody who is blocked.</summary>
    public bool IsPlayerMuted(long kelmid) => IsPlayerBlocked(kelmid) || muted.Exists(player => player.kelmid == kelmid);
}

/// <summary>Another player, as lists of friends tell of one.</summary>
public sealed class Player : ISerializable
{
    /// <summary>To look at the player with.</summary>
    public int playerId;
    public string? displayName;
    public CrewAvatar? crewAvatar;
    public long kelmid;
    public string? userName;
    public string? firstName;
    public string? lastName;
    /// <summary>When the player was last heard of, in seconds since 1970; below 1 for never.</summary>
    public long heartbeat;
    /// <summary>As of the reply that brought the record.</summary>
    public bool isOnline;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("player_id", ref playerId);
        s.Serialize("display_name", ref displayName);
        s.Serialize("crew_avatar", ref crewAvatar);
        s.Serialize("id", ref kelmid);
        s.Serialize("username", ref userName);
        s.Serialize("firstName", ref firstName);
        s.Serialize("lastName", ref lastName);
        s.Serialize("heartbeat", ref heartbeat);
        isOnline = Notification.IsPlayerOnline(heartbeat);
    }
}
