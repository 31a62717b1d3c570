/// <summary>One part of a <see cref="BattleBar"/>.</summary>
public sealed class BattleBarSegment : Component
{
    private readonly Box fill = null!;
    private readonly Box deltaFill = null!;
    private float? _defaultWidth;

    /// <summary>What the part holds when it is full.</summary>
    public int Max { get; private set; }

    /// <param name="max">What it holds.</param>
    /// <param name="potentialMax">What one of the usual width holds.</param>
    public void SetMax(int max, int potentialMax)
    {
        Max = max;
        var size = Object.GetOrAdd<LayoutElement>();
        _defaultWidth ??= size.Width;
        size.Width = _defaultWidth.Value * max / potentialMax;
    }

    public void SetCurrent(int current) => ChangingBar.Span(fill.Rect, 0, (float)current / Max);

    public void SetDelta(int min, int max) => ChangingBar.Span(deltaFill.Rect, (float)min / Max, (float)Math.Max(min, max) / Max);

    public void SetColor(Color color) => fill.Color = color;

    public void SetDeltaColor(Color color) => deltaFill.Color = color;
}
