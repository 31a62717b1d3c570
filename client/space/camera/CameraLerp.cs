/// <summary>Keeps a camera so far behind its parent, which turns it.</summary>
public sealed class CameraLerp : Component
{
    private const float Nearest = 1.13f, Way = 3.13f, LeastZoom = 0.6f;

    /// <summary>Along the way that it looks.</summary>
    public float offset { get; set; }

    /// <summary>Ships that let the camera come less near are larger, so it draws back.</summary>
    public static float CalculateZOffset(float zoomMin) => Nearest - Way * Math.Clamp(zoomMin - LeastZoom, 0, 1);

    protected override void OnFrame() => Transform.LocalPosition = new(0, 0, offset);
}
