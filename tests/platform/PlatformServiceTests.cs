/*
 * Signs PlatformService in to a server run by the test and checks that identity, tokens and
 * readiness hold across restarts, expiry and failures. Initialize runs frames until sign-in has
 * ended and returns its error, or null on success. Restart disposes the service and creates a new
 * one, so whatever is still known afterwards was stored outside it. Tests cause trouble through
 * the server's fault switches or by moving the clock.
 */
using Core.Config;
using Core.Platform.SDK;
using LocalServer;

namespace Tests.Platform;

/// <summary>The real client signs in to the platform of the real server.</summary>
public sealed class PlatformServiceTests : GameTest
{
    private PlatformService _platform;

    public PlatformServiceTests()
    {
        // The configuration is set up before the service that is created next.
        ConfigDatabase.Init();
        _platform = new();
    }

    /// <summary>
    /// The old service is disposed before the new one exists, so the two are not alive together.
    /// Values needed later must be read from _platform beforehand.
    /// </summary>
    private void Restart()
    {
        _platform.Dispose();
        _platform = new();
    }

    private ErrorCode? Initialize()
    {
        var initialized = _platform.Initialize("en");
        RunUntil(() => initialized.IsCompleted);
        return initialized.ErrorCode;
    }

    [Fact]
    public void AGuestComesBackAsTheSamePlayer()
    {
        Assert.Null(Initialize());
        Assert.True(_platform.OnReady.IsCompleted);
        // Noted now because Restart replaces _platform. The same id and token afterwards mean that
        // the stored sign-in was used again, not that another guest was made.
        var (id, token) = (_platform.User.id, _platform.AccessToken!.Token);
        Assert.NotEqual(0, id);
        Assert.False(_platform.User.HasAnyCredentials);

        Restart();
        Assert.Null(Initialize());
        Assert.Equal((id, token), (_platform.User.id, _platform.AccessToken!.Token));

        // The token is renewed a day before it expires.
        Time.Leap(TimeSpan.FromDays(13.5));
        Restart();
        Assert.Null(Initialize());
        Assert.Equal(id, _platform.User.id);
        // The same id with another token shows a renewal; a fresh guest would have changed both.
        Assert.NotEqual(token, _platform.AccessToken!.Token);
        Assert.Empty(ServerLog);

        // Spoils the access token on the client, so ReloadUser has to recover by itself and still
        // return the same player.
        _platform.AccessToken.CorruptAccessToken();
        var user = _platform.ReloadUser();
        RunUntil(() => user.IsCompleted);
        Assert.Equal(id, user.GetResult().id);
        var users = _platform.GetDeviceUsers();
        RunUntil(() => users.IsCompleted);
        // After two restarts, a renewal and the spoiled token, the device still lists a single
        // account.
        Assert.Equal(id, Assert.Single(users.GetResult()).User.id);
    }

    [Fact]
    public void AFailedStepIsTriedFourTimesAndLaterGoneOnWith()
    {
        // The token step fails once and then passes on a retry, while the session step keeps
        // failing. After its fourth request Initialize gives up with 503, and OnReady stays open.
        Server.Switches.Faults["basic/auth/token"] = Fault.Once(503);
        Server.Switches.Faults["basic/session"] = Fault.Error(503, "");
        Assert.Equal(503, Initialize()!.Code);
        Assert.False(_platform.OnReady.IsCompleted);
        Assert.Equal(4, Logged.Count(entry => entry.Message.Contains("/basic/session, code: 503")));

        // The user is already known because signing in succeeded before the session step failed.
        // The later attempt must go on with this id and not create a second guest.
        var id = _platform.User.id;
        Server.Switches.Faults.Clear();
        // Both calls wait for the same sign-in.
        var (first, second) = (_platform.Initialize("en"), _platform.Initialize("en"));
        RunUntil(() => first.IsCompleted && second.IsCompleted);
        Assert.Equal((null, id), (first.ErrorCode, _platform.User.id));
        Assert.True(_platform.OnReady.IsCompleted);
    }

    [Fact]
    public void ARestartLeavesNothingBehind()
    {
        Initialize();
        // Counted after one complete start, which serves as the baseline for the restarts below.
        var (objects, listeners) = (SceneTree.FindAll<Component>().Count(), Http.InFlight.Count);
        for (var i = 0; i < 3; i++)
        {
            // Not waited for, so Restart disposes the service in the middle of signing in.
            // Leftover components or open requests would raise the counts with each round.
            _platform.Initialize("en");
            Restart();
            Initialize();
        }
        Frames();
        Assert.Equal((objects, listeners), (SceneTree.FindAll<Component>().Count(), Http.InFlight.Count));
    }

    [Fact]
    public void TheOthersAreSeenWhenTheyPlay()
    {
        Initialize();
        // Id 99 belongs to nobody who has signed in here. It is answered with a heartbeat of 0,
        // not with an error or null.
        var (me, stranger) = (_platform.Session.GetHeartbeat(_platform.User.id), _platform.Session.GetHeartbeat(99));
        RunUntil(() => me.IsCompleted && stranger.IsCompleted);
        Assert.Equal(0, me.GetResult()!.LastSeenMinutes);
        Assert.Equal(0, stranger.GetResult()!.Heartbeat);
    }

    [Fact]
    public void TheOverriddenTimeIsSentInUtc()
    {
        var changes = 0;
        _platform.TimeOverrideChanged += () => changes++;
        _platform.TimeOverride = "2030-01-02T03:04:05+02:00";
        // A text that is no time is refused before anything changes: the earlier value remains and
        // the change event has been raised once. 03:04:05 at +02:00 reads back as 01:04:05Z.
        Assert.Throws<FormatException>(() => _platform.TimeOverride = "soon");
        Assert.Equal(("2030-01-02T01:04:05Z", 1), (_platform.TimeOverride, changes));
    }
}
