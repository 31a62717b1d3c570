/*
 * Evaluates a curve through keys sorted by time. At first lets Wrap bring a time outside the keys
 * back into their range, then finds the two keys around it and joins them with a cubic that
 * honours their slopes. Times still outside get the value of the nearest end.
 */
namespace Engine;

/// <summary>A point that a curve goes through. An infinite slope keeps the value up to the next point.</summary>
public readonly record struct CurveKey(float Time, float Value, float InTangent = 0, float OutTangent = 0, int TangentMode = 0);

/// <summary>A value over time, smooth between its points.</summary>
public sealed class Curve
{
    private CurveKey[] _keys = [];

    public Curve(params ReadOnlySpan<CurveKey> keys) => SetKeys(keys);

    public IReadOnlyList<CurveKey> Keys => _keys;
    public WrapMode PreWrap { get; set; } = WrapMode.Hold;
    public WrapMode PostWrap { get; set; } = WrapMode.Hold;

    public static Curve Line(float fromTime, float from, float toTime, float to)
    {
        var slope = (to - from) / (toTime - fromTime);
        return new(new CurveKey(fromTime, from, slope, slope), new CurveKey(toTime, to, slope, slope));
    }

    /// <summary>A curve that leaves and arrives without speed.</summary>
    public static Curve EaseInOut(float fromTime, float from, float toTime, float to) => new(new CurveKey(fromTime, from), new CurveKey(toTime, to));

    /// <summary>
    /// Sorts a copy, so the caller's keys keep their order. At relies on ascending times.
    /// </summary>
    public void SetKeys(ReadOnlySpan<CurveKey> keys)
    {
        _keys = keys.ToArray();
        Array.Sort(_keys, static (a, b) => a.Time.CompareTo(b.Time));
    }

    public float At(float time)
    {
        if (_keys.Length == 0) return 0;
        time = Wrap(time);
        if (time <= _keys[0].Time) return _keys[0].Value;
        if (time >= _keys[^1].Time) return _keys[^1].Value;

        // The time lies before the last key here, so the search ends within the array and the span
        // is above 0.
        var next = 1;
        while (_keys[next].Time <= time) next++;
        var (a, b) = (_keys[next - 1], _keys[next]);
        if (float.IsInfinity(a.OutTangent) || float.IsInfinity(b.InTangent)) return a.Value;
        var span = b.Time - a.Time;
        var t = (time - a.Time) / span;
        var (t2, t3) = (t * t, t * t * t);
        // Slopes are per unit of time while t runs from 0 to 1, hence the factor span. Without
        // slopes, 0 to 10 gives 1.5625 at t = 0.25 and 5 at 0.5.
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.OutTangent
            + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.InTangent;
    }

    /// <summary>
    /// With keys from 0 to 2, a time of 2.5 becomes 0.5 for Loop and 1.5 for ThereAndBack. Other
    /// modes leave it outside, where At gives the end value.
    /// </summary>
    private float Wrap(float time)
    {
        var (start, length) = (_keys[0].Time, _keys[^1].Time - _keys[0].Time);
        if (length <= 0 || time >= start && time <= start + length) return time;
        return (time < start ? PreWrap : PostWrap) switch
        {
            WrapMode.Loop => start + Angles.Repeat(time - start, length),
            WrapMode.ThereAndBack => start + length - MathF.Abs(Angles.Repeat(time - start, length * 2) - length),
            _ => time,
        };
    }
}
