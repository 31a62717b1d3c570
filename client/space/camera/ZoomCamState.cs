/// <summary>How far a shot is from what it looks at. Beyond its limits it gives way a little and comes back.</summary>
public sealed class ZoomCamState(Vector3 position, Vector2 zoomRange, float dampening, float touchMultiplier)
{
    // A notch of the wheel.
    private const float WheelStrength = 2;
    private const float Give = 0.1f;

    private bool returning;
    private Tween? _return;

    /// <summary>The place of the shot at a zoom of 1.</summary>
    public Vector3 Position { get; } = position;

    /// <summary>The least and the most.</summary>
    public Vector2 ZoomRange { get; } = zoomRange;
    public float Dampening { get; } = dampening;
    public float TouchMultiplier { get; } = touchMultiplier;
    public float Zoom { get; set; } = 1;
    public float ZoomVelocity { get; private set; }

    public float PercentZoomedOut
    {
        get => (Zoom - ZoomRange.X) / (ZoomRange.Y - ZoomRange.X);
        set => Zoom = ZoomRange.X + (ZoomRange.Y - ZoomRange.X) * value;
    }

    public float PercentZoomedIn { get => 1 - PercentZoomedOut; set => PercentZoomedOut = 1 - value; }

    /// <summary>Two fingers, the wheel or the touch pad.</summary>
    public void DoStandardInput(bool isAllowed = true)
    {
        if (returning)
        {
            ZoomVelocity *= Dampening;
            return;
        }
        ApplyForce(isAllowed ? Read() * Clock.SmoothDelta : 0);
    }

    public void ApplyForce(float adj)
    {
        ZoomVelocity += adj;
        var (least, most) = (ZoomRange.X, ZoomRange.Y);
        var margin = (most - least) * Give;
        var z = Math.Clamp(Zoom + ZoomVelocity, least - margin, most + margin);
        var beyond = z - Math.Clamp(z, least, most);
        Zoom = z - beyond * MathF.Min(Clock.SmoothDelta * 10, 1);
        ZoomVelocity *= beyond != 0 ? Dampening * Dampening : Dampening;
    }

    public void Return(float value, float time, Ease ease)
    {
        _return?.Kill();
        returning = value != Zoom;
        if (!returning) return;
        // A second one ends the first, and only the last has the say.
        _return = Tween.To(this, static s => s.Zoom, static (s, zoom) => s.Zoom = zoom, value, time).Ease(ease).OnComplete(() => returning = false);
    }

    /// <summary>Puts a shot there, looking at its parent.</summary>
    public void ComputePosition(Transform t, float scale)
    {
        t.LocalPosition = Position * (Zoom * scale);
        if (t.Object.Parent is { } parent && parent.Transform.Position != t.Position)
            t.Rotation = Angles.Look(parent.Transform.Position - t.Position, parent.Transform.Rotation * Vector3.Up);
    }

    private float Read()
    {
        var touches = Input.Touches;
        if (touches is [{ Phase: TouchPhase.Moved }, { Phase: TouchPhase.Moved }])
        {
            var before = Vector2.Distance(touches[0].Position - touches[0].Delta, touches[1].Position - touches[1].Delta);
            return (Vector2.Distance(touches[0].Position, touches[1].Position) - before) * -TouchMultiplier;
        }
        return Input.Wheel.Y * -WheelStrength;
    }
}
