/// <summary>A chance in percent, which runs to its next value.</summary>
public sealed class RunningPercent(Text label)
{
    public const double Duration = 0.75;

    private Tween? _run;

    /// <summary>
    /// Starts at -1, which is no percentage, so that a first value of 0 still counts as a change
    /// and reaches the label.
    /// </summary>
    public int Value
    {
        get;
        private set
        {
            if (value == field) return;
            field = value;
            label.Value = FormatUtil.Percent(value);
        }
    } = -1;

    public void Show(int percent, bool isAnimated)
    {
        // A run still going would write its own values over the new one.
        Stop();
        if (isAnimated) _run = Tween.To(this, static shown => (float)shown.Value, static (shown, value) => shown.Value = (int)MathF.Round(value), percent, Duration).For(label.Object);
        else Value = percent;
    }

    public void Stop() => _run?.Kill();
}
