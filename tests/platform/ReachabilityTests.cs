using KelmSpace;

namespace Tests.Platform;

public sealed class ReachabilityTests : GameTest
{
    private const string File = "service-status.txt";

    private readonly ReachabilityVerifier _verifier;
    private readonly List<ReachabilityVerifier.NetStatus> _seen = [];
    private bool _hasNetwork = true;

    public ReachabilityTests()
    {
        ReachabilityVerifier.HasNetwork = () => _hasNetwork;
        var host = new SceneObject("Reachability");
        _verifier = host.Add<ReachabilityVerifier>();
        _verifier.StatusChanged.Add(_seen.Add);
        host.Add<KelmReachability>();
    }

    private static ErrorPanel? Dialog => UIMgr.Instance.FindPanel<ErrorPanel>() is { isEntered: true } panel ? panel : null;

    private static bool HasNotice => UIMgr.Instance.FindPanel<NotificationPopupPanel>() is { isEntered: true };

    private void Await(ReachabilityVerifier.NetStatus status)
    {
        RunUntil(() => _verifier.Status == status);
        Frames(2);
    }

    [Fact]
    public void ThePlayerIsToldWhenTheInternetGoesAndComesBack()
    {
        LoadContent();
        Await(ReachabilityVerifier.NetStatus.Verified);
        Assert.Null(Dialog);

        // Only a change of the network makes it look again.
        Server.Switches.StatusFiles[File] = "<html>Room number?</html>";
        Frames(20, seconds: 1);
        Assert.Equal([ReachabilityVerifier.NetStatus.Verified], _seen);
        _hasNetwork = false;
        Frames(5, seconds: 1);
        Await(ReachabilityVerifier.NetStatus.Mismatch);
        Assert.Equal(LanguageManager.Get("ErrorInternetCaptiveText"), Dialog!.ErrorText);

        Server.Switches.StatusFiles.TryRemove(File, out _);
        Dialog.OnEscapePressed();
        Await(ReachabilityVerifier.NetStatus.Offline);
        Assert.Equal(LanguageManager.Get("ErrorInternetLostText"), Dialog!.ErrorText);
        Assert.False(HasNotice);

        Server.Switches.StatusFiles[File] = "OK";
        Frames(14, seconds: 1);
        Assert.Equal(ReachabilityVerifier.NetStatus.Offline, _verifier.Status);
        Frames(2, seconds: 1);
        Await(ReachabilityVerifier.NetStatus.Verified);
        RunUntil(() => HasNotice);
    }
}
