/*
 * Checks which requests the friends and groups services send, and when the friends list is asked
 * for again, without any server. The services get a Requester that writes each request down as one
 * line of text and returns an open promise. A test then completes or fails the promise of the
 * latest request by hand, which lets it look at the state before and after an answer. The platform
 * is real and is disposed of after each test.
 */
using Core.Platform.SDK;
using Core.Platform.SDK.Auth;
using Core.Platform.SDK.Groups;
using Core.Platform.SDK.Social;

namespace Tests.Platform;

/// <summary>Friends and groups on the backend platform.</summary>
public sealed class SocialServiceTests : GameTest
{
    private readonly Requester _requester = new();
    private readonly PlatformService _platform;

    public SocialServiceTests() => _platform = new();

    public override void Dispose()
    {
        _platform.Dispose();
        base.Dispose();
    }

    [Fact]
    public void TheListIsAskedForOnceUntilItMayHaveChanged()
    {
        var social = new SocialListService(_platform, _requester);
        var first = social.Get();
        // The same promise is handed out even while it is still open, so callers share one
        // request.
        Assert.Same(first, social.Get());
        _requester.Answer(new SocialList { friend = [5] });
        Assert.Equal((true, false), (first.GetResult().IsFriend(5), first.GetResult().IsBlocked(5)));

        social.SendFriendRequest(6);
        social.RemoveFriend(5);
        // Sending the two friend requests doesn't drop the list, and neither does the block below
        // while it is unanswered. Only the answer to the block, and later the SOCIAL.UPDATE news,
        // make Get ask again. That gives three requests for the list among the six sent.
        Assert.Same(first, social.Get());
        social.BlockPlayer(7);
        Assert.Same(first, social.Get());
        _requester.Answer(new PlayerBlockStatus { playerB = 7, isBlocked = true });
        var second = social.Get();
        Assert.NotSame(first, second);
        _platform.Notification.Publish("SOCIAL.UPDATE", null);
        Assert.NotSame(second, social.Get());
        Assert.Equal(["GET /social/my", "POST /social/friend/invite?gt=6", "DELETE /social/friend/5", "POST /social/blocked/7", "GET /social/my", "GET /social/my"], _requester.Sent);
    }

    [Fact]
    public void AFailureIsForgotten()
    {
        var social = new SocialListService(_platform, _requester);
        var failed = social.Get();
        // A failed promise must not stay in the cache, or each later Get would return the same
        // error.
        _requester.Fail<SocialList>();
        Assert.NotNull(failed.ErrorCode);
        var next = social.Get();
        _requester.Answer(new SocialList { block = [9] });
        Assert.True(next.GetResult().IsBlocked(9));
        Assert.Same(next, social.Get());
    }

    [Fact]
    public void GroupsAreFoundAndChanged()
    {
        // The user's id becomes part of the paths, so it has to be set before the first call.
        _platform.SetUser(new() { id = 42 });
        var groups = new GroupsService(_platform, _requester);
        groups.Search(offset: 0, limit: 20);
        groups.Search("Ember & Co", ["open", "closed"], true, sortField: "score");
        // Arguments left out don't appear in the query at all, and with none given a bare question
        // mark remains. An offset of 0 that is given is sent, as the first call shows.
        groups.Search();
        groups.CheckAvailability("The Watch", "TW");
        groups.CheckAvailability(null, "TW");
        groups.LeaveGroup(3);
        groups.Kick(3, 8);
        groups.SetRole(3, 8, "officer");
        groups.SetMotd(3, "Soup");
        Assert.Equal(
            [
                "GET /object/group-users/42/search?offset=0&limit=20",
                "GET /object/group-users/42/search?name=Ember%20%26%20Co&enrollmentTypes=open%2Cclosed&hasSlots=True&sortField=score",
                "GET /object/group-users/42/search?",
                "GET /object/group-users/42/availability?name=The%20Watch&tag=TW",
                "GET /object/group-users/42/availability?tag=TW",
                """DELETE /object/group-users/42/join {"group":3}""",
                """DELETE /object/groups/3/member {"gamerTag":8}""",
                """PUT /object/groups/3/role {"gamerTag":8,"role":"officer"}""",
                """PUT /object/groups/3 {"motd":"Soup"}""",
            ], _requester.Sent);
    }

    /// <summary>Notes what is sent, and answers when it is told to.</summary>
    private sealed class Requester : IPlatformRequester
    {
        /// <summary>
        /// Only the latest promise is kept. An earlier one can no longer be answered once another
        /// request has gone out.
        /// </summary>
        private object? _latest;

        public List<string> Sent { get; } = [];
        public AuthService? AuthService { get; set; }
        public AccessToken? Token { get; set; }

        /// <summary>
        /// T has to be the type that the latest request asked for, otherwise the cast throws.
        /// </summary>
        public void Answer<T>(T value) => ((Promise<T>)_latest!).CompleteSuccess(value);

        public void Fail<T>() => ((Promise<T>)_latest!).CompleteError(new(503, GameSystem.GAME_CLIENT, "", ""));

        public Promise<T> Request<T>(Method method, string path, object? body, bool includeAuthHeader, Func<string, T>? parser = null)
        {
            // A request without a body is noted without a trailing space, so the expected lines
            // must not have one either.
            Sent.Add($"{method} {path}{(body is null ? "" : " " + System.Text.Json.JsonSerializer.Serialize(body, FieldJson.Options))}");
            var promise = new Promise<T>();
            _latest = promise;
            return promise;
        }

        /// <summary>
        /// The services under test are expected to use Request only; any other way throws.
        /// </summary>
        public Promise<T> RequestJson<T>(Method method, string path, Core.Serialization.JsonSerializable.ISerializable body, bool includeAuthHeader) => throw new NotSupportedException();
        public Promise<T> RequestForm<T>(string path, Dictionary<string, string> form, bool includeAuthHeader) => throw new NotSupportedException();
        public Promise<T> RequestForm<T>(string path, Dictionary<string, string> form, Method method, bool includeAuthHeader) => throw new NotSupportedException();
        public PlatformRequester WithAccessToken(TokenResponse tokenResponse) => throw new NotSupportedException();
    }
}
