namespace Engine;

/// <summary>How much room something wants along one axis: it never gets less than the minimum.</summary>
public readonly record struct LayoutSize(float Min, float Preferred)
{
    public static LayoutSize Fixed(float size) => new(size, size);
}

/// <summary>
/// A component that knows how large its element should be in a layout. Whoever implements it calls
/// <see cref="Layout.MarkChanged"/> when the answer changes.
/// </summary>
public interface ILayoutSized
{
    LayoutSize MeasureWidth();

    /// <summary>Asked after the width is settled, since a text that wraps depends on it.</summary>
    LayoutSize MeasureHeight(float width);
}
