/// <summary>Has a figure breathe: it grows and shrinks a little from its feet.</summary>
[Attached]
public sealed class Breathing : Component
{
    private const float Height = 0.01f;
    private const double Breath = 2;

    private Tween? _breath;

    protected override void OnEnabled() => _breath = Transform.TweenScale(new Vector3(1, 1 + Height, 1), Breath).Ease(Ease.InOutSine).Loop(-1, LoopType.ThereAndBack);

    protected override void OnDisabled()
    {
        _breath?.Kill();
        Transform.LocalScale = Vector3.One;
    }
}
