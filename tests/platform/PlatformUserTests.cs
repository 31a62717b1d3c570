/*
 * Tests loading the current user from the local server, and how a guest is recognised. Load turns
 * either callback into one text, a name or the failed status, and runs the game until one of them
 * has come.
 */
using CorvaneEngine;
using LocalServer;

namespace Tests.Platform;

public sealed class PlatformUserTests : GameTest
{
    private string? _heard;

    private string Load()
    {
        _heard = null;
        PlatformUser.LoadCurrentUser(user => _heard = user.ScreenName, response => _heard = $"failed {response.StatusCode}");
        RunUntil(() => _heard is not null);
        return _heard!;
    }

    [Fact]
    public void TheServerKnowsTheGuest()
    {
        var changes = 0;
        PlatformUser.currentUserChanged.Add(() => changes++);
        Assert.StartsWith("guest", Load());
        Assert.Equal((1, true, false), (changes, PlatformUser.IsCurrentUserLoaded, PlatformUser.IsCurrentUserLoggedIn));

        // Nobody counts as signed in because the server refused to say who it is.
        var guest = PlatformUser.CurrentUser;
        AccessToken.SaveInstance(new("unknown", "", 1000));
        // A refusal and an unreadable answer, which fails in spite of its status 200, both leave
        // the guest loaded before in place as the very same object.
        Assert.Equal("failed 401", Load());
        Server.Switches.Faults["api/user"] = Fault.NotJson;
        Assert.Equal("failed 200", Load());
        Assert.Same(guest, PlatformUser.CurrentUser);
    }

    /// <summary>
    /// The made-up address must contain the user's own id: 7 with the address of 7 is a guest, 8
    /// with the same address is not.
    /// </summary>
    [Theory]
    [InlineData("{'id': 7, 'email': '7@guests.halden-reach.invalid'}", true)]
    [InlineData("{'id': 8, 'email': '7@guests.halden-reach.invalid'}", false)]
    [InlineData("{'id': 7, 'email': 'wren@example.com'}", false)]
    public void AGuestHasAMadeUpAddress(string json, bool isGuest) => Assert.Equal(isGuest, Read<PlatformUser>(json).IsGuest);
}
