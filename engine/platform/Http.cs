using System.Net;
using System.Net.Sockets;

namespace Engine;

public static class Http
{
    private static readonly TimeSpan _usualPatience = TimeSpan.FromSeconds(30);
    private static readonly TimeSpan _lastPatience = TimeSpan.FromSeconds(1);
    private static readonly List<HttpRequest> _inFlight = [];

    /// <summary>Requests that have not ended yet.</summary>
    public static IReadOnlyList<HttpRequest> InFlight => _inFlight;

    internal static HttpClient Client { get; } = new(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.All,
        ConnectCallback = Connect,
        ConnectTimeout = TimeSpan.FromSeconds(15),
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        Proxy = Proxy,
        UseCookies = false,
    })
    { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>The way that the player's system takes to other computers. It may not know that this one needs none.</summary>
    public static IWebProxy Proxy => OutwardProxy.Instance;

    /// <summary>How long any request waits for the next bytes of its reply before it ends with an error.</summary>
    public static TimeSpan Patience { get; set; } = _usualPatience;

    public static HttpRequest Get(string address) => new("GET", address);
    public static HttpRequest Post(string address) => new("POST", address);
    public static HttpRequest Put(string address) => new("PUT", address);
    public static HttpRequest Delete(string address) => new("DELETE", address);

    internal static void Started(HttpRequest request) => _inFlight.Add(request);
    internal static void Ended(HttpRequest request) => _inFlight.Remove(request);

    /// <summary>Lets arrive what the player has done last, before the program ends.</summary>
    internal static void Finish() => Task.WaitAll([.. _inFlight.Where(static request => request.Method == "POST").Select(static request => request.Exchanged)], _lastPatience);

    internal static void Reset()
    {
        foreach (var request in _inFlight) request.Cancel();
        _inFlight.Clear();
        Patience = _usualPatience;
    }

    /// <summary>A server may take its time, but one that has vanished, as with the network, must not be waited for for ever.</summary>
    private static async ValueTask<Stream> Connect(SocketsHttpConnectionContext context, CancellationToken cancel)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            WatchOver(socket);
            await socket.ConnectAsync(context.DnsEndPoint, cancel).ConfigureAwait(false);
            return new NetworkStream(socket, ownsSocket: true);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    private static void WatchOver(Socket socket)
    {
        try
        {
            socket.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.KeepAlive, true);
            socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveTime, 15);
            socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveInterval, 5);
            socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveRetryCount, 3);
        }
        // Not every system knows them all, and a connection is of use without them.
        catch (SocketException) { }
    }

    private sealed class OutwardProxy : IWebProxy
    {
        public static readonly OutwardProxy Instance = new();

        public ICredentials? Credentials { get => HttpClient.DefaultProxy.Credentials; set => HttpClient.DefaultProxy.Credentials = value; }

        public Uri? GetProxy(Uri destination) => destination.IsLoopback ? null : HttpClient.DefaultProxy.GetProxy(destination);

        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
    }
}
