namespace Engine;

internal sealed class ValueTween<TTarget, TValue>(TTarget owner, Func<TTarget, TValue> get, Action<TTarget, TValue> set, TValue to, double seconds) : Tween
    where TValue : struct
{
    private TValue _from;

    public override double Length { get; } = Math.Max(0, seconds);

    private protected override void Prepare() => _from = get(owner);

    private protected override void Pose(float share, bool isQuiet) => set(owner, Blend<TValue>.Mix(_from, to, Easing.Apply(share)));
}
