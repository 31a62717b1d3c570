namespace Kelm.Scripts.Utility.UISystem;

/// <summary>Lets an element float: it drifts and tilts a little without end.</summary>
[Attached]
public sealed class UILevitation : Component
{
    private Tween? _position;
    private Tween? _rotation;

    /// <summary>How long one round takes, in seconds.</summary>
    public float Duration { get; set; } = 30;
    public float PositionStrength { get; set; } = 250;

    /// <summary>In degrees.</summary>
    public float RotationStrength { get; set; } = 35;
    public int Vibrato { get; set; }

    public void Levitate()
    {
        _position = Transform.ShakePosition(new(PositionStrength, PositionStrength, 0), Duration, Vibrato).Loop();
        _rotation = Transform.ShakeRotation(new(0, 0, RotationStrength), Duration, Vibrato).Loop();
    }

    protected override void OnEnabled() => Levitate();

    protected override void OnDisabled()
    {
        // Every round ends where it began.
        _position?.Complete();
        _rotation?.Complete();
    }
}
