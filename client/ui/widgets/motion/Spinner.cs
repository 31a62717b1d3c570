/// <summary>Turns objects without end, each axis at its own pace.</summary>
public sealed class Spinner : Component
{
    private Vector3 _rate;
    private Vector3 _rot;
    private Tween? _change;

    /// <summary>The objects that turn.</summary>
    public List<SceneObject> StuffToSpin { get; set; } = [];

    /// <summary>Degrees a second about each axis.</summary>
    public Vector3 Rate { get => _rate; set => _rate = value; }

    public bool SpinOnStart { get; set; } = true;

    public bool IsSpinning { get; private set; }

    /// <summary>Speeds the objects up from rest.</summary>
    public void StartSpin(Vector3 rate, double time)
    {
        _rate = Vector3.Zero;
        IsSpinning = true;
        ChangeRate(rate, time, Ease.InSine);
    }

    /// <summary>Slows the objects down until they rest.</summary>
    public void StopSpin(double time) => ChangeRate(Vector3.Zero, time, Ease.OutSine).OnComplete(() => IsSpinning = false);

    protected override void OnStarted() => IsSpinning |= SpinOnStart;

    protected override void OnFrame()
    {
        if (!IsSpinning) return;
        _rot += _rate * Clock.SmoothDelta;
        var rotation = Angles.ToRotation(_rot);
        foreach (var item in StuffToSpin) item.Live()?.Transform.LocalRotation = rotation;
    }

    private Tween ChangeRate(Vector3 rate, double time, Ease ease)
    {
        _change?.Kill();
        return _change = Tween.To(this, s => s._rate, (s, v) => s._rate = v, rate, time).Ease(ease);
    }
}
