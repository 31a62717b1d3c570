/// <summary>Turns an element like a wheel.</summary>
[Attached]
public sealed class RotateUI : Component
{
    /// <summary>Degrees a second, against the clock.</summary>
    public int RotationSpeed { get; set; }

    protected override void OnFrame() => Transform.LocalRotation *= Angles.ToRotation(new(0, 0, Clock.Delta * RotationSpeed));
}
