/// <summary>Circles what it looks at while the player pulls the picture around.</summary>
public sealed class RotatingCameraScript : Component
{
    private const float PullScale = 0.02f;

    private float x, y;

    public Transform? target { get; set; }

    /// <summary>How fast it follows.</summary>
    public float rotSpeed { get; set; } = 6;
    public bool canRot { get; set; } = true;
    public float xSpeed { get; set; } = 175;
    public float ySpeed { get; set; } = 75;
    public float distance { get; set; } = 1.5f;

    public void Toggle() => canRot = !canRot;

    protected override void OnStarted() => (x, y) = (Angles.FromRotation(Transform.Rotation).Y, Angles.FromRotation(Transform.Rotation).X);

    protected override void OnFrame()
    {
        if (target is null) return;
        if (canRot) (x, y) = (x + Pull.X * xSpeed * PullScale, Math.Clamp(y - Pull.Y * ySpeed * PullScale, -85, 85));
        var rotation = canRot ? Angles.ToRotation(new(y, x, 0)) : Transform.Rotation;
        Transform.Position = Vector3.Lerp(Transform.Position, target.Position - rotation * Vector3.Forward * distance, Math.Clamp(rotSpeed * Clock.Delta, 0, 1));
        if (canRot) Transform.Rotation = rotation;
    }

    /// <summary>How far a finger or the mouse has pulled in this frame. What begins on the interface belongs to that.</summary>
    private static Vector2 Pull =>
        Input.Touches is [{ Phase: TouchPhase.Moved } touch] ? Pointer.IsHeldByUi(touch.Id) ? Vector2.Zero : touch.Delta * 0.1f
        : Input.IsDown(MouseButton.Left) && !Pointer.IsHeldByUi() ? Input.MouseDelta * 0.1f : Vector2.Zero;
}
