namespace Engine;

public enum AspectMode
{
    /// <summary>The height follows the width.</summary>
    Height,

    /// <summary>The width follows the height.</summary>
    Width,

    /// <summary>The element is as large as the parent allows.</summary>
    Inside,

    /// <summary>The element is as small as covers the parent.</summary>
    Cover,
}

/// <summary>Keeps the proportion of an element's sides.</summary>
[Attached]
public sealed class AspectFitter : Component, ILayoutSized
{
    /// <summary>The width divided by the height.</summary>
    public float Ratio { get; set { field = value; Changed(); } } = 1;

    public AspectMode Mode { get; set { field = value; Changed(); } }

    public LayoutSize MeasureWidth() => Mode == AspectMode.Width ? LayoutSize.Fixed(Rect.Height * Ratio) : default;

    public LayoutSize MeasureHeight(float width) => Mode == AspectMode.Height && Ratio > 0 ? LayoutSize.Fixed(width / Ratio) : default;

    protected override void OnEnabled()
    {
        Rect.Aspect = this;
        Changed();
    }

    protected override void OnDisabled() => Rect.Aspect = null;

    protected override void OnRectChanged() => Changed();

    protected override void OnParentChanged() => Changed();

    internal void Apply()
    {
        if (Ratio <= 0) return;
        switch (Mode)
        {
            case AspectMode.Height: Rect.Height = Rect.Width / Ratio; break;
            case AspectMode.Width: Rect.Width = Rect.Height * Ratio; break;
            default:
                if (Rect.ParentRect is not { } parent) return;
                // Spanning the parent, the element hears of it when the parent changes its size.
                (Rect.AnchorMin, Rect.AnchorMax, Rect.AnchoredPosition) = (Vector2.Zero, Vector2.One, Vector2.Zero);
                var fitsWidth = parent.Width / Ratio <= parent.Height == (Mode == AspectMode.Inside);
                Rect.Size = fitsWidth ? new(parent.Width, parent.Width / Ratio) : new(parent.Height * Ratio, parent.Height);
                break;
        }
    }

    private void Changed()
    {
        if (IsRunning) Layout.MarkChanged(Rect);
    }
}
