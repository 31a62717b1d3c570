namespace Engine;

/// <summary>Moves a value about its start, and in the end back to it.</summary>
internal abstract class OffsetTween<TTarget>(TTarget owner, Func<TTarget, Vector3> get, Action<TTarget, Vector3> set, double seconds) : Tween
{
    private Vector3 _from;

    public override double Length { get; } = Math.Max(0, seconds);

    private protected override void Prepare() => _from = get(owner);

    private protected override void Pose(float share, bool isQuiet)
    {
        var at = Easing.Apply(share);
        set(owner, at is <= 0 or >= 1 ? _from : _from + Offset(at));
    }

    protected abstract Vector3 Offset(float share);

    /// <summary>The way from one turning point to the next, slow at both.</summary>
    protected static float Smooth(float share) => (1 - MathF.Cos(share * MathF.PI)) / 2;
}
