/*
 * Sets the scale at the start and again in each late frame, so that it follows the canvas.
 */
namespace Kelm.Scripts.Utility.UISystem;

/// <summary>Scales an element so that it covers the whole canvas.</summary>
[Attached]
public sealed class UIResizer : Component
{
    protected override void OnStarted() => SizeResolution();

    protected override void OnLateFrame() => SizeResolution();

    private void SizeResolution()
    {
        // An element of 100 by 200 in a canvas of 300 by 400 gives 3 and 2, of which 3 is taken;
        // without a canvas the scale is 1.
        var cover = Object.Parent?.GetInParents<Canvas>(includeInactive: true)?.Rect.Size / Rect.Size ?? Vector2.One;
        var scale = MathF.Max(cover.X, cover.Y);
        Transform.LocalScale = new(scale, scale, Transform.LocalScale.Z);
    }
}
