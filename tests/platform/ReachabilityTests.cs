/*
 * Leads the connectivity check through Verified, Mismatch, Offline and back to Verified, and
 * checks what the player is shown on the way. The constructor puts the verifier and the component
 * that reacts to it on one scene object and replaces the static network probe by a field the test
 * can flip. That probe outlives a single test, so Dispose puts the real one back.
 */
using System.Net.NetworkInformation;

namespace Tests.Platform;

public sealed class ReachabilityTests : GameTest
{
    private readonly ReachabilityVerifier _verifier;
    private readonly List<ReachabilityVerifier.NetStatus> _seen = [];
    private bool _hasNetwork = true;

    public ReachabilityTests()
    {
        ReachabilityVerifier.HasNetwork = () => _hasNetwork;
        AsyncPanelLoader.EnsureExists();
        var host = new SceneObject("Reachability");
        _verifier = host.Add<ReachabilityVerifier>();
        _verifier.StatusChanged.Add(_seen.Add);
        host.Add<KelmReachability>();
    }

    public override void Dispose()
    {
        ReachabilityVerifier.HasNetwork = NetworkInterface.GetIsNetworkAvailable;
        base.Dispose();
    }

    private static ErrorPanel? Dialog => UIMgr.Instance.FindPanel<ErrorPanel>() is { isEntered: true } panel ? panel : null;

    private static bool HasNotice => UIMgr.Instance.FindPanel<NotificationPopupPanel>() is { isEntered: true };

    private void Await(ReachabilityVerifier.NetStatus status)
    {
        RunUntil(() => _verifier.Status == status);
        // Two more frames give the panels time to follow the status before a test looks at them.
        Frames(2);
    }

    [Fact]
    public void ThePlayerIsToldWhenTheInternetGoesAndComesBack()
    {
        LoadContent();
        Await(ReachabilityVerifier.NetStatus.Verified);
        Assert.Null(Dialog);

        // Only a change of the network makes the verifier look again.
        Server.Switches.ServiceStatus = "<html>Room number?</html>";
        Frames(20, seconds: 1);
        Assert.Equal([ReachabilityVerifier.NetStatus.Verified], _seen);
        // The probe now denies a network, yet the check still reaches the web page, hence Mismatch
        // and not Offline.
        _hasNetwork = false;
        Frames(5, seconds: 1);
        Await(ReachabilityVerifier.NetStatus.Mismatch);
        Assert.Equal(LanguageManager.Get("ErrorInternetCaptiveText"), Dialog!.ErrorText);

        // Nothing is expected to listen at this port, so the request itself fails and the status
        // becomes Offline.
        Config.SetDefault("status_url", "http://127.0.0.1:1/");
        Dialog.OnEscapePressed();
        Await(ReachabilityVerifier.NetStatus.Offline);
        Assert.Equal(LanguageManager.Get("ErrorInternetLostText"), Dialog!.ErrorText);
        Assert.False(HasNotice);

        Config.UseServer(Server.Address);
        Server.Switches.ServiceStatus = "OK";
        // Fourteen seconds are too few for the next look, two more are enough.
        Frames(14, seconds: 1);
        Assert.Equal(ReachabilityVerifier.NetStatus.Offline, _verifier.Status);
        Frames(2, seconds: 1);
        Await(ReachabilityVerifier.NetStatus.Verified);
        RunUntil(() => HasNotice && Sees("The internet is back"));
    }
}
