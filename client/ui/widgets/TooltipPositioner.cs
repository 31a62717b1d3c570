/// <summary>Keeps a tooltip at one edge inside another element, however that moves or grows.</summary>
[Attached]
public sealed class TooltipPositioner : Component
{
    private RectTransform? _parent;
    private RectTransform? _tooltip;

    public DockEdge Edge { get; set; }

    /// <summary>The distance from the edge.</summary>
    public float Inset { get; set; }

    /// <summary>The height at the top or bottom, the width at the left or right.</summary>
    public float Size { get; set; } = 48;

    public void SetPosition(RectTransform parent, RectTransform tooltip)
    {
        (_parent, _tooltip) = (parent, tooltip);
        Dock();
    }

    protected override void OnLateFrame() => Dock();

    private void Dock()
    {
        if (_parent is not { Object.IsDestroyed: false } parent || _tooltip is not { Object.IsDestroyed: false } tooltip) return;
        if (tooltip.ParentRect != parent)
        {
            tooltip.Object.SetParent(parent.Object);
            tooltip.Reset();
        }
        var axis = Edge is DockEdge.Left or DockEdge.Right ? 0 : 1;
        // Places are counted from the left and the top.
        tooltip.Place(axis, Edge is DockEdge.Left or DockEdge.Top ? Inset : parent.Size[axis] - Inset - Size, Size);
    }
}

public enum DockEdge { Left, Right, Top, Bottom }
