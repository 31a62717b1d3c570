/// <summary>The line that leads to a node of the timeline.</summary>
public sealed class TimelineLineItem : Component
{
    private readonly Box lineImg = null!;

    public enum TimelineLineState
    {
        HIDDEN,
        COMPLETED,
        CURRENT,
        LOCKED,
    }

    public void SetState(TimelineLineState state) => lineImg.Color = state switch
    {
        TimelineLineState.HIDDEN => UIConfig.UIColor.Transparent,
        TimelineLineState.COMPLETED => UIConfig.UIColor.Blue,
        TimelineLineState.CURRENT => UIConfig.UIColor.Orange,
        TimelineLineState.LOCKED => UIConfig.UIColor.Gray,
        _ => lineImg.Color,
    };
}
