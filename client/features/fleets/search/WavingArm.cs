/// <summary>An arm that waves to whoever looks for company, and rests for a while.</summary>
public sealed class WavingArm : Component
{
    private const float Swing = 8;
    private const double Waving = 2, Waves = 3, Pause = 5;

    private float? _rest;

    /// <summary>Begins so many seconds later than the others.</summary>
    public double Delay { get; set; }

    protected override void OnFrame()
    {
        _rest ??= Transform.LocalAngles.Z;
        var time = (Clock.Time + Delay) % (Waving + Pause);
        var angle = _rest.Value + (time < Waving ? Swing * MathF.Sin((float)(time / Waving * Waves * Math.Tau)) : 0);
        // What stands still is not drawn again.
        if (Transform.LocalAngles.Z != angle) Transform.LocalAngles = new(0, 0, angle);
    }
}
