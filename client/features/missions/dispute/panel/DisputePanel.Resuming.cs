/// <remarks>The way back here.</remarks>
public sealed partial class DisputePanel
{
    /// <summary>Shows the same episode again, which the panel forgets when it closes.</summary>
    public override Action Resumer()
    {
        var (dispute, history, mission, level, origin, back) = (_dispute, _history, _mainStoryMission, _masteryLevel, PanelToReturn, WayBack);
        return () => Open(panel => (panel._dispute, panel._history, panel._mainStoryMission, panel.PanelToReturn) = (dispute, history, mission, origin), 0, level)
            .Then(panel => panel.LeadBack(back));
    }
}
