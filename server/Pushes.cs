using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The messages of all channels, and the sessions that listen to them.</summary>
internal sealed class Pushes(TimeProvider time)
{
    private const int Kept = 100;

    private readonly Dictionary<string, List<Message>> _history = [];
    private readonly Dictionary<string, List<Message>> _chats = [];
    private readonly List<RealtimeSession> _sessions = [];
    private long _latest = (time.GetUtcNow() - DateTimeOffset.UnixEpoch).Ticks;

    /// <summary>The time token of the latest message: 100 ns ticks since 1970, as messaging services count. It grows with every message.</summary>
    public long Latest
    {
        get { lock (_sessions) return _latest; }
    }

    /// <summary>Adds a message, which travels as JSON in a text that could stand in an address.</summary>
    /// <param name="topic">Of several messages with the same one only the latest can be read later: the others are kept elsewhere.</param>
    public void Add(string channel, JsonObject content, string? topic = null)
    {
        lock (_sessions)
        {
            _latest = Math.Max(_latest + 1, (time.GetUtcNow() - DateTimeOffset.UnixEpoch).Ticks);
            var message = new Message(_latest, channel, Uri.EscapeDataString(content.ToJsonString()));
            Keep(_history, message);
            if (content.ContainsKey("chatType"))
                KeepChat(message, topic);
            foreach (var session in _sessions.Where(s => s.Channels.Contains(channel)))
                session.Deliver(message);
        }
    }

    /// <summary>Adds news for a player's game, as the client tells them apart.</summary>
    public void AddNews(PlayerState to, string type, string text = "", params IEnumerable<string> parameters) => Add(RealtimeChannels.PlayerInRealm(to), new()
    {
        ["pid"] = RealtimeChannels.Realm,
        ["context"] = type,
        ["messageFull"] = text,
        ["messageParams"] = new JsonArray([.. parameters.Select(p => (JsonNode)p)]),
    });

    /// <summary>The latest messages of a channel that came after a time token, oldest first.</summary>
    public List<Message> Read(string channel, int count, long after = 0)
    {
        lock (_sessions)
            return _history.TryGetValue(channel, out var messages) ? [.. messages.Where(m => m.Token > after).TakeLast(count)] : [];
    }

    /// <summary>Adds a message that was sent while nobody listened, unless it is there. Nobody hears it, but it can be read.</summary>
    public void Recall(IEnumerable<string> channels, JsonObject content, string? topic, DateTimeOffset sent)
    {
        lock (_sessions)
        {
            foreach (var channel in channels)
            {
                var message = new Message((sent - DateTimeOffset.UnixEpoch).Ticks, channel, Uri.EscapeDataString(content.ToJsonString()));
                if (_chats.GetValueOrDefault(channel)?.Exists(other => other.Content == message.Content) != true)
                    KeepChat(message, topic);
            }
        }
    }

    /// <summary>The latest messages of chats on a channel, oldest first. Other news are only for the moment.</summary>
    public List<Message> ReadChat(string channel, int count)
    {
        lock (_sessions)
            return _chats.TryGetValue(channel, out var messages) ? [.. messages.OrderBy(message => message.Token).TakeLast(count)] : [];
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

    private void KeepChat(Message message, string? topic)
    {
        // A player's own channel only says with whom there are talks, and each of those has a channel with all of it.
        if (topic is not null && message.Channel.StartsWith("player.", StringComparison.Ordinal) && _chats.TryGetValue(message.Channel, out var messages))
            messages.RemoveAll(other => other.Topic == topic);
        Keep(_chats, message with { Topic = topic });
    }

    private static void Keep(Dictionary<string, List<Message>> where, Message message)
    {
        if (!where.TryGetValue(message.Channel, out var messages))
            where[message.Channel] = messages = [];
        messages.Add(message);
        if (messages.Count > Kept)
            messages.RemoveAt(0);
    }

    public sealed record Message(long Token, string Channel, string Content, string? Topic = null);
}
