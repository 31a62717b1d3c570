/// <remarks>The way back here.</remarks>
public sealed partial class DisputePanel
{
    public override object? Subject => (object?)_dispute ?? (object?)_history ?? _mainStoryMission;

    /// <summary>Shows the same episode again, which the panel forgets when it closes.</summary>
    public override Action Resumer()
    {
        var (dispute, history, mission, level) = (_dispute, _history, _mainStoryMission, _masteryLevel);
        return () => Open(panel => (panel._dispute, panel._history, panel._mainStoryMission) = (dispute, history, mission), 0, level);
    }
}
