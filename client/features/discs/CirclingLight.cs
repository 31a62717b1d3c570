/// <summary>Goes round the place where it began, in an ellipse.</summary>
public sealed class CirclingLight : Component
{
    private float time;
    private float centerX, centerY, centerZ;

    public float radiusX { get; set; } = 34;
    public float radiusZ { get; set; } = 25;
    public float speed { get; set; } = 0.45f;

    protected override void OnCreated() => (centerX, centerY, centerZ) = (Transform.Position.X, Transform.Position.Y, Transform.Position.Z);

    protected override void OnFrame()
    {
        time += Clock.Delta * speed;
        // At time 0 the offset is (0, -radiusZ), so the light starts on the ellipse and not at its
        // centre. With speed 0.45 a round takes 2π / 0.45, about 14 units of Clock.Delta.
        Transform.Position = new(centerX + MathF.Sin(time) * radiusX, centerY, centerZ - MathF.Cos(time) * radiusZ);
    }
}
