/// <summary>The wire that leads to a lamp of the timeline.</summary>
public sealed class TimelineLineItem : Component
{
    private readonly Box lineImg = null!;

    public Color Color { get; set; } = Color.Parse("#D9A655");
    public Color DarkColor { get; set; } = Color.Parse("#6B5636");

    public enum TimelineLineState
    {
        HIDDEN,
        COMPLETED,
        CURRENT,
        LOCKED,
    }

    /// <summary>
    /// HIDDEN makes the box transparent instead of deactivating it. COMPLETED and CURRENT both fall
    /// to the last arm and look alike. The colours are read here, so a later change needs another
    /// call.
    /// </summary>
    public void SetState(TimelineLineState state) => lineImg.Color = state switch
    {
        TimelineLineState.HIDDEN => UIConfig.UIColor.Transparent,
        TimelineLineState.LOCKED => DarkColor,
        _ => Color,
    };
}
