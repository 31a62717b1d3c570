/*
 * Runs random numbers past the player, stops at the given result and fills a slider by its share.
 * Show starts a run, OnFrame counts down to the next number through ShowNextBlip, and
 * ShowFinalValue starts the flight that leads to FillSlider. A normal end and Skip both go through
 * Finish, which calls back once per run. The result is fixed beforehand; the random numbers are
 * only for show.
 */
namespace Conflict;

/// <summary>
/// Numbers that run by, with an arrow on their scale, until the one that the server has rolled. It then flies off and fills the bar.
/// </summary>
public class ConflictChallengeRoll : Component
{
    /// <summary>
    /// Limits the redraws that avoid showing the same number twice in a row; after five draws a
    /// repeat is accepted.
    /// </summary>
    private const int MostDraws = 5;
    private const double FillTime = 0.5;
    /// <summary>
    /// Lies above any usual number of blips, so OnFrame returns at once while no run is on.
    /// </summary>
    private const int Idle = int.MaxValue;

    protected readonly CanvasGroup group = null!;
    protected readonly Text value = null!;
    protected readonly Text topRangeText = null!;
    protected readonly Text bottomRangeText = null!;
    protected readonly SceneObject? arrows;
    protected readonly CanvasGroup? finalValueGroup;
    protected readonly SceneObject? finalValueTargetPosition;
    protected readonly Particles? rollingParticle;
    protected readonly Particles? resultParticle;

    protected int minValue, maxValue, actualValue;
    protected int blipIndex = Idle;
    private float _nextBlipTime;
    private int _previousBlip;
    /// <summary>
    /// The resting place, read at creation because the flight moves the group; Show puts it back
    /// there.
    /// </summary>
    private Vector3 _finalValueStart;
    private Sequence? _finalValueSequence;
    private AnimatedSlider? _slider;
    private float _sliderTarget;
    /// <summary>
    /// Also marks a run in progress: Finish clears it and does nothing when it is already null.
    /// </summary>
    private CompletionHandler? _onComplete;

    public delegate void CompletionHandler();

    public float blipTime { get; set; } = 0.2f;
    public int numberOfBlips { get; set; } = 10;
    public float endDelayTime { get; set; } = 1;
    public double finalValueDelayDuration { get; set; } = 0.2;
    public double finalValueDisappearDuration { get; set; } = 0.3;
    public float minArrowY { get; set; }
    public float maxArrowY { get; set; }

    public virtual void Show(int minValue, int maxValue, int actualValue, AnimatedSlider? slider, float sliderValueToAdd, CompletionHandler callback)
    {
        (this.minValue, this.maxValue, this.actualValue, _slider, _onComplete) = (minValue, maxValue, actualValue, slider, callback);
        // The target is fixed at the start and capped at the bar's end: at 80 of 100, adding 30
        // gives 100. Without a slider the value isn't used.
        _sliderTarget = slider is null ? 0 : Math.Min(slider.value + sliderValueToAdd, slider.maxValue);
        (topRangeText.Value, bottomRangeText.Value) = (FormatUtil.FormatAmount(maxValue), FormatUtil.FormatAmount(minValue));
        if (finalValueGroup is { } final) (final.Alpha, final.Transform.LocalPosition, final.Transform.LocalScale) = (1, _finalValueStart, Vector3.One);
        (group.Alpha, blipIndex, _nextBlipTime) = (1, 0, blipTime);
        rollingParticle?.Play();
        // The first number appears at once as blip 0, and OnFrame brings the others.
        ShowNextBlip();
    }

    /// <summary>Ends at once, wherever it is. The caller hears of the end once.</summary>
    public void Skip() => Finish();

    protected override void OnCreated() => _finalValueStart = finalValueGroup?.Transform.LocalPosition ?? default;

    protected override void OnFrame()
    {
        if (blipIndex > numberOfBlips) return;
        _nextBlipTime -= Clock.Delta;
        if (_nextBlipTime > 0) return;
        // With the defaults, blips 0 to 9 are random and come 0.2 seconds apart. Blip 10 shows the
        // real value at 2 seconds, stays for 1 second, and at 3 seconds index 11 starts the final
        // flight.
        if (++blipIndex > numberOfBlips)
        {
            ShowFinalValue();
            return;
        }
        ShowNextBlip();
        _nextBlipTime = blipIndex < numberOfBlips ? blipTime : endDelayTime;
    }

    protected virtual void ShowNextBlip()
    {
        var shown = actualValue;
        // The last blip and a range of a single value skip the draw and show the actual value.
        if (blipIndex < numberOfBlips && minValue != maxValue)
        {
            for (var draw = 0; draw < MostDraws; draw++)
            {
                // The upper bound of Next is exclusive, so one is added to let the maximum come up
                // too.
                shown = Random.Shared.Next(minValue, maxValue + 1);
                if (shown != _previousBlip) break;
            }
        }
        _previousBlip = shown;
        value.Value = $"+{FormatUtil.FormatAmount(shown)}";
        // Position on the scale from 0 to 1: 3 in a range of 2 to 6 gives 0.25. An empty range
        // would divide by zero, so the arrow goes to the middle instead.
        var share = minValue == maxValue ? 0.5f : (shown - minValue) / (float)(maxValue - minValue);
        if (arrows?.Rect is { } arrow) arrow.AnchoredPosition = arrow.AnchoredPosition with { Y = minArrowY + share * (maxArrowY - minArrowY) };
        UISoundMgr.PlayClip(Sounds.Find("tab"));
    }

    protected virtual void ShowFinalValue()
    {
        rollingParticle?.Stop();
        resultParticle?.Play();
        // The flight needs both the group and its target; without either the bar fills right away.
        if (finalValueGroup is not { } final || finalValueTargetPosition is not { } target)
        {
            FillSlider();
            return;
        }
        // With the defaults it waits 0.2 seconds, then moves and shrinks for 0.3. The fade covers
        // the second half, from 0.35 to 0.5, and then the bar fills.
        _finalValueSequence = new Sequence().AppendInterval(finalValueDelayDuration)
            .Append(final.Transform.TweenY(target.Transform.Position.Y, finalValueDisappearDuration))
            .Join(final.Transform.TweenScale(0, finalValueDisappearDuration))
            .Insert(finalValueDelayDuration + finalValueDisappearDuration / 2, final.TweenAlpha(0, finalValueDisappearDuration / 2))
            .AppendCallback(FillSlider);
    }

    private void FillSlider()
    {
        if (_slider is null) Finish();
        else _slider.AnimateToValue(_sliderTarget, Finish, duration: FillTime);
    }

    private void Finish()
    {
        var onComplete = _onComplete;
        if (onComplete is null) return;
        // Stopping the bar ends its way, which leads here again.
        (_onComplete, blipIndex) = (null, Idle);
        // After a skip the flight must not go on to fill the bar later, so it is stopped and the
        // bar set straight to its target.
        _finalValueSequence?.Kill();
        _slider?.SetValue(_sliderTarget);
        rollingParticle?.Stop();
        group.Alpha = 0;
        // Comes last, when this component is at rest, so the callback may start another run.
        onComplete();
    }
}
