namespace VirtualList;

/// <summary>Cells of one size in lines.</summary>
public sealed class VirtualGridList : AbstractGridList
{
    private Vector2? _tileSize;

    public Vector2 cellSize { get; set; } = new(100, 100);

    /// <summary>Takes the width of the cells from their template.</summary>
    public bool inheritCellSizeXFromPrefab { get; set; }

    /// <summary>Takes the height of the cells from their template.</summary>
    public bool inheritCellSizeYFromPrefab { get; set; }

    /// <summary>Whether the columns of a vertical grid stand in the middle of the window.</summary>
    public bool centerOnContent { get; set; }

    private Vector2 UsedCellSize => new(
        inheritCellSizeXFromPrefab ? TileSize.X : cellSize.X,
        inheritCellSizeYFromPrefab ? TileSize.Y : cellSize.Y);

    private Vector2 TileSize => _tileSize ??= MeasureTile();

    private float CenteringJustification
    {
        get
        {
            if (!centerOnContent || ScrollAxis == 0) return 0;
            return (Viewport.Width - (PaddingForAxis(0) + UsedCellSize.X * limit + spacing.X * (limit - 1))) * 0.5f;
        }
    }

    protected override void OnInvalidate() => SetContentLength(UsedCellSize[ScrollAxis] * LineCount + spacing[ScrollAxis] * Math.Max(LineCount - 1, 0)
        + PaddingForAxis(ScrollAxis) + PaddingBehind(ScrollAxis));

    protected override void PositionCell(SceneObject view, int index)
    {
        var (along, across, cell) = (ScrollAxis, 1 - ScrollAxis, UsedCellSize);
        view.Rect.Place(along, StartOf(index), cell[along]);
        view.Rect.Place(across, CenteringJustification + PaddingForAxis(across) + (cell[across] + spacing[across]) * (index % limit), cell[across]);
    }

    protected override (int, int) CalculateRawIndices(Rect window)
    {
        var cell = UsedCellSize[ScrollAxis];
        var (start, step) = (window.Min[ScrollAxis] - PaddingForAxis(ScrollAxis), cell + spacing[ScrollAxis]);
        return (limit * (int)MathF.Floor(start / step), limit * (int)MathF.Ceiling((start + window.Size[ScrollAxis] + cell) / step));
    }

    protected override Vector2 GetCenteredScrollPosition(int index) => Center(StartOf(index), UsedCellSize[ScrollAxis]);

    private float StartOf(int index) => PaddingForAxis(ScrollAxis) + (UsedCellSize[ScrollAxis] + spacing[ScrollAxis]) * (index / limit);
}
