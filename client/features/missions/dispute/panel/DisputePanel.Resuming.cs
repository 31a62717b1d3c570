/// <remarks>The way back here.</remarks>
public sealed partial class DisputePanel
{
    /// <summary>Shows the same episode again, which the panel forgets when it closes.</summary>
    public override Action Resumer()
    {
        var (dispute, history, mission, level, origin) = (_dispute, _history, _mainStoryMission, _masteryLevel, PanelToReturn);
        return () => Open(panel => (panel._dispute, panel._history, panel._mainStoryMission, panel.PanelToReturn) = (dispute, history, mission, origin), 0, level);
    }
}
