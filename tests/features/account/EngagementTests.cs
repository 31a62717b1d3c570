/*
 * Checks when play time counts as engagement, by feeding an AutoStopTimer one second at a time and
 * noting its events in order, and checks that a sign-in service that is not available refuses each
 * attempt. Neither test needs a running game.
 */
using Core.Platform.SDK;
using Core.Platform.SDK.Auth;
using Game.Auth;
using Pley.Integration;

namespace Tests.Features.Captains;

public sealed class EngagementTests
{
    /// <summary>Each action is followed by a number of seconds in which nothing happens.</summary>
    [Theory]
    [InlineData("20 20 20", "on engaged")]
    [InlineData("20 35 20", "on off on engaged")]
    [InlineData("40", "on off")]
    [InlineData("29 10 29", "on engaged")]
    public void OnlyTimeInWhichSomethingHappensCounts(string pauses, string expected)
    {
        // In "20 35 20" the timer stops after 30 idle seconds, before it has reached 50. What it
        // has counted must survive the stop, since the last 20 seconds alone could not reach the
        // threshold.
        var (timer, events) = (new AutoStopTimer(idleTimeout: 30, threshold: 50), new List<string>());
        timer.OnActivated.Add(() => events.Add("on"));
        timer.OnDeactivated.Add(() => events.Add("off"));
        timer.OnThresholdReached.Add(() => events.Add("engaged"));
        foreach (var pause in pauses.Split(' '))
        {
            timer.RecordActivity();
            for (var i = 0; i < int.Parse(pause); i++) timer.Tick(1);
        }
        Assert.Equal(expected, string.Join(' ', events));
    }

    [Fact]
    public async Task ASignInThatNobodyOffersFailsEachTime()
    {
        var service = new UnavailableThirdPartyService(AuthThirdParty.Apple);
        // Tried twice, so that a first failure does not change how the second attempt ends.
        for (var i = 0; i < 2; i++) Assert.Equal("ThirdPartyError", (await Assert.ThrowsAsync<ErrorCode>(service.Login)).Error);
        Assert.False(service.IsLoginAvailable || service.IsLoggedIn);
    }
}
