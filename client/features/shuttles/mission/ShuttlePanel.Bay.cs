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
        // An offer and a shuttle that is back both stand in the bay. While the panel is being
        // filled, the stage is set without a landing or a launch.
        var isHere = shuttle.state == Shuttle.State.Revealed || shuttle.IsBack;
        if (initializing) stage.Show(isHere);
        else if (isHere && !_isShuttleHere) stage.Land();
        else if (!isHere && _isShuttleHere) stage.Launch();
        // UpdateTime comes here each second, so the last position is kept and only a change of it
        // starts a movement.
        _isShuttleHere = isHere;
    }

    private void ShowProgress()
    {
        progressGauge.Color = Theme.Color(shuttle.IsBack ? "good" : "accent");
        // Equal values leave no boost stretch on the gauge.
        progressGauge.Show(shuttle.Progress, shuttle.Progress, isAnimated: false);
        progressText.SetTextLocalized(shuttle.IsBack ? "ShuttleComplete" : "InProgress");
        progressTime.Value = shuttle.IsBack ? "" : shuttle.expires_in.FormatSecondsFromNow();
    }
}
