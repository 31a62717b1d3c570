/// <summary>Has an element cover the window, also where its panel leaves the ends of a very long one free.</summary>
[Attached]
public sealed class Backdrop : ScreenAdapter
{
    protected override void Adapt()
    {
        (Rect.AnchorMin, Rect.AnchorMax, Rect.Pivot) = (Vector2.Half, Vector2.Half, Vector2.Half);
        Rect.SizeDelta = Window.Size / Canvas.Scale;
        // The middle of the window, wherever the parent lies.
        Rect.Position = Vector2.Zero;
    }
}
