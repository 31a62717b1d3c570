namespace Conflict;

/// <summary>Numbers that run by until the one that the server has rolled, which then fills the bar.</summary>
public class ConflictChallengeRoll : Component
{
    private const int MostDraws = 5;
    private const double FillTime = 0.5;

    protected readonly CanvasGroup group = null!;
    protected readonly Text value = null!;
    protected readonly Text topRangeText = null!;
    protected readonly Text bottomRangeText = null!;

    protected int minValue, maxValue, actualValue;
    protected int blipIndex = int.MaxValue;
    private float _nextBlipTime;
    private int _previousBlip;
    private AnimatedSlider? _slider;
    private float _sliderTarget;
    private CompletionHandler? _onComplete;

    public delegate void CompletionHandler();

    public float blipTime { get; set; } = 0.2f;
    public int numberOfBlips { get; set; } = 10;
    public float endDelayTime { get; set; } = 1;

    public virtual void Show(int minValue, int maxValue, int actualValue, AnimatedSlider? slider, float sliderValueToAdd, CompletionHandler callback)
    {
        (this.minValue, this.maxValue, this.actualValue, _slider, _onComplete) = (minValue, maxValue, actualValue, slider, callback);
        _sliderTarget = slider is null ? 0 : Math.Min(slider.value + sliderValueToAdd, slider.maxValue);
        (topRangeText.Value, bottomRangeText.Value) = ($"{maxValue}", $"{minValue}");
        (group.Alpha, blipIndex, _nextBlipTime) = (1, 0, blipTime);
        ShowNextBlip();
    }

    /// <summary>Ends at once, wherever it is. The caller hears of the end once.</summary>
    public void Skip()
    {
        blipIndex = int.MaxValue;
        Finish();
    }

    protected override void OnFrame()
    {
        if (blipIndex > numberOfBlips) return;
        _nextBlipTime -= Clock.Delta;
        if (_nextBlipTime > 0) return;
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
        if (blipIndex < numberOfBlips && minValue != maxValue)
        {
            for (var draw = 0; draw < MostDraws; draw++)
            {
                shown = Random.Shared.Next(minValue, maxValue + 1);
                if (shown != _previousBlip) break;
            }
        }
        _previousBlip = shown;
        value.Value = $"+{FormatUtil.FormatAmount(shown)}";
        UISoundMgr.PlayClip(Sounds.Find("tab"));
    }

    protected virtual void ShowFinalValue()
    {
        if (_slider is null) Finish();
        else _slider.AnimateToValue(_sliderTarget, Finish, duration: FillTime);
    }

    private void Finish()
    {
        var onComplete = _onComplete;
        if (onComplete is null) return;
        _onComplete = null;
        _slider?.SetValue(_sliderTarget);
        group.Alpha = 0;
        onComplete();
    }
}
