/*
 * Sends form posts to the marketing paths of the configured server, signed with the player's
 * token. All three calls go through Post, which does nothing while there is no token. Only
 * Identify looks at the reply; events and properties are sent without a callback.
 */
using CorvaneEngine;

/// <summary>Speaks to the marketing service of the local server. It is nobody's loss when a milestone doesn't arrive.</summary>
public sealed class LocalMarketingClient : IMarketingClient
{
    private const double Patience = 15;

    public void Identify(string userId, Action<string, string> onSuccess, Action<long, string> onError) => Post("identify", reply =>
    {
        // Success takes both an empty error and a JSON object as the body. A reply without an
        // error whose body is a list goes to onError, with an empty message.
        if (reply.Error.Length == 0 && SmallerJSON.Json.Deserialize(reply.Bytes) is IDictionary<string, object?> answer) onSuccess($"{answer["status"]}", $"{answer["id"]}");
        else onError(reply.Status, reply.Error);
    }, [new("user", userId)]);

    /// <summary>
    /// The name comes first, then each pair in brackets: level 5 is sent as "payload[level]" with
    /// the value "5". A null payload sends the name alone.
    /// </summary>
    public void SendEvent(string name, IReadOnlyDictionary<string, string>? payload) =>
        Post("event", null, (payload ?? new Dictionary<string, string>()).Select(pair => KeyValuePair.Create($"payload[{pair.Key}]", pair.Value)).Prepend(new("name", name)));

    public void UpdateUserProperty(string key, string value) => Post("property", null, [new("key", key), new("value", value)]);

    private static void Post(string action, Action<HttpRequest>? answer, IEnumerable<KeyValuePair<string, string>> form)
    {
        if (AccessToken.TokenInstance is not { } token) return;
        var request = Http.Post($"{Config.GetString("server")}marketing/{action}").WithForm(form);
        request.Headers["Authorization"] = WebRequestUtil.GenerateAuthorizationHeader(token.Token);
        request.Timeout = Patience;
        request.Send(answer);
    }
}
