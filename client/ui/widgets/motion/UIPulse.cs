/// <summary>Draws the eye to an element: its size, colour or material swells and falls back, again and again.</summary>
[Attached]
public sealed class UIPulse : Component
{
    private Sequence? _masterSequence;
    private bool _needsKill;

    /// <summary>The size at the height of the pulse and between two; without the first the size stays.</summary>
    public Vector3? ScaleMax { get; set; }
    public Vector3 ScaleMin { get; set; } = Vector3.One;

    /// <summary>The colour at the height of the pulse and between two; without the first the colour stays.</summary>
    public Color? ColorMax { get; set; }
    public Color ColorMin { get; set; } = Color.White;

    /// <summary>The graphic whose colour and material change; the one on the same object unless set.</summary>
    public Graphic? Target { get; set; }

    /// <summary>A value of the target's material, and how far it moves.</summary>
    public string? MaterialFloat { get; set; }
    public Vector2 MaterialFloatMinMax { get; set; }

    /// <summary>A colour of the target's material, and how far it moves.</summary>
    public string? MaterialColor { get; set; }
    public Color MaterialColorMin { get; set; } = Color.White;
    public Color MaterialColorMax { get; set; } = Color.White;

    public bool BeginOnStart { get; set; }

    /// <summary>How long a pulse takes, in seconds.</summary>
    public float Speed { get; set; } = 1;
    public float DelayBetweenPulses { get; set; }

    /// <summary>Whether the pulse goes on while the game's time stands still.</summary>
    public bool IgnoreTimeScale { get; set; }

    public Ease EaseIn { get; set; } = Ease.InCubic;
    public Ease EaseOut { get; set; } = Ease.OutCubic;
    public LoopType LoopType { get; set; }

    public bool IsPlaying => _masterSequence is { IsPlaying: true };

    public Sequence MasterSequence => _masterSequence ??= BuildSequence();

    public void StartPulse()
    {
        _needsKill = false;
        if (!MasterSequence.IsPlaying) MasterSequence.Restart();
    }

    public void StopPulse(bool waitUntilComplete = false)
    {
        _needsKill = waitUntilComplete;
        if (!waitUntilComplete) MasterSequence.Pause();
    }

    /// <summary>Stops for good and forgets the pulse, so that the next one follows what has been set since.</summary>
    public void StopImmediate()
    {
        _masterSequence?.Kill();
        _masterSequence = null;
    }

    protected override void OnStarted()
    {
        if (BeginOnStart) StartPulse();
    }

    protected override void OnDestroyed() => StopImmediate();

    private Sequence BuildSequence()
    {
        var pulse = new Sequence();
        if (ScaleMax is { } scale) pulse.Insert(0, Swell(t => Transform.TweenScale(t, Half), scale, ScaleMin));
        if ((Target ?? Get<Graphic>()) is { } target)
        {
            if (ColorMax is { } color) pulse.Insert(0, Swell(t => target.TweenColor(t, Half), color, ColorMin));
            if (target.Material is { } material)
            {
                if (MaterialFloat is { } value)
                    pulse.Insert(0, Swell(t => material.TweenFloat(value, t, Half), MaterialFloatMinMax.Y, MaterialFloatMinMax.X));
                if (MaterialColor is { } tint) pulse.Insert(0, Swell(t => material.TweenColor(tint, t, Half), MaterialColorMax, MaterialColorMin));
            }
        }
        pulse.AppendInterval(DelayBetweenPulses).Unscaled(IgnoreTimeScale).Loop(-1, LoopType).OnRound(EndRound).Pause();
        return pulse;
    }

    private double Half => Speed * 0.5;

    private Sequence Swell<T>(Func<T, Tween> tweenTo, T max, T min) =>
        new Sequence().Append(tweenTo(max).Ease(EaseIn)).Append(tweenTo(min).Ease(EaseOut));

    private void EndRound()
    {
        if (_needsKill) _masterSequence?.Pause();
        _needsKill = false;
    }
}
