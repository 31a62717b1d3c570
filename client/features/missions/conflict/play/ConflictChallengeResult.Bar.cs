namespace Conflict;

/// <remarks>
/// The bar that fills with what the crew member brings, past the marks for a success and for a critical one. It ends there, but the sum
/// beside it goes on.
/// </remarks>
public sealed partial class ConflictChallengeResult
{
    private readonly AnimatedSlider slider = null!;
    private readonly Text totalTxt = null!;
    private readonly Box successRect = null!;
    private readonly Box critRect = null!;
    private readonly Text successMarkTxt = null!;
    private readonly Text critMarkTxt = null!;
    private float competencyScale;
    private Tween? _counting;
    private int _goal;
    private int _difficulty;

    private float Sum
    {
        get;
        set
        {
            field = value;
            totalTxt.Value = FormatUtil.FormatAmount((int)MathF.Round(value));
        }
    }

    /// <summary>The bar's end stands a little above what a critical success, or else a success, takes.</summary>
    private void LayOutBar()
    {
        var difficulty = _difficulty = result.parent!.GetTotalDifficulty(challenge);
        var critical = challenge.CriticalThreshold;
        competencyScale = 1 / Math.Max(1, critical < 1 ? difficulty * 1.1f : (difficulty + critical) * 1.05f);
        slider.SetValue(0);
        _goal = 0;
        Mark(successRect, difficulty);
        Mark(critRect, difficulty + critical);
        critRect.Object.SetActive(critical >= 1);
        successMarkTxt.SetTextLocalized("ConflictSuccessFrom", difficulty);
        critMarkTxt.SetTextLocalized("ConflictCriticalFrom", difficulty + critical);
    }

    private void Mark(Box zone, float from) => (zone.Rect.AnchorMin, zone.Rect.AnchorMax, zone.Rect.SizeDelta, zone.Rect.AnchoredPosition) =
        (new(Math.Clamp(from * competencyScale, 0, 1), 0), Vector2.One, Vector2.Zero, Vector2.Zero);

    /// <summary>Something more flies into the bar. What came before it has arrived, however the player has hurried it.</summary>
    private void Expect(int more)
    {
        _counting?.Kill();
        Sum = _goal;
        _goal += more;
    }

    /// <summary>The sum passes each mark together with the bar. What no longer fits into the bar is added behind the last one.</summary>
    private void CountOn(double time)
    {
        var (from, goal, end, done) = (Sum, (float)_goal, 1 / competencyScale, 0f);
        var last = Math.Max(from, _difficulty + Math.Max(0, challenge.CriticalThreshold));
        _counting = Tween.To(() => done, share =>
        {
            done = share;
            var filled = from + share * (Math.Min(goal, end) - from);
            Sum = goal <= end || from >= end ? from + share * (goal - from)
                : filled <= last ? filled
                : last + (filled - last) / (end - last) * (goal - last);
        }, 1, time).For(Object);
    }
}
