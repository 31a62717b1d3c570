/*
 * Drives registering, signing in and switching accounts against a test server, partly through
 * LoginService and partly through the panels a player sees. Start brings up the platform service
 * and a guest, and BecomeAnother builds on it to leave a registered account behind and go on as a
 * second guest. Most sign-in tests begin from that state, so that the account they ask for is not
 * the current one. A login stops at a confirmation, which the tests wait for and press before they
 * look at its result.
 */
using Core.Config;
using Core.Platform.SDK;
using Core.Service;
using Game.Auth;
using PlatformService = Core.Platform.SDK.PlatformService;
using PlayerToken = CorvaneEngine.AccessToken;

namespace Tests.Features.Captains;

/// <summary>A guest who registers, and signs in to that account from another one.</summary>
public sealed class SignInTests : GameTest
{
    private const string Email = "wren@ostra.example", Password = "a quiet watch";

    private readonly LoginService _service = new();

    /// <summary>
    /// The order counts: the platform service is registered before it is initialized, its token is
    /// copied to the game's own token only once initialization has completed, and the player is
    /// loaded last.
    /// </summary>
    private PlatformService Start()
    {
        ConfigDatabase.Init();
        LoadConfig();
        LoadPanels();
        var platform = new PlatformService();
        ServiceManager.ProvideWithDefaultContainer(platform);
        var ready = platform.Initialize("en");
        RunUntil(() => ready.IsCompleted);
        PlayerToken.SaveInstanceFromPlatformService(PromiseBase.Unit);
        LoadPlayer();
        return platform;
    }

    /// <summary>Registers the first guest, and goes on as another.</summary>
    private (PlatformService Platform, long First, long Second) BecomeAnother()
    {
        var platform = Start();
        // Read before Reset, since platform.User describes the new guest afterwards.
        var first = platform.User.id;
        Assert.True(Run(_service.Register(Email, Password)));
        Assert.True(LoginService.LoggedInViaKelm);
        Assert.True(Run(_service.Reset()));
        Assert.False(LoginService.LoggedInViaKelm);
        return (platform, first, platform.User.id);
    }

    [Fact]
    public void AnAccountIsFoundAgainWithItsAddress()
    {
        var (platform, first, second) = BecomeAnother();
        Assert.NotEqual(first, second);
        Assert.Equal("AccountEmailAlreadyRegisteredMessage", Refusal(_service.Register(Email, "something else")));
        Assert.Equal("AccountNotFoundMessage", Refusal(_service.Login("nobody@ostra.example", Password)));
        Assert.Equal("The address or the password is wrong", Refusal(_service.Login(Email, "wrong")));

        // Not awaited here: the task can't finish until the dialog has been answered, so the test
        // keeps it and runs the game until the button appears.
        var login = _service.Login(Email, Password);
        RunUntil(() => Sees("Continue"));
        Press("Continue");
        Assert.True(Run(login));
        // The player is the first guest again, and the game's token matches the one the platform
        // now holds.
        Assert.Equal((first, platform.AccessToken!.Token), (platform.User.id, PlayerToken.TokenInstance!.Token));
    }

    /// <summary>At once, and also for whoever has long had one.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnAccountIsAnAchievement(bool isTold)
    {
        // Both cases register the same way; the progress must appear either through ReportAccount
        // or through a plain refresh of the daily activities.
        Start();
        Assert.True(Run(_service.Register(Email, Password)));
        if (isTold) LoginService.ReportAccount();
        else Do(NetMsg.Get("daily_activity/refresh"));
        RunUntil(static () => Character.Get.dailyActivities.Find(static activity => activity.IsRegistrationAchievement) is { progress: > 0 });
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoDeclinesOrIsNotLetInStaysWhoTheyAre(bool declines)
    {
        var (platform, _, second) = BecomeAnother();
        var token = platform.AccessToken!.Token;
        var login = _service.Login(Email, Password);
        RunUntil(() => Sees("Continue"));
        // Set only once the confirmation is showing, so the password has already been accepted and
        // it is the later request for the player that fails with 503.
        if (!declines) Server.Switches.Faults["player"] = LocalServer.Fault.Error(503);
        Press(declines ? "Cancel" : "Continue");
        if (declines) Assert.False(Run(login));
        else Assert.NotNull(Refusal(login));
        // Declining gives false and the fault gives an error, yet both must leave the second
        // guest's id and the old token in both places where a token is kept.
        Assert.Equal((second, token, token), (platform.User.id, platform.AccessToken!.Token, PlayerToken.TokenInstance!.Token));
        Assert.False(UIMgr.Instance.IsAnyUILocked);
    }

    [Fact]
    public void ARefusalIsToldInWords()
    {
        BecomeAnother();
        var fields = Open<SwitchAccountPanel>().Object.GetAllInChildren<TextEntry>().ToDictionary(field => field.Object.Name);
        (fields["emailField"].Value, fields["passwordField"].Value) = (Email, "wrong");
        Press("Sign in");
        RunUntil(() => Sees("The address or the password is wrong"));
        Assert.True(Sees("That did not work"));
        Press("okBtn");

        // The same panel and input are used again, now with a 503 that has an empty body, so the
        // words must come from the game's own text for that error.
        Server.Switches.Faults["basic/auth/token"] = LocalServer.Fault.Error(503, "");
        Press("Sign in");
        RunUntil(() => Sees("Connection lost"));
        Assert.True(Sees(LanguageManager.Get("Error503Text")));
    }

    [Fact]
    public void TheGameEndsWithTheAccount()
    {
        BecomeAnother();
        var fields = Open<SwitchAccountPanel>().Object.GetAllInChildren<TextEntry>().ToDictionary(field => field.Object.Name);
        (fields["emailField"].Value, fields["passwordField"].Value) = (Email, Password);
        Press("Sign in");
        RunUntil(() => Sees("Continue"));
        Press("Continue");
        RunUntil(() => Sees("Account switched"));
        Press("okBtn");
        Assert.True(Loop.IsQuitting);
    }

    [Fact]
    public void WhoComesFromThePortalInVainPlaysOn()
    {
        Start();
        // The callback sets this, which shows that closing the refusal hands control back to the
        // caller.
        var playsOn = false;
        Pley.Connect.WebLinkingConfirmationPanel.Build("expired", () => playsOn = true).Show();
        RunUntil(() => Sees("Continue"));
        Press("Continue");
        RunUntil(() => Sees("Not signed in"));
        Press("okBtn");
        Assert.True(playsOn);
    }

    /// <summary>The key of the text, or the text, with which an attempt ends.</summary>
    private static string? Refusal(Task<bool> attempt)
    {
        // Waits for completion without awaiting, so a failed task does not throw here and its
        // exception can be read below.
        RunUntil(() => attempt.IsCompleted);
        // Null when the attempt ended without an ErrorCode, even if it returned false.
        var message = (attempt.Exception?.InnerException as ErrorCode)?.Message;
        // Turns a translated message back into its key, so the tests don't depend on the wording;
        // a message that matches neither key is returned as it is.
        return new[] { "AccountEmailAlreadyRegisteredMessage", "AccountNotFoundMessage" }.FirstOrDefault(key => LanguageManager.Get(key) == message) ?? message;
    }
}
