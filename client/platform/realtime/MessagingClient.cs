/*
 * Keeps one web socket open to the service and turns calls into JSON frames with numbered ids. Ask
 * stores each request under its id before sending it; Deliver takes it out when the answer comes,
 * or Expire when none does, while messages find their listener by channel. Run drives the
 * connection: it connects, has Resume repeat what is still open, receives until the connection
 * ends, and waits before the next try. Requests made without a connection stay stored until
 * Resume. Nothing is locked, so calls and continuations have to run on one thread.
 */
using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace CorvaneEngine;

/// <summary>
/// The connection to the messaging service. It calls back in the loop, with the service's answers as they came: JSON arrays.
/// A connection that breaks is made again, and what was missed meanwhile is delivered.
/// </summary>
internal sealed class MessagingClient(string address, string subscribeKey, string authenticationKey, string session)
{
    private const double SubscribeTimeout = 310;
    private const double RequestTimeout = 45;
    private const int MaxRetries = 5;
    private const double RetryInterval = 30;
    private const double FirstRetryInterval = 1;
    private const int LongestFrame = 4 << 20;

    private readonly CancellationTokenSource _end = new();
    private readonly Dictionary<int, Request> _requests = [];
    private readonly Dictionary<string, Subscription> _subscriptions = [];
    private ClientWebSocket? _socket;
    /// <summary>
    /// The tail of the chain of sends; each new frame waits for the one before it.
    /// </summary>
    private Task _sending = Task.CompletedTask;
    /// <summary>
    /// The token of the last frame of any channel, null before the first. Resume sends it so that
    /// the service can go on from there.
    /// </summary>
    private string? _latestToken;
    private int _latestId;
    /// <summary>
    /// Connections that failed or ended since the last whole frame came in.
    /// </summary>
    private int _failures;

    public string SessionUUID => session;

    public void Open() => Run().Forget();

    /// <summary>Ends the connection. Nothing is called back any more.</summary>
    public void Close()
    {
        // Cancelling comes first, so that Run, woken by the aborted socket, sees the end and does
        // not connect again.
        _end.Cancel();
        EndPendingRequests();
        _socket?.Abort();
    }

    public void EndPendingRequests()
    {
        _requests.Clear();
        _subscriptions.Clear();
    }

    /// <summary>Listens to a channel. A message comes as [message, time token, channel], the confirmation as [1, text, channel].</summary>
    public void Subscribe(string channel, Action<string> onMessage, Action<string> onConnect, Action<MessagingError> onError)
    {
        // Registered before the service confirms, so that a message arriving ahead of the
        // confirmation still finds its listener.
        var subscription = _subscriptions[channel] = new(onMessage, onError);
        Ask("subscribe", channel, result =>
        {
            subscription.IsConnected = true;
            onConnect(result);
        }, error =>
        {
            _subscriptions.Remove(channel);
            onError(error);
        }, SubscribeTimeout);
    }

    /// <summary>Leaves several channels, given with commas between them, and confirms each.</summary>
    public void Unsubscribe(string channels, Action<string> onMessage, Action<string> onDisconnect, Action<MessagingError> onError)
    {
        foreach (var channel in channels.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            // The subscription stays until the service confirms, so messages can still come in;
            // from here on they go to the new listener.
            if (_subscriptions.TryGetValue(channel, out var subscription)) subscription.OnMessage = onMessage;
            Ask("unsubscribe", channel, result =>
            {
                _subscriptions.Remove(channel);
                onDisconnect(result);
            }, onError);
        }
    }

    public void Time(Action<string> onReply, Action<MessagingError> onError) => Ask("time", "", onReply, onError);

    /// <summary>Asks for the latest messages with their time tokens: [[messages], first token, last token, channel].</summary>
    public void History(string channel, int count, Action<string> onReply, Action<MessagingError> onError) =>
        Ask("history", channel, onReply, onError, count: count);

    /// <summary>Asks who is on a channel.</summary>
    public void HereNow(string channel, Action<string> onReply, Action<MessagingError> onError) => Ask("here", channel, onReply, onError);

    /// <summary>Asks for the channels that a session is on.</summary>
    public void WhereNow(string uuid, Action<string> onReply, Action<MessagingError> onError) => Ask("where", uuid, onReply, onError);

    private void Ask(string what, string about, Action<string> onReply, Action<MessagingError> onError, double timeout = RequestTimeout, int count = 0)
    {
        // Ids start at 1, which leaves 0 for the frames of Resume, whose answers nobody waits for.
        var id = ++_latestId;
        var frame = new JsonObject { ["id"] = id, ["do"] = what, ["about"] = about };
        if (count > 0) frame["count"] = count;
        _requests[id] = new(frame.ToJsonString(), about, onReply, onError);
        Send(_requests[id].Frame);
        Expire(id, timeout).Forget();
    }

    private async Task Expire(int id, double seconds)
    {
        // The delay runs in real time, however fast or slow the frames are.
        await Task.Delay(TimeSpan.FromSeconds(seconds), _end.Token);
        // An answered or dropped request is no longer in the table, so its timer ends without a
        // call. Whoever removes the entry makes the one callback.
        if (_requests.Remove(id, out var request))
            request.OnError(new(ErrorSeverity.Warning, "Client", 0, "The service does not answer", request.About, Clock.UtcNow));
    }

    private async Task Run()
    {
        while (!_end.IsCancellationRequested)
        {
            Exception? cause = null;
            try
            {
                using var socket = await Connect();
                _socket = socket;
                Resume();
                // Returns when the service closes the socket and throws when the connection
                // breaks. Both count as a failure below.
                await Receive(socket);
            }
            catch (Exception e) when (e is WebSocketException or IOException or OperationCanceledException or ObjectDisposedException) { cause = e; }
            finally { _socket = null; }

            if (_end.IsCancellationRequested) return;
            // With 5 retries, the first failure waits 1 second and the second to fifth wait 30
            // seconds each; the sixth in a row gives up. A single whole frame in between starts
            // the count anew.
            if (_failures++ >= MaxRetries)
            {
                GiveUp(cause ?? new IOException("The service has closed the connection"));
                return;
            }
            await Loop.DelayUnscaled(_failures == 1 ? FirstRetryInterval : RetryInterval, _end.Token);
        }
    }

    private async Task<ClientWebSocket> Connect()
    {
        var socket = new ClientWebSocket();
        try
        {
            socket.Options.Proxy = Http.Proxy;
            // The key goes into a header, since addresses are logged on the way.
            socket.Options.SetRequestHeader("Authorization", $"Bearer {authenticationKey}");
            socket.Options.SetRequestHeader("X-Subscribe-Key", subscribeKey);
            socket.Options.SetRequestHeader("X-Session", session);
            // Either Close or the time limit cancels the attempt. Both surface as the same
            // exception, and Run tells them apart by looking at _end.
            using var limit = CancellationTokenSource.CreateLinkedTokenSource(_end.Token);
            limit.CancelAfter(TimeSpan.FromSeconds(RequestTimeout));
            // Setting up the first connection takes longer than a frame.
            await Task.Run(() => socket.ConnectAsync(ToSocketAddress(address), limit.Token), limit.Token);
            return socket;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    /// <summary>The address of the socket, which is encrypted except to this machine.</summary>
    internal static Uri ToSocketAddress(string address)
    {
        var uri = new UriBuilder(address);
        // Read before the scheme changes, since the default port depends on it. Port 80 of plain
        // http becomes -1, so that wss uses its own default of 443, while an explicit 8080 is
        // kept.
        var port = uri.Uri.IsDefaultPort ? -1 : uri.Port;
        uri.Scheme = uri.Uri is { IsLoopback: true, Scheme: "http" or "ws" } ? "ws" : "wss";
        uri.Port = port;
        return uri.Uri;
    }

    private void Resume()
    {
        // Unconfirmed subscriptions are skipped because their request is still stored and goes out
        // below. A channel being left is resumed here first, then left by its repeated request.
        foreach (var (channel, _) in _subscriptions.Where(subscription => subscription.Value.IsConnected))
            Send(new JsonObject { ["id"] = 0, ["do"] = "subscribe", ["about"] = channel, ["after"] = _latestToken }.ToJsonString());
        foreach (var request in _requests.Values) Send(request.Frame);
    }

    private void Send(string frame)
    {
        // Without a connection the request waits for the next one.
        if (_socket is { State: WebSocketState.Open } socket) _sending = SendAfter(_sending, socket, frame);
    }

    private async Task SendAfter(Task earlier, ClientWebSocket socket, string frame)
    {
        // A web socket allows one send at a time. The catch below keeps a broken connection from
        // faulting this task, which would make every later send in the chain fail too.
        await earlier;
        try { await socket.SendAsync(Encoding.UTF8.GetBytes(frame), WebSocketMessageType.Text, true, _end.Token); }
        // The receiving side learns of the broken connection too, and connects anew.
        catch (Exception e) when (e is WebSocketException or IOException or OperationCanceledException or ObjectDisposedException or InvalidOperationException) { }
    }

    private async Task Receive(ClientWebSocket socket)
    {
        using var frame = new MemoryStream();
        var chunk = new byte[16 << 10];
        while (true)
        {
            var part = await socket.ReceiveAsync(chunk.AsMemory(), _end.Token);
            if (part.MessageType == WebSocketMessageType.Close) return;
            frame.Write(chunk, 0, part.Count);
            // The limit is 4,194,304 bytes, summed over the parts of a frame. The exception is one
            // that Run catches, so it leads to a new connection.
            if (frame.Length > LongestFrame) throw new IOException("The service sends too much at once");
            if (!part.EndOfMessage) continue;
            _failures = 0;
            // A frame that cannot be read, or a listener that throws, costs only this frame and
            // not the connection. Deliver hands out strings, so the buffer can be reused
            // afterwards.
            try { Deliver(frame.GetBuffer().AsMemory(0, (int)frame.Length)); }
            catch (Exception e) { Log.Exception(e, "A realtime message"); }
            frame.SetLength(0);
        }
    }

    private void Deliver(ReadOnlyMemory<byte> frame)
    {
        using var document = JsonDocument.Parse(frame);
        var root = document.RootElement;
        // Stored before any callback, so a message whose listener throws is not asked for again
        // after a reconnect.
        _latestToken = root.GetProperty("token").GetString();
        if (root.TryGetProperty("message", out var message))
        {
            if (_subscriptions.TryGetValue(message[2].GetString()!, out var subscription)) subscription.OnMessage(message.GetRawText());
        }
        else if (_requests.Remove(root.GetProperty("id").GetInt32(), out var request))
        {
            if (root.TryGetProperty("result", out var result)) request.OnReply(result.GetRawText());
            else request.OnError(new(ErrorSeverity.Warning, "Service", root.GetProperty("status").GetInt32(), root.GetProperty("error").GetString()!,
                request.About, Clock.UtcNow));
        }
    }

    private void GiveUp(Exception cause)
    {
        var channels = string.Join(',', _subscriptions.Keys);
        // One subscription reports for all, with every channel named in the error, so the loss is
        // announced once. Without subscriptions nobody is called.
        _subscriptions.Values.FirstOrDefault()?.OnError(new(ErrorSeverity.Critical, "Client", 0, "The connection is lost", channels, Clock.UtcNow)
        {
            Exception = cause,
            HasGivenUp = true,
        });
    }

    /// <summary>
    /// The frame is kept as text so that Resume can repeat it unchanged, under the same id.
    /// </summary>
    private sealed record Request(string Frame, string About, Action<string> OnReply, Action<MessagingError> OnError);

    private sealed class Subscription(Action<string> onMessage, Action<MessagingError> onError)
    {
        public Action<string> OnMessage { get; set; } = onMessage;
        public Action<MessagingError> OnError => onError;
        public bool IsConnected { get; set; }
    }
}
