namespace VirtualList;

/// <summary>Cells of one length in a single line; what <see cref="VirtualVerticalList"/> and <see cref="VirtualHorizontalList"/> share.</summary>
public abstract class VirtualLineList : AbstractVirtualList
{
    /// <summary>The length of a cell in the direction of the list.</summary>
    public float cellSize { get; set; }

    /// <summary>The gap between two cells.</summary>
    public float spacing { get; set; }

    /// <summary>Whether a list that is shorter than its window stands in the middle of it.</summary>
    public bool centerOnContent { get; set; }

    private float Step => cellSize + spacing;

    private float Length => cellSize * ItemCount + PaddingForAxis(ScrollAxis) + PaddingBehind(ScrollAxis) + spacing * Math.Max(ItemCount - 1, 0);

    protected override void OnRectChanged()
    {
        base.OnRectChanged();
        if (centerOnContent) Invalidate();
    }

    protected override void OnInvalidate() => SetContentLength(centerOnContent ? Math.Max(Length, Viewport.Size[ScrollAxis]) : Length);

    protected override void PositionCell(SceneObject view, int index)
    {
        var across = 1 - ScrollAxis;
        view.Rect.Place(ScrollAxis, StartOf(index), cellSize);
        view.Rect.Stretch(across, PaddingForAxis(across), PaddingBehind(across));
    }

    protected override (int, int) CalculateRawIndices(Rect window)
    {
        var start = window.Min[ScrollAxis] - StartOf(0);
        return ((int)(start / Step), (int)((start + window.Size[ScrollAxis] + cellSize) / Step));
    }

    protected override Vector2 GetCenteredScrollPosition(int index) => Center(StartOf(index), cellSize);

    protected float StartOf(int index) =>
        PaddingForAxis(ScrollAxis) + Step * index + (centerOnContent ? Math.Max(0, (Viewport.Size[ScrollAxis] - Length) / 2) : 0);
}
