/// <summary>Puts a tooltip beside the element that it explains: above it in the middle, and at another side near the window's edges.</summary>
[Attached]
public sealed class UITooltip : Component
{
    private const float Gap = 10;

    /// <param name="target">The element that is explained.</param>
    /// <param name="tooltip">What is placed, by its pivot.</param>
    /// <param name="moveY">Whether it may also lie above or below the target. Otherwise it begins at the target's upper edge.</param>
    public void SetPosition(RectTransform target, RectTransform tooltip, bool moveY = true)
    {
        // A tooltip has the size of its text, which may be new.
        Layout.Force(tooltip);
        var window = Window.Size / Canvas.Scale;
        var (around, size) = (target.WorldRect, tooltip.WorldRect.Size);
        var pivot = target.Position.XY;
        var x = Beside(pivot.X, window.X, around.Left, around.Right, size.X, tooltip.Pivot.X) ?? around.Center.X;
        var y = (moveY ? Beside(pivot.Y, window.Y, around.Bottom, around.Top, size.Y, tooltip.Pivot.Y) : null) ?? around.Top;
        tooltip.Position = new(Inside(x, window.X, size.X, tooltip.Pivot.X), Inside(y, window.Y, size.Y, tooltip.Pivot.Y), tooltip.Position.Z);
    }

    /// <summary>The place behind the target, or before it, when the tooltip would not fit around its pivot; null when it does.</summary>
    private static float? Beside(float pivot, float window, float from, float to, float size, float ownPivot)
    {
        if (pivot - size / 2 < -window / 2) return to + size * ownPivot + Gap;
        if (pivot + size / 2 > window / 2) return from - size * (1 - ownPivot) - Gap;
        return null;
    }

    /// <summary>The nearest place at which nothing is cut off.</summary>
    private static float Inside(float place, float window, float size, float pivot)
    {
        var (lowest, highest) = (-window / 2 + size * pivot + Gap, window / 2 - size * (1 - pivot) - Gap);
        return lowest > highest ? (lowest + highest) / 2 : Math.Clamp(place, lowest, highest);
    }
}
