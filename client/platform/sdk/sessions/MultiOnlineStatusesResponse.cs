namespace Core.Platform.SDK.Sessions;

public sealed class MultiOnlineStatusesResponse
{
    public List<SessionHeartbeat> statuses = [];

    /// <summary>The heartbeats by player. If a player comes twice, the last one counts.</summary>
    public Dictionary<long, long> ToDictionary()
    {
        var heartbeats = new Dictionary<long, long>();
        foreach (var status in statuses) heartbeats[status.gt] = status.heartbeat;
        return heartbeats;
    }
}

public sealed class SessionHeartbeat
{
    /// <summary>The player's gamer tag.</summary>
    public long gt;
    public long heartbeat;
}
