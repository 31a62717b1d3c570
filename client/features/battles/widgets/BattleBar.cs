/// <summary>A value that rises and falls, as a row of equal parts.</summary>
public sealed class BattleBar : ChangingBar
{
    private const float FillAlpha = 205 / 255f;

    private readonly Box? barImg;
    private readonly Box? barImg2;
    private readonly SceneObject segmentRoot = null!;
    private readonly Text? txtPercent;
    private readonly List<BattleBarSegment> _segments = [];
    private float _defaultBarWidth;

    /// <summary>The template of a part.</summary>
    public string segmentPrefab { get; set; } = "BarSegment";
    public bool showPercent { get; set; } = true;

    /// <summary>The value that a full part stands for.</summary>
    public int segmentSize { get; set; } = 100;

    /// <summary>How many full parts the bar has room for.</summary>
    public int maxBars { get; set; } = 20;

    public void SetSegmented(int segSize, int max)
    {
        segmentSize = segSize;
        SetMax(max);
    }

    public void SetMax(int max)
    {
        if (Max == max) return;
        Max = max;
        segmentRoot.ClearChildren();
        _segments.Clear();
        for (var rest = max; rest > 0 && segmentSize > 0; rest -= segmentSize)
        {
            var segment = Templates.Create<BattleBarSegment>(segmentPrefab, segmentRoot);
            segment.SetMax(Math.Min(rest, segmentSize), segmentSize);
            segment.SetColor(tintColor.WithAlpha(FillAlpha));
            _segments.Add(segment);
        }
        barImg?.Color = tintColor;
        barImg2?.Color = tintColor;
        if (!showPercent) txtPercent?.Color = UIConfig.UIColor.Transparent;
    }

    /// <summary>Makes the bar as long as a value is large, so that bars can be compared.</summary>
    public void SetAbsoluteMax(int max) => segmentRoot.Rect.Width = _defaultBarWidth * max / (maxBars * segmentSize);

    protected override void OnCreated() => _defaultBarWidth = segmentRoot.Rect.Width;

    protected override void ShowCurrent()
    {
        var rest = (int)Current;
        foreach (var segment in _segments)
        {
            var shown = Math.Clamp(rest, 0, segment.Max);
            segment.SetCurrent(shown);
            rest -= shown;
        }
        txtPercent?.Value = FormatUtil.Percent(Max == 0 ? 0 : Math.Round(Current * 100.0 / Max));
    }

    protected override void ShowPrevious()
    {
        var (low, high) = ((int)Math.Min(Current, Previous), (int)Math.Max(Current, Previous));
        foreach (var segment in _segments)
        {
            var (from, to) = (Math.Clamp(low, 0, segment.Max), Math.Clamp(high, 0, segment.Max));
            segment.SetDeltaColor(DeltaColor);
            segment.SetDelta(from, to);
            (low, high) = (low - from, high - to);
        }
    }
}
