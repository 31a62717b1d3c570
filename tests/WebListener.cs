using System.Net;
using System.Net.Sockets;

namespace Tests;

/// <summary>A web server on this machine that answers as the test says.</summary>
public sealed class WebListener : IDisposable
{
    private HttpListener _listener = new();

    public WebListener(Action<HttpListenerContext> answer)
    {
        // Another program may take the free port before this one does.
        while (!TryStart()) _listener = new();
        Task.Run(async () =>
        {
            while (_listener.IsListening) answer(await _listener.GetContextAsync());
        });
    }

    public string Address { get; private set; } = "";

    public void Dispose() => _listener.Close();

    private bool TryStart()
    {
        using (var socket = new TcpListener(IPAddress.Loopback, 0))
        {
            socket.Start();
            Address = $"http://127.0.0.1:{((IPEndPoint)socket.LocalEndpoint).Port}/";
        }
        _listener.Prefixes.Add(Address);
        try
        {
            _listener.Start();
            return true;
        }
        catch (HttpListenerException) { return false; }
    }
}
