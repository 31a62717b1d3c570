using System.Net;
using System.Net.Sockets;

namespace Tests;

/// <summary>A web server on this machine that answers as the test says.</summary>
public sealed class WebListener : IDisposable
{
    private readonly HttpListener _listener = new();

    public WebListener(Action<HttpListenerContext> answer)
    {
        using (var socket = new TcpListener(IPAddress.Loopback, 0))
        {
            socket.Start();
            Address = $"http://127.0.0.1:{((IPEndPoint)socket.LocalEndpoint).Port}/";
        }
        _listener.Prefixes.Add(Address);
        _listener.Start();
        Task.Run(async () =>
        {
            while (_listener.IsListening) answer(await _listener.GetContextAsync());
        });
    }

    public string Address { get; }

    public void Dispose() => _listener.Close();
}
