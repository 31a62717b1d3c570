/// <summary>As wide as so many whole doors as the window has room for.</summary>
[Attached]
public sealed class LiftDoors : ScreenAdapter
{
    /// <summary>The width of a door, and the gap to the next one.</summary>
    public float Door { get; set; } = 442;
    public float Gap { get; set; } = 24;

    /// <summary>What stays free at each end of the window.</summary>
    public float Margin { get; set; } = 40;

    protected override void Adapt()
    {
        var room = Window.Size.X / Canvas.Scale - 2 * Margin;
        Rect.Width = MathF.Floor((room + Gap + 0.5f) / (Door + Gap)) * (Door + Gap) - Gap;
    }
}
