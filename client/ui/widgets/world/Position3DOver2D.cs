/// <summary>Keeps a thing of the world where a camera sees it over an interface element.</summary>
public sealed class Position3DOver2D : Component
{
    public RectTransform? Position2D { get; set; }
    public Camera? Camera3D { get; set; }
    public float ZOffset { get; set; }

    protected override void OnLateFrame()
    {
        if (Position2D is null || Camera3D.Live() is not { } camera) return;
        Transform.Position = camera.ToWorld(Position2D.Position) + new Vector3(0, 0, ZOffset);
    }
}
