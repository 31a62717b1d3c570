/// <summary>Moves the progress bar it is on to a new value, if wanted with a sound that rises or falls with it.</summary>
[Attached]
public sealed class AnimatedSlider : Component
{
    private const float PitchAtMaximum = 2.5f;

    private ProgressBar? slider;
    private float targetValue;
    private Tween? currentTween;
    private Action? callback;
    private Action? _whenStarted;

    /// <summary>How long the way from nothing to the maximum takes.</summary>
    public double secondsToFill { get; set; } = 2;

    public float maxValue { get; set; } = 1;

    /// <summary>Where it is or moves to.</summary>
    public float value { get => targetValue; set => AnimateToValue(value); }

    /// <summary>It sets out for another value, and takes so many seconds.</summary>
    public Signal<double> OnMoving { get; } = new();

    private float Share => targetValue / maxValue;

    /// <param name="callback">Runs once, when the bar is there or is stopped on the way.</param>
    /// <param name="audioClip">Repeated until then.</param>
    /// <param name="duration">Else the distance says how long it takes.</param>
    public void AnimateToValue(float value, Action? callback = null, Sound? audioClip = null, double duration = 0)
    {
        targetValue = Math.Clamp(value, 0, maxValue);
        if (slider is null)
        {
            // Seen for the first time, it comes from nothing.
            _whenStarted = () => Animate(callback, audioClip, duration);
            return;
        }
        Animate(callback, audioClip, duration);
    }

    public void SetValue(float value)
    {
        currentTween?.Kill();
        targetValue = value;
        _whenStarted = null;
        slider?.Value = Share;
    }

    public void SkipAnimation()
    {
        currentTween?.Kill();
        slider?.Value = Share;
    }

    protected override void OnStarted()
    {
        slider = Get<ProgressBar>()!;
        slider.Value = _whenStarted is null ? Share : 0;
        _whenStarted?.Invoke();
        _whenStarted = null;
    }

    // Its sound would go on without it.
    protected override void OnDisabled() => SkipAnimation();

    private void Animate(Action? whenThere, Sound? audioClip, double duration)
    {
        currentTween?.Kill();
        callback = whenThere;
        var from = slider!.Value;
        if (duration == 0) duration = secondsToFill * Math.Abs(Share - from);
        OnMoving.Raise(duration);
        if (audioClip is not null) UISoundMgr.PlayClipPitchedLooped(audioClip, from * PitchAtMaximum, Share * PitchAtMaximum, duration);
        currentTween = Tween.To(slider, static bar => bar.Value, static (bar, value) => bar.Value = value, Share, duration)
            .OnKill(() => End(audioClip));
    }

    private void End(Sound? audioClip)
    {
        currentTween = null;
        if (audioClip is not null) UISoundMgr.StopPitchedLoop();
        var whenThere = callback;
        callback = null;
        whenThere?.Invoke();
    }
}
