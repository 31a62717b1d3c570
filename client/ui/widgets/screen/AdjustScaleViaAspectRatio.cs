/// <summary>Scales an element as the window becomes longer.</summary>
public sealed class AdjustScaleViaAspectRatio : ScreenAdapter
{
    public float squareAspect { get; set; } = 1.3f;
    public float maxRectangleAspect { get; set; } = 2.77f;
    /// <summary>
    /// While both scales stay at one, every adaptation sets the element to one.
    /// </summary>
    public Vector3 squareAspectScale { get; set; } = Vector3.One;
    public Vector3 rectangleAspectScale { get; set; } = Vector3.One;

    /// <summary>
    /// With the default aspects, a window of 2.035 lies halfway and gets the mean of both scales.
    /// </summary>
    protected override void Adapt() => Transform.LocalScale =
        Vector3.Lerp(squareAspectScale, rectangleAspectScale, WindowAspect.Remap(squareAspect, maxRectangleAspect, 0, 1));
}
