namespace Pley.Integration;

/// <summary>
/// Reports when the player begins to play, leaves the game alone, and has played for five minutes. Whoever opens or closes
/// screens counts as playing.
/// </summary>
public sealed class EngagementDetector : SceneSingleton<EngagementDetector, CreateOnRequest>
{
    private readonly AutoStopTimer _timer = new(idleTimeout: 30, threshold: 300);

    [ForgetsPlayer]
    internal static void Reset() => EnsureDestroyed();

    /// <summary>The player has come into the game.</summary>
    public void UserInteracted()
    {
        _timer.RecordActivity();
        UIMgr.Instance.OnTopPanelChanged.Add(_ => _timer.RecordActivity());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _timer.OnActivated.Add(() => AppsFlyerDelegate.TrackRichEvent("gameplay_start"));
        _timer.OnDeactivated.Add(() => AppsFlyerDelegate.TrackRichEvent("gameplay_stop"));
        _timer.OnThresholdReached.Add(() => AppsFlyerDelegate.TrackRichEvent("user_engaged"));
    }

    protected override void OnFrame() => _timer.Tick(Clock.UnscaledDelta);
}
