namespace CorvaneEngine;

/// <summary>Something that a signed-in player asks of the account server.</summary>
public class TokenRequest(TokenRequest.Verb method, string uri, IReadOnlyCollection<KeyValuePair<string, string>>? data = null, int timeout = 10)
{
    public enum Verb { GET, POST, PUT, DELETE }

    public Verb RequestMethod { get; } = method;

    /// <summary>Below the server's address.</summary>
    public string RequestUri { get; } = uri;

    public IReadOnlyCollection<KeyValuePair<string, string>> RequestData { get; } = data ?? [];
    public string RequestQueryString { get; } = WebRequestUtil.ToQueryString(data ?? []);

    /// <summary>Seconds.</summary>
    public int RequestTimeout { get; } = timeout;

    public override string ToString() =>
        $"[CorvaneEngine.Request: method => {RequestMethod}, uri => {RequestUri}, timeout => {RequestTimeout}, data => {RequestQueryString}]";
}
