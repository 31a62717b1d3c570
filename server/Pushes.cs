using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The messages of all channels, and the sessions that listen to them.</summary>
internal sealed class Pushes(TimeProvider time)
{
    private const int Kept = 100;

    private readonly Dictionary<string, List<Message>> _history = [];
    private readonly List<RealtimeSession> _sessions = [];
    private long _latest = (time.GetUtcNow() - DateTimeOffset.UnixEpoch).Ticks;

    /// <summary>The time token of the latest message: 100 ns ticks since 1970, as messaging services count. It grows with every message.</summary>
    public long Latest
    {
        get { lock (_sessions) return _latest; }
    }

    /// <summary>Adds a message, which travels as JSON in a text that could stand in an address.</summary>
    public void Add(string channel, JsonObject content)
    {
        lock (_sessions)
        {
            _latest = Math.Max(_latest + 1, (time.GetUtcNow() - DateTimeOffset.UnixEpoch).Ticks);
            var message = new Message(_latest, channel, Uri.EscapeDataString(content.ToJsonString()));
            if (!_history.TryGetValue(channel, out var messages))
                _history[channel] = messages = [];
            messages.Add(message);
            if (messages.Count > Kept)
                messages.RemoveAt(0);
            foreach (var session in _sessions.Where(s => s.Channels.Contains(channel)))
                session.Deliver(message);
        }
    }

    /// <summary>The latest messages of a channel that came after a time token, oldest first.</summary>
    public List<Message> Read(string channel, int count, long after = 0)
    {
        lock (_sessions)
            return _history.TryGetValue(channel, out var messages) ? [.. messages.Where(m => m.Token > after).TakeLast(count)] : [];
    }

    public void Join(RealtimeSession session)
    {
        lock (_sessions)
            _sessions.Add(session);
    }

    public void BreakAll()
    {
        lock (_sessions)
        {
            foreach (var session in _sessions)
                session.Break();
        }
    }

    public void Leave(RealtimeSession session)
    {
        lock (_sessions)
            _sessions.Remove(session);
    }

    /// <summary>Starts listening, and delivers at once what came after a time token.</summary>
    public void Subscribe(RealtimeSession session, string channel, long? after)
    {
        lock (_sessions)
        {
            session.Channels.Add(channel);
            if (after is not { } token)
                return;
            foreach (var missed in Read(channel, Kept, token))
                session.Deliver(missed);
        }
    }

    public void Unsubscribe(RealtimeSession session, string channel)
    {
        lock (_sessions)
            session.Channels.Remove(channel);
    }

    public List<string> SessionsOn(string channel)
    {
        lock (_sessions)
            return [.. _sessions.Where(s => s.Channels.Contains(channel)).Select(s => s.Name)];
    }

    /// <summary>The channels that a player listens to, on any device.</summary>
    public List<string> ChannelsOf(string player)
    {
        lock (_sessions)
            return [.. _sessions.Where(s => RealtimeChannels.IsSessionOf(player, s.Name)).SelectMany(s => s.Channels).Distinct()];
    }

    public sealed record Message(long Token, string Channel, string Content);
}
