using System.Net;

namespace Engine;

public static class Http
{
    private static readonly List<HttpRequest> _inFlight = [];

    /// <summary>Requests that have not ended yet.</summary>
    public static IReadOnlyList<HttpRequest> InFlight => _inFlight;

    internal static HttpClient Client { get; } = new(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.All,
        ConnectTimeout = TimeSpan.FromSeconds(15),
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        UseCookies = false,
    })
    { Timeout = Timeout.InfiniteTimeSpan };

    public static HttpRequest Get(string address) => new("GET", address);
    public static HttpRequest Post(string address) => new("POST", address);
    public static HttpRequest Put(string address) => new("PUT", address);
    public static HttpRequest Delete(string address) => new("DELETE", address);

    internal static void Started(HttpRequest request) => _inFlight.Add(request);
    internal static void Ended(HttpRequest request) => _inFlight.Remove(request);

    internal static void Reset()
    {
        foreach (var request in _inFlight) request.Cancel();
        _inFlight.Clear();
    }
}
