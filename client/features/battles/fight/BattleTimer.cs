/*
 * Draws a countdown that it doesn't run itself: the owner calls Start with the limit, then Show
 * with the seconds left.
 */
namespace ShipBattle;

/// <summary>The seconds that are left, in a ring that empties. The last third of them is red, and pulses.</summary>
public sealed class BattleTimer : Component
{
    private const float PulseSize = 1.08f;
    private const double PulseTime = 0.5;

    private readonly Text secondsTxt = null!;
    private readonly RingArc ring = null!;
    private int _limit;
    private int _shown;
    private Tween? _pulse;

    public void Start(int limit)
    {
        _limit = limit;
        // Differs from the limit, so the Show below draws even when the same number was shown
        // last.
        _shown = -1;
        StopPulse();
        Show(limit);
    }

    public void Show(int seconds)
    {
        if (seconds == _shown) return;
        _shown = seconds;
        secondsTxt.Value = FormatUtil.FormatAmount(seconds);
        ring.Sweep = _limit > 0 ? 360f * seconds / _limit : 0;
        ring.MarkChanged();
        // Whole-number division: with a limit of 100 the pulse begins at 32. The stored tween
        // keeps later seconds from starting a second one.
        if (seconds >= _limit / 3 || _pulse is not null) return;
        secondsTxt.Color = ring.Color = UIConfig.UIColor.RedIncomplete;
        _pulse = Rect.TweenScale(PulseSize, PulseTime).Loop(type: LoopType.ThereAndBack).TieTo(Object);
    }

    protected override void OnDisabled() => StopPulse();

    private void StopPulse()
    {
        _pulse?.Kill();
        _pulse = null;
        Rect.LocalScale = Vector3.One;
        (secondsTxt.Color, ring.Color) = (Color.White, Theme.Color("accent"));
    }
}
