/*
 * Swings a value out along the strength and back in shrinking peaks, joined by smooth legs.
 */
namespace Engine;

internal sealed class PunchTween<TTarget>(TTarget owner, Func<TTarget, Vector3> get, Action<TTarget, Vector3> set, Vector3 strength,
    double seconds, int vibrations, float elasticity) : OffsetTween<TTarget>(owner, get, set, seconds)
{
    private readonly int _swings = Math.Max(0, vibrations) + 1;

    protected override Vector3 Offset(float share)
    {
        // 10 vibrations make 11 peaks (1, -10/11, 9/11 and so on at elasticity 1) and 12 legs,
        // since the last one leads back to 0.
        var at = share * (_swings + 1);
        var swing = (int)at;
        return strength * float.Lerp(Peak(swing - 1), Peak(swing), Smooth(at - swing));
    }

    private float Peak(int swing)
    {
        if (swing < 0 || swing >= _swings) return 0;
        var height = 1 - swing / (float)_swings;
        return swing % 2 == 0 ? height : -height * elasticity;
    }
}
