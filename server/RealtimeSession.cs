/*
 * Carries one WebSocket connection with two loops: one reads requests and answers each before it
 * reads the next, the other writes queued frames to the socket. Answers and pushed messages share
 * the queue, so they go out in the order they were put in. The session is registered with the
 * pushes while RunAsync runs, and they reach it through Deliver and Break. The function given to
 * the constructor decides which channels the client may hear.
 */
using System.Globalization;
using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Threading.Channels;

namespace LocalServer;

/// <summary>One connection to the messages. What the client asks is answered in order, with pushes in between.</summary>
internal sealed class RealtimeSession(WebSocket socket, Pushes pushes, string name, Func<string, bool> mayHear)
{
    private const int LongestFrame = 64 << 10;

    /// <summary>
    /// A WebSocket allows one send at a time, while Deliver may be called from the threads of other
    /// requests, so a single loop does the sending. The queue has no bound, so writing to it never
    /// waits, even under the lock of the pushes.
    /// </summary>
    private readonly Channel<string> _frames = Channel.CreateUnbounded<string>();

    public string Name => name;

    /// <summary>The channels of the session, changed and read under the lock of the pushes.</summary>
    public HashSet<string> Channels { get; } = [];

    public void Deliver(Pushes.Message message) => Send(new JsonObject
    {
        ["message"] = new JsonArray(message.Content, Text(message.Token), message.Channel),
    }, message.Token);

    /// <summary>Cuts the connection without a word, as a network that fails.</summary>
    public void Break() => socket.Abort();

    public async Task RunAsync(CancellationToken cancel)
    {
        pushes.Join(this);
        try
        {
            var sending = SendAllAsync(cancel);
            await ReceiveAllAsync(cancel);
            // Without this the sending loop would wait for more frames for ever. Those already
            // queued still go out before it ends.
            _frames.Writer.Complete();
            await sending;
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException or IOException)
        {
            // The client is gone, or the server ends.
        }
        finally
        {
            pushes.Leave(this);
        }
    }

    private static string Text(long token) => token.ToString(CultureInfo.InvariantCulture);

    private async Task SendAllAsync(CancellationToken cancel)
    {
        await foreach (var frame in _frames.Reader.ReadAllAsync(cancel))
            await socket.SendAsync(Encoding.UTF8.GetBytes(frame), WebSocketMessageType.Text, true, cancel);
    }

    private async Task ReceiveAllAsync(CancellationToken cancel)
    {
        var buffer = new byte[LongestFrame];
        while (true)
        {
            var length = 0;
            ValueWebSocketReceiveResult part;
            do
            {
                part = await socket.ReceiveAsync(buffer.AsMemory(length), cancel);
                length += part.Count;
            }
            while (!part.EndOfMessage && length < buffer.Length);
            // A message of exactly 65536 bytes is still answered. A longer one fills the buffer
            // before its end has come, and ends the session as a close does.
            if (part.MessageType == WebSocketMessageType.Close || !part.EndOfMessage)
                return;
            Answer(buffer.AsSpan(0, length));
        }
    }

    private void Answer(ReadOnlySpan<byte> frame)
    {
        // Stays 0 in the error reply if the frame fails before its id is read.
        var id = 0;
        try
        {
            var request = JsonNode.Parse(frame)!.AsObject();
            id = request.Int("id");
            var result = Run(request.Text("do"), request.Text("about"), request);
            Send(new JsonObject { ["id"] = id, ["result"] = result }, pushes.Latest);
        }
        catch (Exception e) when (e is JsonException or GameError or InvalidOperationException or NullReferenceException or FormatException)
        {
            // A GameError keeps its own status and text. The other failures caught here, such as a
            // frame that is just null, become a 400, and the session goes on.
            var error = e as GameError ?? new GameError(400, "The request can't be read");
            Send(new JsonObject { ["id"] = id, ["status"] = error.Status, ["error"] = error.Message }, pushes.Latest);
        }
    }

    private JsonNode Run(string what, string about, JsonObject request)
    {
        if (what is "subscribe" or "history" or "here" && !mayHear(about))
            throw new DeveloperError(403, "This channel is not for you");
        switch (what)
        {
            case "subscribe":
                // Missed messages are queued during this call, so they reach the client before the
                // answer to its request. Without "after" none are delivered again.
                pushes.Subscribe(this, about, request["after"] is { } after ? long.Parse((string)after!, CultureInfo.InvariantCulture) : null);
                return new JsonArray(1, "connected", about);
            case "unsubscribe":
                pushes.Unsubscribe(this, about);
                return new JsonArray(1, "disconnected", about);
            case "time":
                return new JsonArray(pushes.Latest);
            case "history":
                var messages = pushes.ReadChat(about, request.Int("count"));
                // The two numbers are the first and last token returned, or 0 and 0 if there is
                // nothing: of tokens 5, 7 and 9 a count of 2 gives 7 and 9.
                return new JsonArray(
                    new JsonArray([.. messages.Select(m => new JsonObject { ["message"] = m.Content, ["timetoken"] = m.Token })]),
                    messages.FirstOrDefault()?.Token ?? 0, messages.LastOrDefault()?.Token ?? 0, about);
            case "here":
                var sessions = pushes.SessionsOn(about);
                return new JsonArray(new JsonObject
                {
                    ["status"] = 200,
                    ["occupancy"] = sessions.Count,
                    ["uuids"] = new JsonArray([.. sessions.Select(s => new JsonObject { ["uuid"] = s })]),
                }, about);
            case "where":
                return new JsonArray(new JsonObject
                {
                    ["status"] = 200,
                    ["payload"] = new JsonObject { ["channels"] = new JsonArray([.. pushes.ChannelsOf(about).Select(c => (JsonNode)c)]) },
                }, about);
            default:
                throw new DeveloperError(400, "There is no such request");
        }
    }

    private void Send(JsonObject frame, long token)
    {
        // An answer bears the latest token of all channels, a push that of its own message. Once
        // the queue is completed, TryWrite drops the frame without an exception.
        frame["token"] = Text(token);
        _frames.Writer.TryWrite(frame.ToJsonString());
    }
}
