/*
 * Places a tooltip beside a target and compares world rectangles, first for the free-floating kind
 * and then for one docked to an edge.
 */
namespace Tests;

public class TooltipTests : EngineTest
{
    private readonly RectTransform _target;
    private readonly RectTransform _tooltip;

    public TooltipTests() =>
        (_target, _tooltip) = (new SceneObject("target", isRect: true).Rect, new SceneObject("tooltip", isRect: true).Rect);

    /// <summary>The window is 1920 by 1080 units, the target 100 by 100 and the tooltip 400 by 200; places are their middles.</summary>
    [Theory]
    [InlineData(0, 0, 0, 150)]
    [InlineData(-900, 0, -640, 150)]
    [InlineData(900, 0, 640, 150)]
    [InlineData(0, -500, 0, -340)]
    [InlineData(0, 500, 0, 340)]
    [InlineData(-900, 500, -640, 340)]
    public void ATooltipAvoidsTheEdges(float x, float y, float left, float up)
    {
        // In the middle the tooltip stands right on the target, its lower edge at 50. With the
        // target at x = -900, whose right edge is -850, it moves aside until its left edge is at
        // -840.
        Place(x, y, new(400, 200));
        Assert.Equal((left, up), (_tooltip.WorldRect.Center.X, _tooltip.WorldRect.Center.Y));
        Assert.False(_tooltip.Overlaps(_target));
    }

    [Fact]
    public void ATooltipThatOnlyMovesSidewaysStaysInTheWindow()
    {
        Place(0, 400, new(400, 600), moveY: false);
        // Without vertical moves it may cover the target, but its top stays 10 below the window's
        // edge at 540. One larger than the window is centred.
        Assert.Equal(530, _tooltip.WorldRect.Top);
        Place(0, 0, new(3000, 2000));
        Assert.Equal((0f, 0f), (_tooltip.WorldRect.Center.X, _tooltip.WorldRect.Center.Y));
    }

    /// <summary>The element is 600 by 400 units around its pivot.</summary>
    [Theory]
    [InlineData(DockEdge.Left, -290, -240)]
    [InlineData(DockEdge.Right, 240, 290)]
    [InlineData(DockEdge.Top, 140, 190)]
    [InlineData(DockEdge.Bottom, -190, -140)]
    public void ADockedTooltipStaysAtItsEdge(DockEdge edge, float from, float to)
    {
        var positioner = _tooltip.Object.Add<TooltipPositioner>();
        (positioner.Edge, positioner.Inset, positioner.Size) = (edge, 10, 50);
        _target.Size = new(300, 200);
        positioner.SetPosition(_target, _tooltip);
        // The target grows after placing, so the right result needs the position to be worked out
        // again in the next frame. Left then gives -300 + 10 = -290, and 50 more is -240.
        _target.Size = new(600, 400);
        Frames();
        var placed = _tooltip.WorldRect;
        Assert.Equal((from, to), edge is DockEdge.Left or DockEdge.Right ? (placed.Left, placed.Right) : (placed.Bottom, placed.Top));
    }

    private void Place(float x, float y, Vector2 size, bool moveY = true)
    {
        // `GetOrAdd` lets a test place the same tooltip twice.
        _target.Position = new(x, y, 0);
        (_tooltip.Pivot, _tooltip.Size) = (new(0.5f, 0), size);
        _tooltip.Object.GetOrAdd<UITooltip>().SetPosition(_target, _tooltip, moveY);
    }
}
