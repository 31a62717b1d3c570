/*
 * Runs OAuth2Client against a local HTTP listener and checks the exact request sent and the
 * callback made. The listener writes the request into _asked and answers with _reply, which a test
 * may replace before asking. Succeed and Fail add one line to _heard, and Hear waits for that
 * line, so a test asks, calls Hear and then compares _asked. Secrets handed to the client must not
 * turn up in the log.
 */
using System.Text;
using CorvaneEngine;

namespace Tests.Platform;

public sealed class OAuth2ClientTests : GameTest
{
    private const string Tokens = """{"access_token":"new","refresh_token":"next","expires_in":90000}""";

    private readonly WebListener _listener;
    private readonly OAuth2Client _client;
    private readonly List<string> _heard = [];
    /// <summary>
    /// Holds only the latest request. It is set before the reply goes out, so it is ready once a
    /// callback has been heard.
    /// </summary>
    private string _asked = "";
    private (int Status, string Body) _reply = (200, Tokens);

    public OAuth2ClientTests()
    {
        _listener = new(context =>
        {
            using var body = new StreamReader(context.Request.InputStream);
            // Method, URL, Authorization and body are joined by single spaces. A missing header or
            // body leaves its space behind, which explains the double and trailing spaces in the
            // expected strings.
            _asked = $"{context.Request.HttpMethod} {context.Request.RawUrl} {context.Request.Headers["Authorization"]} {body.ReadToEnd()}";
            context.Response.StatusCode = _reply.Status;
            context.Response.Close(Encoding.UTF8.GetBytes(_reply.Body), false);
        });
        _client = new(_listener.Address, "reach");
    }

    public override void Dispose()
    {
        _listener.Dispose();
        base.Dispose();
    }

    private void Succeed(AccessToken token) => _heard.Add($"{token.Token} {token.RefreshToken} {token.TimeTillExpiration}");

    private void Fail(NetMsg.Response response) => _heard.Add($"failed {response.StatusCode}");

    /// <summary>
    /// Waits for the first outcome, then runs three more frames so that a second callback would
    /// show up and fail Assert.Single. The list is emptied for the next request.
    /// </summary>
    private string Hear()
    {
        RunUntil(() => _heard.Count > 0);
        Frames(3);
        var heard = Assert.Single(_heard);
        _heard.Clear();
        return heard;
    }

    [Fact]
    public void EveryGrantAsksInItsOwnWayAndGivesAToken()
    {
        // The client name and "none" are joined by a colon and Base64-encoded as in basic
        // authentication, but the header says Bearer.
        var basic = "Bearer " + Convert.ToBase64String("reach:none"u8);
        // Without a password RegisterUser sends the same request as ProvisionGuest. Values are
        // percent-encoded: "a&b" travels as a%26b, otherwise the ampersand would start another
        // parameter.
        var cases = new (Action Ask, string Expected)[]
        {
            (() => _client.ProvisionGuest(Succeed, Fail), $"POST /api/user {basic} dummy="),
            (() => _client.RegisterUser("wren", null, Succeed, Fail), $"POST /api/user {basic} dummy="),
            (() => _client.RegisterUser("wren", "a&b", Succeed, Fail), $"POST /api/user {basic} username=wren&password=a%26b"),
            (() => _client.LoginUser("wren", "a&b", Succeed, Fail), "POST /oauth2/token  grant_type=password&username=wren&password=a%26b&client_id=reach"),
            (() => _client.LoginThirdParty("friends", "secret", "7", Succeed, Fail),
                "POST /oauth2/token  grant_type=third_party&third_party.third_party=friends&third_party.access_token=secret&third_party.uid=7&client_id=reach"),
            (() => _client.RefreshToken("old+1", Succeed, Fail), "POST /oauth2/token  grant_type=refresh_token&refresh_token=old%2B1"),
            (() => _client.GetRefreshToken("a&b", "c+d", Succeed, Fail), "GET /oauth2/fixQVM?access_token=a%26b&refresh_token=c%2Bd  "),
        };
        foreach (var (ask, expected) in cases)
        {
            ask();
            Assert.Equal("new next 90000", Hear());
            Assert.Equal(expected, _asked);
        }
        // "secret" is the third-party token from the cases above; no log entry may contain it.
        Assert.DoesNotContain(Logged, entry => entry.Message.Contains("secret"));
    }

    /// <summary>
    /// An "error" key counts as failure even when it is null and a token stands beside it, and
    /// status 401 does so even with a complete token reply. Missing tokens, a JSON list, an empty
    /// body and HTML fail too. Fail receives the HTTP status as it came, so a bad body is reported
    /// with 200.
    /// </summary>
    [Theory]
    [InlineData(200, """{"error":null,"access_token":"new"}""")]
    [InlineData(200, """{"refresh_token":"next"}""")]
    [InlineData(200, "[]")]
    [InlineData(200, "")]
    [InlineData(200, "<html>")]
    [InlineData(401, Tokens)]
    public void WhatGivesNoTokenFailsOnce(int status, string body)
    {
        _reply = (status, body);
        _client.GetRefreshToken("hidden", "hidden", Succeed, Fail);
        Assert.Equal($"failed {status}", Hear());
        Assert.DoesNotContain(Logged, entry => entry.Message.Contains("hidden"));
    }

    /// <summary>
    /// The friend's name "a/b" is sent as a%2Fb, so it stays one path segment instead of becoming
    /// two. A null second argument picks the friend list.
    /// </summary>
    [Theory]
    [InlineData("GET /friend? Bearer mine ", null)]
    [InlineData("GET /friend/a%2Fb? Bearer mine ", "status")]
    [InlineData("PUT /friend/a%2Fb Bearer mine ", "ignore")]
    [InlineData("DELETE /friend/a%2Fb Bearer mine ", "destroy")]
    [InlineData("POST /friend/a%2Fb/invite Bearer mine ", "invite")]
    [InlineData("POST /api/user/update Bearer mine username=Wren%20%26%20Co", "update")]
    public void TheOwnerOfATokenAsksWithIt(string expected, string? what)
    {
        TokenRequest request = what switch
        {
            "status" => new FriendStatusRequest("a/b"),
            "ignore" => new FriendIgnoreRequest("a/b"),
            "destroy" => new FriendDestroyRequest("a/b"),
            "invite" => new FriendInviteRequest("a/b"),
            "update" => new UserUpdateRequest([new("username", "Wren & Co")]),
            _ => new FriendListRequest(),
        };
        // The callback gets the parsed reply. It is the default token reply here, so reading
        // access_token from it proves that the body was handed over.
        _client.PerformTokenRequest(request, new("mine", "", 1000), reply => _heard.Add($"{reply["access_token"]}"), Fail);
        Assert.Equal("new", Hear());
        Assert.Equal(expected, _asked);
    }

    [Fact]
    public void ARestartDropsWhatIsUnderWay()
    {
        _client.ProvisionGuest(Succeed, Fail);
        PlatformService.Reset();
        // The request is left to finish and a few frames follow, so a callback that had survived
        // the reset would have had its chance to run.
        RunUntil(() => Http.InFlight.Count == 0);
        Frames(3);
        Assert.Empty(_heard);
    }
}
