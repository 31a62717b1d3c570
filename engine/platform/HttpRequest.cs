using System.Net.Http.Headers;
using System.Text;

namespace Engine;

/// <summary>
/// One request to a web server. Set it up, send it, and wait for it in a routine, a task or a callback: the answer
/// never comes inside the call that sent it.
/// </summary>
public sealed class HttpRequest(string method, string address) : IWait
{
    private readonly CancellationTokenSource _cancel = new();
    private byte[] _bytes = [];
    private Action<HttpRequest>? _whenDone;

    public string Method { get; } = method;
    public string Address { get; } = address;
    public Dictionary<string, string> Headers { get; } = new(StringComparer.OrdinalIgnoreCase);
    public byte[]? Body { get; set; }

    /// <summary>The type of the body, which goes with any method, even without a body.</summary>
    public string? ContentType { get; set; }

    /// <summary>The seconds for the whole request; 0 waits as long as something comes, see <see cref="Http.Patience"/>.</summary>
    public double Timeout { get; set; }

    public bool IsDone { get; private set; }

    /// <summary>The share of the reply that has come, from 0 to 1; 0 while its length is unknown.</summary>
    public float Progress { get; private set; }

    /// <summary>How many bytes of the reply have come so far.</summary>
    public long Received { get; private set; }

    /// <summary>The status of the reply, 0 without one.</summary>
    public int Status { get; private set; }

    /// <summary>The reason of the failure. Empty exactly when the request succeeded.</summary>
    public string Error { get; private set; } = "";

    /// <summary>The body of the reply, also of one that reports an error.</summary>
    public byte[] Bytes => _bytes;
    public string Text => Encoding.UTF8.GetString(_bytes);
    public Dictionary<string, string> ReplyHeaders { get; } = new(StringComparer.OrdinalIgnoreCase);

    internal Task Exchanged { get; private set; } = Task.CompletedTask;

    public HttpRequest WithForm(IEnumerable<KeyValuePair<string, string>> fields)
    {
        Body = Encoding.ASCII.GetBytes(string.Join('&', fields.Select(f => $"{Escape(f.Key)}={Escape(f.Value)}")));
        ContentType = "application/x-www-form-urlencoded";
        return this;
    }

    /// <summary>A form that also holds data or files. A part without a file name is a plain field.</summary>
    public HttpRequest WithParts(IEnumerable<FormPart> parts)
    {
        using var content = new MultipartFormDataContent();
        foreach (var part in parts)
        {
            var bytes = new ByteArrayContent(part.Bytes);
            if (part.Type is not null) bytes.Headers.ContentType = MediaTypeHeaderValue.Parse(part.Type);
            if (part.FileName is null) content.Add(bytes, part.Name);
            else content.Add(bytes, part.Name, part.FileName);
        }
        Body = content.ReadAsByteArrayAsync().GetAwaiter().GetResult();
        ContentType = content.Headers.ContentType!.ToString();
        return this;
    }

    public HttpRequest Send(Action<HttpRequest>? whenDone = null)
    {
        _whenDone = whenDone;
        Http.Started(this);
        Exchanged = Task.Run(Work);
        return this;
    }

    public Task<HttpRequest> SendAsync()
    {
        var source = new TaskCompletionSource<HttpRequest>();
        Send(source.SetResult);
        return source.Task;
    }

    /// <summary>Gives up; the request still ends, with an error. One that has ended stays as it is.</summary>
    public void Cancel()
    {
        if (!IsDone) _cancel.Cancel();
    }

    /// <summary>The same request, which has yet to be sent.</summary>
    public HttpRequest Again()
    {
        var again = new HttpRequest(Method, Address) { Body = Body, ContentType = ContentType, Timeout = Timeout };
        foreach (var (name, value) in Headers) again.Headers[name] = value;
        return again;
    }

    private static string Escape(string text) => Uri.EscapeDataString(text);

    private async Task Work()
    {
        var error = "";
        try
        {
            if (Timeout > 0) _cancel.CancelAfter(TimeSpan.FromSeconds(Timeout));
            error = await Exchange(_cancel.Token).ConfigureAwait(false);
        }
        catch (OperationCanceledException) { error = "Request timed out or was cancelled"; }
        // Whatever the exception was, such as a badly packed reply: who waits must hear of it.
        catch (Exception e) { error = e.Message is "" ? e.GetType().Name : e.Message; }
        Loop.Post(() => Finish(error));
    }

    private async Task<string> Exchange(CancellationToken cancel)
    {
        if (!Uri.TryCreate(Address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https")) return "Malformed address";

        using var message = new HttpRequestMessage(new(Method), uri);
        if (Body is not null || ContentType is not null)
        {
            message.Content = new ByteArrayContent(Body ?? []);
            if (ContentType is not null) message.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(ContentType);
        }
        foreach (var (name, value) in Headers) message.Headers.TryAddWithoutValidation(name, value);

        using var silence = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        silence.CancelAfter(Http.Patience);
        using var reply = await Http.Client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, silence.Token).ConfigureAwait(false);
        foreach (var (name, values) in reply.Headers.Concat(reply.Content.Headers)) ReplyHeaders[name] = string.Join(", ", values);
        await ReadBody(reply.Content, silence).ConfigureAwait(false);
        // Set last: a reply that breaks off halfway is no reply.
        Status = (int)reply.StatusCode;
        return reply.IsSuccessStatusCode ? "" : $"HTTP/{reply.Version} {Status} {reply.ReasonPhrase}";
    }

    private async Task ReadBody(HttpContent content, CancellationTokenSource silence)
    {
        var length = content.Headers.ContentLength;
        using var stream = await content.ReadAsStreamAsync(silence.Token).ConfigureAwait(false);
        var memory = new MemoryStream((int)Math.Min(length ?? 0, 64 << 20));
        var chunk = new byte[64 << 10];
        for (int read; (read = await stream.ReadAsync(chunk, silence.Token).ConfigureAwait(false)) > 0;)
        {
            silence.CancelAfter(Http.Patience);
            memory.Write(chunk, 0, read);
            Received = memory.Length;
            if (length > 0) Progress = Math.Min(1, (float)memory.Length / length.Value);
        }
        _bytes = memory.ToArray();
    }

    private void Finish(string error)
    {
        Error = error;
        if (error.Length == 0) Progress = 1;
        IsDone = true;
        Http.Ended(this);
        _cancel.Dispose();
        _whenDone?.Invoke(this);
    }
}
