/*
 * Tests PlatformRequester and the services built on it against a local listener: token renewal,
 * error codes, escaping and what is logged. Answer records requests in _asked and replies from the
 * _replies queue, so a test queues its replies in the order in which the requests will come,
 * renewals included. Outcome then runs frames until the promise is done and turns it into text.
 * The constructor signs in with the access token "old" and the refresh token "r", which the
 * expected requests rely on.
 */
using System.Net;
using System.Text;
using Core.Platform.SDK;
using Core.Platform.SDK.Auth;
using Core.Platform.SDK.Notification;

namespace Tests.Platform;

public sealed class PlatformRequesterTests : EngineTest
{
    private const string Denied = """{"status":401,"service":"auth","error":"InvalidTokenError","message":"Who?"}""";
    private const string NewTokens = """{"access_token":"new","refresh_token":"r","expires_in":1000}""";

    private readonly WebListener _listener;
    private readonly PlatformRequester _requester;
    private readonly AuthService _auth;
    private readonly List<string> _asked = [];
    /// <summary>
    /// Replies are used up one per request; when none is left, Answer sends 200 with an empty JSON
    /// object.
    /// </summary>
    private readonly Queue<(int Status, string Body)> _replies = new();

    public PlatformRequesterTests()
    {
        _listener = new(Answer);
        // Cid and Pid form the scope "1.reach", which is sent as a header and also prefixes the
        // names of stored tokens. The language is given in capitals because it should go out in
        // lower case.
        _requester = new(_listener.Address.TrimEnd('/'), new("")) { Cid = "1", Pid = "reach", Language = "EN-GB" };
        _auth = new(_requester);
        SignIn();
    }

    public override void Dispose()
    {
        _listener.Dispose();
        base.Dispose();
    }

    private void Answer(HttpListenerContext context)
    {
        using var body = new StreamReader(context.Request.InputStream);
        _asked.Add($"{context.Request.HttpMethod} {context.Request.RawUrl} {context.Request.Headers["Authorization"]} {body.ReadToEnd()}");
        var (status, text) = _replies.Count > 0 ? _replies.Dequeue() : (200, "{}");
        context.Response.StatusCode = status;
        // Checks the shared headers on every request. A wrong scope or language replaces the
        // queued status with 418, so the mistake surfaces in whichever test made the request.
        if (context.Request.Headers["X-CE-SCOPE"] != "1.reach" || context.Request.Headers["Accept-Language"] != "en-gb") context.Response.StatusCode = 418;
        context.Response.Close(Encoding.UTF8.GetBytes(text), false);
    }

    private void SignIn() => _requester.Token = _requester.CreateToken(new() { access_token = "old", refresh_token = "r" });

    /// <summary>
    /// Gives the error code and message, or the result as text. It needs a promise that will
    /// complete, as it has no other way to stop waiting.
    /// </summary>
    private static string Outcome<T>(Promise<T> promise)
    {
        FramesUntil(() => promise.IsCompleted);
        return promise.ErrorCode is { } error ? $"{error} {error.Message}" : $"{promise.GetResult()}";
    }

    [Fact]
    public void ARefusedTokenIsRenewedOnce()
    {
        // The refused request is followed by a renewal with "r" and then by the same request with
        // the new token. The caller sees only the final answer.
        _replies.Enqueue((401, Denied));
        _replies.Enqueue((200, NewTokens));
        _replies.Enqueue((200, """{"id":"7"}"""));
        Assert.Equal("7", Outcome(_auth.GetUser().Map(user => user.id)));
        Assert.Equal(["GET /basic/accounts/me Bearer old ", "POST /basic/auth/token  grant_type=refresh_token&refresh_token=r",
            "GET /basic/accounts/me Bearer new "], _asked);
        Assert.Equal("new", Secrets.Store.Read("1.reach.access_token"));

        _replies.Enqueue((401, Denied));
        _replies.Enqueue((200, NewTokens));
        // Here the repeated request is refused as well. There is no second renewal: three more
        // requests make six in all, and the refusal reaches the caller.
        _replies.Enqueue((401, Denied));
        Assert.Equal("401:3:auth:0:InvalidTokenError Who?", Outcome(_auth.GetUser()));
        Assert.Equal(6, _asked.Count);
    }

    [Fact]
    public void ARenewalThatIsRefusedIsNotRenewedItself()
    {
        // Far more refusals are queued than needed, so a renewal that tried to renew itself would
        // keep getting them and show up in _asked. Two requests are expected, and the old token
        // stays in place.
        for (var i = 0; i < 10; i++) _replies.Enqueue((401, Denied));
        Assert.Equal("401:3:auth:0:InvalidTokenError Who?", Outcome(_auth.GetUser()));
        Assert.Equal(["GET /basic/accounts/me Bearer old ", "POST /basic/auth/token  grant_type=refresh_token&refresh_token=r"], _asked);
        Assert.Equal("old", _requester.Token?.Token);
    }

    [Fact]
    public void ARenewalWithoutARefreshTokenKeepsTheOldOne()
    {
        _replies.Enqueue((401, Denied));
        // This reply brings no refresh token, so "r" must be stored again beside the new access
        // token; losing it would make the next renewal impossible.
        _replies.Enqueue((200, """{"access_token":"new","expires_in":1000}"""));
        Outcome(_auth.GetUser());
        Assert.Equal(("new", "r"), (Secrets.Store.Read("1.reach.access_token"), Secrets.Store.Read("1.reach.refresh_token")));
    }

    [Fact]
    public void RenewingAnotherAccountKeepsTheOneThatIsSignedIn()
    {
        // Puts the signed-in account in the store, so the checks below can tell whether the other
        // account's renewal overwrote it.
        _requester.Token!.Save();
        _replies.Enqueue((401, Denied));
        _replies.Enqueue((200, """{"access_token":"hers","refresh_token":"s","expires_in":1000}"""));
        // A token passed in is used instead of the requester's own. Its renewal gives "hers",
        // which the repeated request carries while the requester keeps "old".
        Outcome(_auth.GetUser(new() { access_token = "stale", refresh_token = "s" }));
        Assert.Equal("GET /basic/accounts/me Bearer hers ", _asked[^1]);
        Assert.Equal(("old", "old"), (_requester.Token.Token, Secrets.Store.Read("1.reach.access_token")));
        // Accounts are separated by commas, with the access and refresh tokens of one account
        // split by a bar.
        Assert.Equal("old|r,hers|s", Secrets.Store.Read("device-tokens"));
    }

    /// <summary>
    /// The code comes from the status inside an error body, not from HTTP: the 401 body without one
    /// gives 0. Bodies that cannot be used give 500 even when HTTP said 200.
    /// </summary>
    [Theory]
    [InlineData(500, "", "500:3:PR:", "HTTP/1.1 500 Internal Server Error")]
    [InlineData(401, """{"error":"invalidtokenerror"}""", "0:3::0:invalidtokenerror", "")]
    [InlineData(200, "<html>", "500:3:PR:", "")]
    [InlineData(200, "", "500:3:PR:", "")]
    public void FailuresSayWhatIsKnown(int status, string body, string expected, string error)
    {
        _replies.Enqueue((status, body));
        var outcome = Outcome(_auth.GetUser());
        Assert.StartsWith(expected, outcome);
        Assert.Contains(error, outcome);
        // None of these failures leads to a renewal or a second try, the 401 included.
        Assert.Single(_asked);
    }

    [Fact]
    public void WithoutAReplyTheCodeIsZero()
    {
        // Closed before the request, so nothing answers. The test class disposes the listener
        // again at the end, so that must stay harmless.
        _listener.Dispose();
        Assert.StartsWith("0:3:PR:", Outcome(_auth.GetUser()));
    }

    [Fact]
    public void AnEmptyReplyIsNoNewToken()
    {
        // The queue is empty, so the reply is an empty JSON object. A login that brings no token
        // is reported as code 500.
        Assert.StartsWith("500:", Outcome(_auth.LoginRefreshToken("r")));
        Assert.StartsWith("500:", Outcome(_auth.LoginExternalIdentity("t", "", "", "n", false)));
    }

    [Fact]
    public void ValuesStayWithinTheirParametersAndSecretsOutOfTheLog()
    {
        // Email and token values are escaped, so "&x=1" cannot become a parameter of its own. The
        // last argument of Login decides whether the current token goes along, and an external
        // token is sent as name, dot and token: "n" and "t" become "n.t".
        var cases = new (Func<PromiseBase> Ask, string Expected)[]
        {
            (() => _auth.IsEmailAvailable("a+b@c.d"), "GET /basic/accounts/available?email=a%2Bb%40c.d  "),
            (() => _auth.IsThirdPartyAvailable(AuthThirdParty.Apple, "hidden&x=1"), "GET /basic/accounts/available/third-party?thirdParty=apple&token=hidden%26x%3D1  "),
            (() => _auth.Login("wren", "hidden", false), "POST /basic/auth/token  grant_type=password&username=wren&password=hidden"),
            (() => _auth.Login("wren", "hidden", true), "POST /basic/auth/token Bearer old grant_type=password&username=wren&password=hidden"),
            (() => _auth.LoginExternalIdentity("t", "s", "p", "n", false),
                """POST /basic/auth/token  {"grant_type":"external","provider_service":"s","provider_namespace":"p","external_token":"n.t"}"""),
            (() => _auth.DetachExternalIdentity("s", "7", "p"),
                """DELETE /basic/accounts/external_identity Bearer old {"provider_service":"s","provider_namespace":"p","user_id":"7"}"""),
            (() => new PushService(_requester).Register("p", "hidden"), """POST /basic/push/register Bearer old {"provider":"p","token":"hidden"}"""),
            (() => new RealtimeNotificationService(_requester).GetSubscriberDetails(), "GET /basic/chat/subscriberDetails Bearer old "),
        };
        foreach (var (ask, expected) in cases)
        {
            // Only the request matters here, so it is answered with an empty 404 and the outcome
            // is ignored.
            _replies.Enqueue((404, ""));
            var promise = ask();
            FramesUntil(() => promise.IsCompleted);
            Assert.Equal(expected, _asked[^1]);
        }
        // The log still shows that a token parameter was sent, with its value masked.
        Assert.Contains(Logged, entry => entry.Message.Contains("&token=***,"));
        Assert.DoesNotContain(Logged, entry => entry.Message.Contains("hidden"));
    }

    [Fact]
    public void AfterTheEndNobodyHears()
    {
        var promise = _auth.GetUser();
        _requester.Dispose();
        FramesUntil(() => Http.InFlight.Count == 0);
        Frames(3);
        // After Dispose the promise neither succeeds nor fails, so code waiting on it is not
        // called again. Outcome would not return here, hence the wait on Http.InFlight.
        Assert.False(promise.IsCompleted);
    }
}
