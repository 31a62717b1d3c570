/// <remarks>The bay behind the interface: the shuttle stands there until it leaves, and comes back into it.</remarks>
public sealed partial class ShuttlePanel
{
    private readonly ShuttleStage stage = null!;
    private readonly View3D shuttleView = null!;
    private readonly ChanceGauge progressGauge = null!;
    private readonly Text progressTime = null!;
    private bool _isShuttleHere;

    private void ShowBay()
    {
        var isHere = shuttle.state == Shuttle.State.Revealed || IsBack;
        if (initializing) stage.Show(isHere);
        else if (isHere && !_isShuttleHere) stage.Land();
        else if (!isHere && _isShuttleHere) stage.Launch();
        _isShuttleHere = isHere;
    }

    private void ShowProgress()
    {
        var whole = Math.Max(1, shuttle.shuttleAdventure?.completes_in_seconds ?? 1);
        var share = IsBack ? 1 : Math.Clamp(1 - (float)shuttle.expires_in.SecondsFromNow / whole, 0, 1);
        progressGauge.Color = Theme.Color(IsBack ? "good" : "accent");
        progressGauge.Show(share, share, isAnimated: false);
        progressText.SetTextLocalized(IsBack ? "ShuttleComplete" : "InProgress");
        progressTime.Value = IsBack ? "" : shuttle.expires_in.FormatSecondsFromNow();
    }
}
