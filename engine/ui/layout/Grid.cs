namespace Engine;

/// <summary>Places its children in cells of one size, row by row from the top left.</summary>
public sealed class Grid : LayoutGroup
{
    private float? _rowGap;

    /// <summary>The width of a cell; 0 has the columns share the width of the grid.</summary>
    public float CellWidth { get; set => Set(ref field, value); } = 100;

    /// <summary>The height of a cell; 0 takes that of the highest child.</summary>
    public float CellHeight { get; set => Set(ref field, value); } = 100;

    /// <summary>How many cells a row has; 0 for as many as fit.</summary>
    public int Columns { get; set => Set(ref field, value); }

    /// <summary>The gap between rows; the same as <see cref="LayoutGroup.Gap"/> until it is set.</summary>
    public float RowGap { get => _rowGap ?? Gap; set => Set(ref _rowGap, value); }

    /// <summary>Where the columns stand in a grid that is wider than they are.</summary>
    public Align Align { get; set => Set(ref field, value); } = Align.Start;

    protected override LayoutSize MeasureItems(int axis)
    {
        var (before, after) = Edges(axis);
        if (axis == 1)
        {
            var rows = (Items.Length + PerRow - 1) / PerRow;
            return LayoutSize.Fixed(before + after + rows * Height + Math.Max(0, rows - 1) * RowGap);
        }
        var (least, wanted) = (MathF.Max(0, CellWidth), MathF.Max(0, CellWidth));
        if (CellWidth <= 0)
            foreach (var item in Items) (least, wanted) = (MathF.Max(least, item.Width.Min), MathF.Max(wanted, item.Width.Preferred));
        var columns = Columns > 0 ? Columns : Math.Max(1, Items.Length);
        float Room(float cell, int count) => before + after + count * cell + (count - 1) * Gap;
        return new(Room(least, Columns > 0 ? Columns : 1), Room(wanted, columns));
    }

    protected override void PlaceItems(int axis)
    {
        var perRow = PerRow;
        var (size, step) = axis == 0 ? (Width, Width + Gap) : (Height, Height + RowGap);
        var start = Edges(axis).Before;
        if (axis == 0)
        {
            var left = Inner(0) - perRow * size - (perRow - 1) * Gap;
            start += Align switch { Align.Center => left / 2, Align.End => left, _ => 0 };
        }
        for (var i = 0; i < Items.Length; i++)
            Items[i].Rect.Place(axis, start + (axis == 0 ? i % perRow : i / perRow) * step, size);
    }

    private int PerRow => Columns > 0 ? Columns
        : CellWidth <= 0 ? Math.Max(1, Items.Length)
        : Math.Max(1, (int)((Inner(0) + Gap + 0.01f) / (CellWidth + Gap)));

    private float Width => CellWidth > 0 ? CellWidth : MathF.Max(0, (Inner(0) - (PerRow - 1) * Gap) / PerRow);

    private float Height
    {
        get
        {
            if (CellHeight > 0) return CellHeight;
            var highest = 0f;
            foreach (var item in Items) highest = MathF.Max(highest, item.Height.Preferred);
            return highest;
        }
    }
}
