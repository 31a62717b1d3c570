namespace VirtualList;

/// <summary>
/// Cells of one size in lines. With a <see cref="AbstractGridList.limit"/> of 0 there are as many in a line as fit, and they share
/// what is left over.
/// </summary>
public sealed class VirtualGridList : AbstractGridList
{
    private Vector2? _tileSize;
    private int _perLine;

    public Vector2 cellSize { get; set; } = new(100, 100);

    /// <summary>Takes the width of the cells from their template.</summary>
    public bool inheritCellSizeXFromPrefab { get; set; }

    /// <summary>Takes the height of the cells from their template.</summary>
    public bool inheritCellSizeYFromPrefab { get; set; }

    /// <summary>Whether the columns of a vertical grid stand in the middle of the window.</summary>
    public bool centerOnContent { get; set; }

    protected override int PerLine
    {
        get
        {
            if (limit > 0) return limit;
            var across = 1 - ScrollAxis;
            return Math.Max(1, (int)((Room + spacing[across] + 0.01f) / (LeastCellSize[across] + spacing[across])));
        }
    }

    /// <summary>What a line has for its cells.</summary>
    private float Room => Viewport.Size[1 - ScrollAxis] - PaddingForAxis(1 - ScrollAxis) - PaddingBehind(1 - ScrollAxis);

    private Vector2 LeastCellSize => new(
        inheritCellSizeXFromPrefab ? TileSize.X : cellSize.X,
        inheritCellSizeYFromPrefab ? TileSize.Y : cellSize.Y);

    private Vector2 UsedCellSize
    {
        get
        {
            if (limit > 0) return LeastCellSize;
            var gap = spacing[1 - ScrollAxis];
            var share = (Room + gap) / PerLine - gap;
            return ScrollAxis == 0 ? LeastCellSize with { Y = share } : LeastCellSize with { X = share };
        }
    }

    private Vector2 TileSize => _tileSize ??= MeasureTile();

    private float CenteringJustification
    {
        get
        {
            if (!centerOnContent || ScrollAxis == 0 || limit == 0) return 0;
            return (Viewport.Width - (PaddingForAxis(0) + UsedCellSize.X * limit + spacing.X * (limit - 1))) * 0.5f;
        }
    }

    protected override void OnRectChanged()
    {
        // Every item has moved to another line.
        if (_perLine > 0 && _perLine != PerLine) Invalidate();
        base.OnRectChanged();
    }

    protected override void OnInvalidate()
    {
        _perLine = PerLine;
        SetContentLength(UsedCellSize[ScrollAxis] * LineCount + spacing[ScrollAxis] * Math.Max(LineCount - 1, 0)
            + PaddingForAxis(ScrollAxis) + PaddingBehind(ScrollAxis));
    }

    protected override void PositionCell(SceneObject view, int index)
    {
        var (along, across, cell) = (ScrollAxis, 1 - ScrollAxis, UsedCellSize);
        view.Rect.Place(along, StartOf(index), cell[along]);
        view.Rect.Place(across, CenteringJustification + PaddingForAxis(across) + (cell[across] + spacing[across]) * (index % PerLine), cell[across]);
    }

    protected override (int, int) CalculateRawIndices(Rect window)
    {
        var cell = UsedCellSize[ScrollAxis];
        var (start, step) = (window.Min[ScrollAxis] - PaddingForAxis(ScrollAxis), cell + spacing[ScrollAxis]);
        return (PerLine * (int)MathF.Floor(start / step), PerLine * (int)MathF.Ceiling((start + window.Size[ScrollAxis] + cell) / step));
    }

    protected override Vector2 GetCenteredScrollPosition(int index) => Center(StartOf(index), UsedCellSize[ScrollAxis]);

    private float StartOf(int index) => PaddingForAxis(ScrollAxis) + (UsedCellSize[ScrollAxis] + spacing[ScrollAxis]) * (index / PerLine);
}
