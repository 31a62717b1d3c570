namespace VirtualList;

/// <summary>Lines of several cells, one after the other in the direction of scrolling.</summary>
public abstract class AbstractGridList : AbstractVirtualList
{
    /// <summary>The direction of scrolling. A change counts from the next <see cref="AbstractVirtualList.Invalidate"/> on.</summary>
    public Axis axis { get; set; } = Axis.Vertical;

    public Vector2 spacing { get; set; }

    /// <summary>How many cells stand in a line: the columns of a vertical grid, the rows of a horizontal one.</summary>
    public int limit { get; set; } = 1;

    /// <summary>How many there are in a line at present.</summary>
    protected virtual int PerLine => limit;

    protected override int ScrollAxis => (int)axis;

    protected int LineCount => (ItemCount + PerLine - 1) / PerLine;
}
