/*
 * Queues incoming requests until a test takes them with Next and replies with Answer, in whatever
 * order it likes. Creating it points the game's config at its address.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Text;

namespace Tests.Net;

/// <summary>A server whose replies the test sends itself, in any order.</summary>
public sealed class ManualServer : IDisposable
{
    private readonly ConcurrentQueue<HttpListenerContext> _arrived = new();
    private readonly WebListener _listener;

    public ManualServer()
    {
        _listener = new(_arrived.Enqueue);
        Config.SetDefault("server", _listener.Address);
    }

    public string Address => _listener.Address;
    public int Arrived => _arrived.Count;

    /// <summary>
    /// Doesn't wait but throws when nothing is there, so run the game until Arrived is above 0
    /// first.
    /// </summary>
    public HttpListenerContext Next() => _arrived.TryDequeue(out var request) ? request : throw new InvalidOperationException("Nothing was asked");

    public static void Answer(HttpListenerContext request, string reply) => request.Response.Close(Encoding.UTF8.GetBytes(reply), false);

    public void Dispose() => _listener.Dispose();
}
