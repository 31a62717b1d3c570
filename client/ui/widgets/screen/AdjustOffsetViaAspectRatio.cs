/// <summary>Moves an element from one place to another as the window becomes longer.</summary>
public sealed class AdjustOffsetViaAspectRatio : ScreenAdapter
{
    public float squareAspect { get; set; } = 1.3f;
    public float maxRectangleAspect { get; set; } = 2.77f;
    public Vector2 originalOffset { get; set; }
    public Vector2 squareAspectValue { get; set; }
    public Vector2 rectangleAspectValue { get; set; }

    protected override void Adapt() => Rect.AnchoredPosition =
        originalOffset + Vector2.Lerp(squareAspectValue, rectangleAspectValue, WindowAspect.Remap(squareAspect, maxRectangleAspect, 0, 1));
}
