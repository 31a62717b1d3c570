/*
 * Builds requests to the account server and runs them as coroutines on the handler shared through
 * PlatformService. The sign-in, registration and renewal methods go through RequestToken, which
 * reads a Grant from the reply and turns it into an AccessToken, while PerformTokenRequest hands
 * its caller the plain dictionary. Both paths meet in Send, where a reply is judged and either
 * passed on or given to Fail. The client keeps only its addresses and client id, so calls do not
 * depend on each other.
 */
using System.Collections;
using System.Text;
using SmallerJSON;
using Settings = Config;

namespace CorvaneEngine;

/// <summary>
/// Asks the account server for tokens, and with one for what its owner may see and do. Every request ends in exactly one
/// of its callbacks; without one for errors the player is told. Whether a token is kept is up to the caller.
/// </summary>
public sealed class OAuth2Client(string server, string clientId) : PlatformService
{
    private const string JsonType = "application/json";

    /// <summary>
    /// The parts are joined without a separator, so the server address must end in a slash.
    /// </summary>
    private readonly string tokenEndpoint = server + "oauth2/token";
    private readonly string userEndpoint = server + "api/user";

    public delegate void CallbackDelegate(AccessToken token);
    public delegate void RequestCallback(IDictionary<string, object?> reply);

    public void ProvisionGuest(CallbackDelegate success, NetMsg.CallbackDelegate? error) => RegisterUser(null, null, success, error);

    /// <summary>Makes an account; without both name and password, a guest.</summary>
    public void RegisterUser(string? username, string? password, CallbackDelegate success, NetMsg.CallbackDelegate? error)
    {
        // One missing value is enough for a guest: a name without a password is not sent at all.
        var request = username is null || password is null
            ? Post(userEndpoint, ("dummy", ""))
            : Post(userEndpoint, ("username", username), ("password", password));
        // There is no player token yet, so the client id identifies the caller, followed by
        // ":none" and encoded as Base64.
        request.Headers["Authorization"] = WebRequestUtil.GenerateAuthorizationHeader($"{clientId}:none");
        RequestToken(request, success, error);
    }

    public void LoginUser(string username, string password, CallbackDelegate success, NetMsg.CallbackDelegate? error) =>
        RequestToken(Post(tokenEndpoint, ("grant_type", "password"), ("username", username), ("password", password), ("client_id", clientId)), success, error);

    public void LoginThirdParty(string thirdParty, string token, string userId, CallbackDelegate success, NetMsg.CallbackDelegate? error)
    {
        Log.Info($"Signing in through {thirdParty} as {userId}: client {clientId}, accepts {JsonType}, at {tokenEndpoint}");
        var request = Post(tokenEndpoint, ("grant_type", "third_party"), ("third_party.third_party", thirdParty),
            ("third_party.access_token", token), ("third_party.uid", userId), ("client_id", clientId));
        // The handler passed on is never null, so the failure is logged first; Fail then still
        // falls back to the standard panel if the caller gave none.
        RequestToken(request, success, response =>
        {
            Log.Error($"Signing in through {thirdParty} failed: {request.Error}");
            Fail(response, error);
        });
    }

    public void RefreshToken(string refreshToken, CallbackDelegate success, NetMsg.CallbackDelegate? error) =>
        RequestToken(Post(tokenEndpoint, ("grant_type", "refresh_token"), ("refresh_token", refreshToken)), success, error);

    /// <summary>Repairs a pair of tokens that do not belong together.</summary>
    public void GetRefreshToken(string accessToken, string refreshToken, CallbackDelegate success, NetMsg.CallbackDelegate? error)
    {
        var request = Http.Get($"{server}oauth2/fixQVM?{WebRequestUtil.ToQueryString([new("access_token", accessToken), new("refresh_token", refreshToken)])}");
        // Settings is the global Config, because the alias stands outside the namespace; inside
        // it, plain Config would mean CorvaneEngine.Config.
        request.Headers["X-KS-CLIENTID"] = Settings.GetString("cid");
        request.Headers["X-KS-PROJECTID"] = "platform";
        RequestToken(request, success, error);
    }

    public void PerformTokenRequest(TokenRequest tokenRequest, AccessToken token, RequestCallback success, NetMsg.CallbackDelegate? error)
    {
        var isGet = tokenRequest.RequestMethod == TokenRequest.Verb.GET;
        // A GET carries its data in the address and has no body; the other verbs send the same
        // encoded string as a form body.
        var address = server + tokenRequest.RequestUri + (isGet ? $"?{tokenRequest.RequestQueryString}" : "");
        // The enum member's name becomes the HTTP method, so renaming a Verb member changes what
        // is sent.
        var request = new HttpRequest($"{tokenRequest.RequestMethod}", address)
        {
            ContentType = "application/x-www-form-urlencoded",
            Body = isGet ? null : Encoding.UTF8.GetBytes(tokenRequest.RequestQueryString),
            Timeout = tokenRequest.RequestTimeout,
        };
        // Unlike the game server, this one takes the token as it is.
        request.Headers["Authorization"] = WebRequestUtil.GenerateRawAuthorizationHeader(token.Token);
        // This receiver accepts whatever passed the checks in Send, so a caller must itself check
        // that the fields it needs are there.
        Send(request, reply =>
        {
            success(reply);
            return true;
        }, error);
    }

    private static HttpRequest Post(string address, params (string Key, string Value)[] form) =>
        Http.Post(address).WithForm(form.Select(field => KeyValuePair.Create(field.Key, field.Value)));

    private static void RequestToken(HttpRequest request, CallbackDelegate success, NetMsg.CallbackDelegate? error) => Send(request, reply =>
    {
        var grant = new Grant();
        JsonSerializable.Deserialize(grant, reply, ListMode.kReplace);
        // Returning false makes Send report a failure, so a reply without an access token never
        // reaches the success callback.
        if (string.IsNullOrEmpty(grant.token)) return false;
        // The lifetime counts from the moment the reply is handled. With 172,800,000 ms, two days,
        // AccessToken.IsExpired turns true after one day, because it looks a day ahead.
        success(new(grant.token, grant.refreshToken, grant.lifetime));
        return true;
    }, error);

    /// <summary>Hands on a reply that is an object and no error. The receiver can still refuse it.</summary>
    private static void Send(HttpRequest request, Func<IDictionary<string, object?>, bool> receive, NetMsg.CallbackDelegate? error)
    {
        request.Headers["Accept"] = JsonType;
        GetResponseHandler().StartRoutine(Exchange());

        IEnumerator Exchange()
        {
            try
            {
                yield return request.Send();
                // A failed request is not parsed, and a reply that is no JSON object becomes null
                // too, so both take the failure path below.
                var reply = request.Error.Length == 0 ? Json.Deserialize(request.Bytes) as IDictionary<string, object?> : null;
                // The order matters: receive runs only on a reply without an "error" key, and it
                // is what calls success, so Fail follows only if it refused.
                if (reply is null || reply.ContainsKey("error") || !receive(reply)) Fail(new(request), error);
            }
            finally
            {
                // The finally block also runs when the iterator is disposed before the reply has
                // come, so the request does not outlive the routine.
                request.Cancel();
            }
        }
    }

    private static void Fail(NetMsg.Response response, NetMsg.CallbackDelegate? error) => (error ?? ErrorPanel.DoStandardErrorUnlockUI)(response);

    private sealed class Grant : ISerializable
    {
        public string token = "";
        public string refreshToken = "";
        /// <summary>The time until the token expires, in milliseconds.</summary>
        public long lifetime;

        public void Serialize(IStreamSerializer s)
        {
            s.SerializeOrEmpty("access_token", ref token);
            s.SerializeOrEmpty("refresh_token", ref refreshToken);
            s.Serialize("expires_in", ref lifetime);
        }
    }
}
