/// <summary>Counts the number on a label up or down, one at a time.</summary>
public sealed class TextTicker : Component
{
    private Text? textDisplay;
    private double _tickRate = 1;
    private double _updateTime;

    /// <summary>The number that is shown at present.</summary>
    public long displayedValue { get; private set; }

    /// <summary>The number that the label counts towards.</summary>
    public long actualValue { get; private set; }

    public void Initialize(long value)
    {
        (_updateTime, displayedValue, actualValue) = (0, value, value);
        Show();
    }

    /// <summary>Counts to the number in so many seconds.</summary>
    public void AnimateTo(long value, double seconds)
    {
        actualValue = value;
        if (value != displayedValue) _tickRate = seconds / Math.Abs(value - displayedValue);
    }

    protected override void OnFrame()
    {
        if (Label is null || displayedValue == actualValue) return;
        _updateTime += Clock.Delta;
        // Takes all steps that are due at once, since a large number takes many a frame.
        var steps = _tickRate > 0 ? Math.Min(_updateTime / _tickRate, long.MaxValue / 2) : double.PositiveInfinity;
        var left = Math.Abs(actualValue - displayedValue);
        var count = steps >= left ? left : (long)steps;
        // By whole tens the last digit would stand still. The next frame makes up for it.
        if (count < left && count % 10 == 0 && count > 0) count--;
        if (count == 0) return;
        displayedValue += count * Math.Sign(actualValue - displayedValue);
        _updateTime = displayedValue == actualValue ? 0 : _updateTime - count * _tickRate;
        Show();
    }

    private Text? Label => textDisplay ??= Get<Text>();

    private void Show() => Label?.Value = FormatUtil.FormatAmount(displayedValue);
}
