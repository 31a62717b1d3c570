using System.Collections.Concurrent;
using System.Net;

namespace Tests;

/// <summary>Stands between the game and its server, and spoils what it is told to.</summary>
internal sealed class SpoilingProxy : IDisposable
{
    private const string Number = "Idempotency-Key";

    private readonly HttpClient _client = new();
    private readonly WebListener _listener;
    private readonly string _server;
    private readonly string _path;
    private readonly ConcurrentQueue<Damage> _damages;
    private readonly ConcurrentQueue<string> _unanswered = [];
    private readonly ConcurrentQueue<string> _asked = [];

    /// <summary>The replies to requests whose path ends so take one damage each, until all have been used.</summary>
    public SpoilingProxy(string server, string path, IEnumerable<Damage> damages)
    {
        (_server, _path, _damages) = (server, path, new(damages));
        _listener = new(context => Task.Run(() => Answer(context)));
    }

    public enum Damage { Cut, Silent, Late, Overtaken, Empty, NoRecords, WebPage, Torn, Refused, Failed }

    public string Address => _listener.Address;

    public bool IsUsedUp => _damages.IsEmpty;

    /// <summary>The paths of all requests so far.</summary>
    public IEnumerable<string> Asked => _asked;

    /// <summary>Runs when the server has done what it was asked for, and before its reply is spoilt.</summary>
    public Action Spoiling { get; init; } = () => { };

    public void Dispose()
    {
        _listener.Dispose();
        _client.Dispose();
    }

    /// <summary>Ends what is never answered, as the patience of requests does, so that no test waits for that.</summary>
    public void EndSilence()
    {
        while (_unanswered.TryDequeue(out var address))
            Http.InFlight.FirstOrDefault(request => request.Address.EndsWith(address))?.Cancel();
    }

    private async Task Answer(HttpListenerContext context)
    {
        var request = context.Request;
        _asked.Enqueue(request.Url!.AbsolutePath);
        var damage = request.Url.AbsolutePath.EndsWith(_path) && _damages.TryDequeue(out var next) ? next : (Damage?)null;
        if (damage == Damage.Late) await Task.Delay(50);
        using var reply = await _client.SendAsync(Copy(request));
        var body = await reply.Content.ReadAsByteArrayAsync();
        if (damage is not null) Spoiling();
        if (damage == Damage.Silent)
        {
            _unanswered.Enqueue(request.RawUrl!);
            return;
        }
        if (damage == Damage.Overtaken) await Task.Delay(500);
        var response = context.Response;
        response.StatusCode = damage switch { Damage.Refused => 401, Damage.Failed => 500, _ => (int)reply.StatusCode };
        body = damage switch
        {
            Damage.Empty => [],
            Damage.NoRecords => "{}"u8.ToArray(),
            Damage.WebPage or Damage.Refused or Damage.Failed => "<html>Room number?</html>"u8.ToArray(),
            Damage.Torn => body[..(body.Length / 2)],
            _ => body,
        };
        // Whatever stands in place of the reply has headers of its own.
        if (damage is null or Damage.Late or Damage.Overtaken or Damage.Torn)
            foreach (var name in new[] { Number, "Reply-Order" })
                if (reply.Headers.TryGetValues(name, out var values)) response.Headers[name] = values.First();
        response.ContentLength64 = body.Length;
        if (damage == Damage.Cut)
        {
            await response.OutputStream.WriteAsync(body.AsMemory(0, body.Length / 2));
            response.Abort();
        }
        else response.Close(body, willBlock: false);
    }

    private HttpRequestMessage Copy(HttpListenerRequest request)
    {
        var copy = new HttpRequestMessage(new(request.HttpMethod), _server.TrimEnd('/') + request.RawUrl);
        if (request.HasEntityBody)
        {
            copy.Content = new StreamContent(request.InputStream);
            copy.Content.Headers.TryAddWithoutValidation("Content-Type", request.ContentType);
        }
        foreach (var name in new[] { "Authorization", Number, "Awaited-Replies" })
            if (request.Headers[name] is { } value) copy.Headers.TryAddWithoutValidation(name, value);
        return copy;
    }
}
