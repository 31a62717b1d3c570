using Space;

namespace KelmSpace;

/// <summary>Light that gathers before the bow until the ship fires.</summary>
public sealed class WeaponChargeFx : Component, ILightSource
{
    private const float Least = 1e-6f;
    private const int Sparks = 14;

    private double _start = double.PositiveInfinity, _end;
    private float _duration;
    private bool _isPlaying;

    public float Size { get; set; } = 0.9f;
    public Color Tint { get; set; } = new(0.5f, 0.85f, 1);

    public bool IsPlaying => _isPlaying;

    /// <summary>Charges for so many seconds, so that it is done when the ship attacks.</summary>
    public void Schedule(float timeToNextAttack, float duration)
    {
        Stop();
        if (duration <= Least) return;
        duration = MathF.Min(duration, timeToNextAttack);
        (_start, _end, _duration) = (Clock.Time + timeToNextAttack - duration, Clock.Time + timeToNextAttack, duration);
        if (duration >= timeToNextAttack) Play();
    }

    public void Stop()
    {
        _start = double.PositiveInfinity;
        if (!_isPlaying) return;
        _isPlaying = false;
        LightSheet.Remove(this);
    }

    /// <summary>Ends it after a battle; the next may schedule it again.</summary>
    public void Clear() => Stop();

    public void Shine(LightSheet sheet)
    {
        var left = (float)Math.Clamp((_end - Clock.Time) / _duration, 0, 1);
        var (at, grown) = (Transform.Position, 1 - left * left);
        sheet.Spot(at, Size * (0.3f + 0.7f * grown), Tint.WithAlpha(grown));
        // Sparks come in from all sides, each in its own time.
        for (var i = 0; i < Sparks; i++)
        {
            var (side, part) = LightSheet.Way(i * 5);
            var away = (left * 3 + part) % 1;
            sheet.Spark(at + side * (Size * (0.15f + 1.5f * away)), at + side * (Size * (0.15f + 1.9f * away)), Size * 0.12f, Tint.WithAlpha(grown * (1 - away)));
        }
    }

    protected override void OnFrame()
    {
        if (_isPlaying && Clock.Time >= _end) Stop();
        else if (!_isPlaying && Clock.Time >= _start) Play();
    }

    protected override void OnDisabled() => Stop();

    private void Play()
    {
        if (_isPlaying) return;
        _isPlaying = true;
        LightSheet.Add(this);
    }
}
