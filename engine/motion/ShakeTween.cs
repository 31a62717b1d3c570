/*
 * Moves a value through chance points about its start, with Noise.Hash giving the same point
 * whenever a jump is asked for again.
 */
namespace Engine;

internal sealed class ShakeTween<TTarget>(TTarget owner, Func<TTarget, Vector3> get, Action<TTarget, Vector3> set, Vector3 strength,
    double seconds, int vibrations, float randomness, bool fadesOut) : OffsetTween<TTarget>(owner, get, set, seconds)
{
    private readonly int _jumps = Math.Max(0, vibrations) + 1;
    private int _seed = Chance.Range(0, int.MaxValue);

    /// <summary>
    /// New jumps for a round that begins at the start again; a way back keeps the seed and retraces
    /// the same points.
    /// </summary>
    private protected override void StartOver() => _seed = Chance.Range(0, int.MaxValue);

    protected override Vector3 Offset(float share)
    {
        var at = share * (_jumps + 1);
        var jump = (int)at;
        var (from, to) = (Point(jump - 1), Point(jump));
        return from + (to - from) * Smooth(at - jump);
    }

    private Vector3 Point(int jump)
    {
        if (jump < 0 || jump >= _jumps) return Vector3.Zero;
        // One base direction per seed, half a turn more each jump, and a stray of up to the
        // randomness either way.
        var angle = Random(0) * 360 + jump * 180 + (Random(jump * 2 + 1) * 2 - 1) * randomness;
        var (sin, cos) = MathF.SinCos(angle * Angles.ToRadians);
        var height = fadesOut ? 1 - jump / (float)_jumps : 1;
        return new Vector3(cos * strength.X, sin * strength.Y, (Random(jump * 2 + 2) * 2 - 1) * strength.Z) * height;
    }

    // The same jump of a round gets the same number, so that no list is needed.
    private float Random(int index) => Noise.Hash(_seed + index) / (float)uint.MaxValue;
}
