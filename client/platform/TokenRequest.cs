namespace CorvaneEngine;

/// <summary>A request of a signed-in player to the account server.</summary>
public class TokenRequest(TokenRequest.Verb method, string uri, IReadOnlyCollection<KeyValuePair<string, string>>? data = null, int timeout = 10)
{
    public enum Verb { GET, POST, PUT, DELETE }

    public Verb RequestMethod { get; } = method;

    /// <summary>The path below the server's address.</summary>
    public string RequestUri { get; } = uri;

    public IReadOnlyCollection<KeyValuePair<string, string>> RequestData { get; } = data ?? [];
    public string RequestQueryString { get; } = WebRequestUtil.ToQueryString(data ?? []);

    /// <summary>The seconds after which the request fails.</summary>
    public int RequestTimeout { get; } = timeout;

    public override string ToString() =>
        $"[CorvaneEngine.Request: method => {RequestMethod}, uri => {RequestUri}, timeout => {RequestTimeout}, data => {RequestQueryString}]";
}
