namespace VirtualList;

/// <summary>Rows of one height, one below the other.</summary>
public sealed class VirtualVerticalList : VirtualLineList
{
    protected override int ScrollAxis => 1;
}
