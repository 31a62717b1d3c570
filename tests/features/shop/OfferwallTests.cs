/*
 * Checks when the button of the offerwall appears, and what its provider is told before it
 * connects. The constructor signs a player in and sets both the switch and the key, so that each
 * test changes only what it is about. One test goes through the real panel with a LocalOfferwall,
 * the other calls the service directly with a Provider that records what it hears and refuses the
 * connection.
 */
using Core.Service;
using Game.Offerwall;

namespace Tests.Features.Shop;

/// <summary>The page of offers of an outside service.</summary>
public sealed class OfferwallTests : GameTest
{
    public OfferwallTests()
    {
        LoadConfig();
        SignInAsVeteran();
        LoadPanels();
        (Account.Instance.environment.offerwallEnabled, Account.Instance.environment.tapjoySdkKeyAndroid) = (true, "key");
    }

    [Theory]
    [InlineData(true, true, true)]
    [InlineData(true, false, false)]
    [InlineData(false, true, false)]
    public void TheButtonIsThereWhereTheBuildAndTheServerWantIt(bool isInBuild, bool isEnabled, bool isShown)
    {
        Account.Instance.environment.offerwallEnabled = isEnabled;
        // Without a provider in the build the default installation is used, and the button must
        // stay away even though the server has it enabled.
        if (isInBuild) ServiceManager.ProvideWithDefaultContainer<IOfferwallService>(new OfferwallService("dock", new LocalOfferwall()));
        else OfferwallService.InstallOfferwallService();
        var root = new SceneObject("root", isRect: true);
        root.Add<Canvas>();
        Templates.Create<OfferwallDisplay>("Offerwall", root);
        ServiceManager.Resolve<IOfferwallService>().Initialize();
        Rest();
        Assert.Equal(isShown, App.Pressable.Find("Partners' offers") is not null);
        if (!isShown) return;
        Answer("Partners' offers");
        Assert.True(Sees("None of the partners has an offer today."));
        Answer("OK");
        // The button must survive a visit that brought no offer, with no popup left open over it.
        Assert.NotNull(App.Pressable.Find("Partners' offers"));
        Assert.False(UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>());
    }

    [Theory]
    [InlineData(true, "1YYN")]
    [InlineData(false, "1YNN")]
    public void ItKnowsWhatItMayKeepBeforeItHearsOfThePlayer(bool hasOptedOut, string privacy)
    {
        Account.Instance.ccpaOptedOut = hasOptedOut;
        var provider = new Provider();
        var service = new OfferwallService("dock", provider);
        service.Initialize();
        // The order counts: privacy has to be set before the player's id goes out with
        // ConnectAsync. Only the third character of the privacy string follows the opt-out.
        Assert.Equal([privacy, $"{Account.Instance.kelmid}"], provider.Heard);
        Assert.False(service.Available);
    }

    private sealed class Provider : IOfferwallProvider
    {
        public List<string> Heard { get; } = [];

        public void SetPrivacy(bool consent, bool belowConsentAge, string usPrivacy) => Heard.Add(usPrivacy);

        public Task<OfferwallConnection> ConnectAsync(string key, string userId)
        {
            Heard.Add(userId);
            // The task is already complete, so the test can look at the outcome right after
            // Initialize.
            return Task.FromResult(new OfferwallConnection(ConnectionState.Failed, 7, "No network"));
        }

        public IOfferwallPlacement CreatePlacement(string name) => throw new InvalidOperationException("There is no connection");
    }
}
