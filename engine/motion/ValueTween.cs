/*
 * Blends one value of an owner from what the getter returns in Prepare to a fixed target, writing
 * each result through the setter.
 */
namespace Engine;

internal sealed class ValueTween<TTarget, TValue>(TTarget owner, Func<TTarget, TValue> get, Action<TTarget, TValue> set, TValue to, double seconds) : Tween
    where TValue : struct
{
    /// <summary>
    /// A value type without a blend surfaces as a TypeInitializationException, since this runs in
    /// the static initializer.
    /// </summary>
    private static readonly Func<TValue, TValue, float, TValue> _mix =
        Blend<TValue>.Mix ?? throw new NotSupportedException($"{typeof(TValue).Name} cannot be tweened");

    private TValue _from;

    public override double Length { get; } = Math.Max(0, seconds);

    private protected override void Prepare() => _from = get(owner);

    /// <summary>
    /// Needs Prepare first, or the blend starts from the type's default value.
    /// </summary>
    private protected override void Pose(float share, bool isQuiet) => set(owner, _mix(_from, to, Easing.Apply(share)));
}
