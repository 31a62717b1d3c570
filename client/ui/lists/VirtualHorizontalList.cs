namespace VirtualList;

/// <summary>Cells of one width, side by side.</summary>
public sealed class VirtualHorizontalList : VirtualLineList
{
    protected override int ScrollAxis => 0;
}
