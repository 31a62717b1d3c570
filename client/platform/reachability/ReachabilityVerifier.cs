using System.Collections;
using System.Net.NetworkInformation;

/// <summary>
/// Finds out whether the internet can be reached, by a small file whose content is known: a network that wants a login
/// first answers with a page of its own.
/// </summary>
public sealed class ReachabilityVerifier : Component
{
    private const string Expected = "OK";
    private const double Patience = 10;
    private const double NetworkCheckInterval = 4;
    private const double ErrorRetryInterval = 15;
    private const double MismatchRetryInterval = 7;

    private static ReachabilityVerifier? _current;

    private NetStatus _status = NetStatus.PendingVerification;
    private Routine? _watch;

    public enum NetStatus { Offline, PendingVerification, Error, Mismatch, Verified }

    /// <summary>Whether the internet is there as far as anybody knows: it has been reached, or nothing looks after it.</summary>
    public static bool IsOnline => _current.Live() is null or { Status: NetStatus.Verified };

    /// <summary>The key of the text that says why the internet cannot be reached; null when nothing speaks against it.</summary>
    public static string? Obstacle => _current.Live()?.Status switch
    {
        NetStatus.Offline or NetStatus.Error => "ErrorInternetLostText",
        NetStatus.Mismatch => "ErrorInternetCaptiveText",
        _ => null,
    };

    public Signal<NetStatus> StatusChanged { get; } = new();

    /// <summary>Setting it to pending verifies again.</summary>
    public NetStatus Status
    {
        get => _status;
        set
        {
            if (value == NetStatus.PendingVerification) Verify();
            else Change(value);
        }
    }

    /// <summary>The error of the last attempt; empty when there was none.</summary>
    public string LastError { get; private set; } = "";

    /// <summary>Whether the machine is in a network at all.</summary>
    internal static Func<bool> HasNetwork { get; set; } = NetworkInterface.GetIsNetworkAvailable;

    protected override void OnCreated() => _current = this;

    protected override void OnStarted()
    {
        Object.SurvivesLoads = true;
        Verify();
    }

    private void Verify()
    {
        _watch?.Stop();
        _watch = StartRoutine(Watch());
    }

    private IEnumerator Watch()
    {
        while (true)
        {
            Change(NetStatus.PendingVerification);
            yield return Probe();
            switch (_status)
            {
                case NetStatus.Verified:
                    var hadNetwork = HasNetwork();
                    do yield return Wait.RealSeconds(NetworkCheckInterval);
                    while (HasNetwork() == hadNetwork);
                    break;
                case NetStatus.Mismatch:
                    yield return Wait.RealSeconds(MismatchRetryInterval);
                    break;
                default:
                    yield return Wait.RealSeconds(ErrorRetryInterval);
                    break;
            }
        }
    }

    private IEnumerator Probe()
    {
        // The number in the address keeps caches from answering.
        var request = Http.Get($"{Config.GetString("status_url")}service-status.txt?z={Random.Shared.Next()}");
        request.Timeout = Patience;
        try
        {
            yield return request.Send();
            LastError = request.Error;
            Change(request.Error.Length == 0 ? request.Text.Trim() == Expected ? NetStatus.Verified : NetStatus.Mismatch
                : HasNetwork() ? NetStatus.Error : NetStatus.Offline);
        }
        finally
        {
            request.Cancel();
        }
    }

    private void Change(NetStatus status)
    {
        if (_status == status) return;
        _status = status;
        StatusChanged.Raise(status);
    }
}
