/*
 * Checks the layout engine against numbers worked out by hand. The tests build small trees under a
 * root of 1000 x 600, with Make for the groups and Element for their children, and measure the
 * outcome mostly with Across and Down. Layout happens at once through Layout.Force or by itself in
 * a frame, so a change is followed by one of the two before the next check.
 */
namespace Tests;

public class LayoutTests : EngineTest
{
    private readonly SceneObject _root;

    public LayoutTests()
    {
        _root = new("root", isRect: true);
        _root.Rect.Size = new(1000, 600);
    }

    [Fact]
    public void ARowSharesItsRoom()
    {
        var row = Make<Row>(_root, 1000, 100);
        (row.Padding, row.Gap) = (new(10, 20, 30, 40), 10);
        var icon = Element(row.Object, width: 50, height: 30);
        var text = Element(row.Object, grow: 1);
        var other = Element(row.Object, width: 100, grow: 2);
        Layout.Force(row.Rect);

        // 1000 less 40 of padding, 20 of gaps and 150 of wishes leaves 790 to share.
        Assert.Equal((10f, 50f), Across(icon));
        // Weights 1 and 2 split the 790 in thirds. The text begins at 10 + 50 + 10 = 70, the other
        // one after that third and one more gap.
        Assert.Equal((70f, 790 / 3f), Across(text), Near);
        Assert.Equal((80 + 790 / 3f, 100 + 790 * 2 / 3f), Across(other), Near);
        // Inside the padding 40 high: one with a height of its own stands in the middle, the others fill it.
        Assert.Equal((25f, 30f), Down(icon));
        Assert.Equal((20f, 40f), Down(text));

        // An inactive element takes its gap along: 1000 - 40 - 10 - 150 = 800 is left, and with
        // its own 100 the other one gets 900.
        text.SetActive(false);
        Layout.Force(row.Rect);
        Assert.Equal((70f, 900f), Across(other), Near);
    }

    /// <summary>
    /// Two elements of 100 leave 600 of the 800 over. Center puts half of that in front, End all of
    /// it, and Stretch gives each element 300 more although neither has a weight to grow.
    /// </summary>
    [Theory]
    [InlineData(Align.Start, 0, 100)]
    [InlineData(Align.Center, 300, 100)]
    [InlineData(Align.End, 600, 100)]
    [InlineData(Align.Stretch, 0, 400)]
    public void WhatIsLeftOverGoesWhereToldTo(Align justify, float first, float size)
    {
        var row = Make<Row>(_root, 800, 100);
        (row.Justify, row.Gap) = (justify, 0);
        var (a, b) = (Element(row.Object, width: 100), Element(row.Object, width: 100));
        Layout.Force(row.Rect);
        Assert.Equal((first, size), Across(a));
        Assert.Equal((first + size, size), Across(b));
    }

    [Fact]
    public void ShortOfRoomElementsShrinkToTheirMinimum()
    {
        var column = Make<Column>(_root, 100, 150);
        // In 150 there are 50 missing. An element without a MinHeight keeps its Height, so soft
        // alone gives way, down to 50. In 40 it stops at its 20, and the column overflows.
        var hard = Element(column.Object, height: 100);
        var soft = Element(column.Object, height: 100);
        soft.Get<LayoutElement>()!.MinHeight = 20;
        Frames();
        Assert.Equal((100f, 50f), Down(soft));
        column.Rect.Height = 40;
        Frames();
        Assert.Equal((0f, 100f), Down(hard));
        Assert.Equal((100f, 20f), Down(soft));
    }

    [Fact]
    public void TheHeightOfWrappedContentFollowsItsWidth()
    {
        // A page that fits its content, as in a scroll view; the paragraph covers 20,000 square units.
        var page = Make<Column>(_root, 400, 10);
        page.Object.Add<FitContent>();
        var box = Make<Row>(page.Object, 1, 1);
        box.Padding = new(0, 5, 0, 5);
        var paragraph = new SceneObject("paragraph", box.Object);
        paragraph.Add<Paragraph>().Area = 20_000;
        var below = Element(page.Object, height: 30);
        // The paragraph is 20,000 / 400 = 50 high and the box adds 5 above and below, so the next
        // element begins at 60 and the page ends at 90. At a width of 200 the paragraph takes 100,
        // and the sum is 140.
        Frames();
        Assert.Equal(400, box.Rect.Width);
        Assert.Equal(50, paragraph.Rect.Height);
        Assert.Equal((60f, 30f), Down(below));
        Assert.Equal(90, page.Rect.Height);

        page.Rect.Width = 200;
        Layout.Force(page.Rect);
        Assert.Equal((110f, 30f), Down(below));
        Assert.Equal(140, page.Rect.Height);

        paragraph.Get<Paragraph>()!.Area = 2_000;
        // Area is a plain property that tells nobody of a change, so the layout has to be told.
        // Then 2,000 / 200 + 10 + 30 = 50.
        Layout.MarkChanged(paragraph.Rect);
        Frames();
        Assert.Equal(50, page.Rect.Height);
    }

    [Fact]
    public void ForcingInnermostRectangleSettlesTheOuterOnesFirst()
    {
        var outer = Make<Row>(_root, 900, 100);
        var left = Element(outer.Object, grow: 1);
        Element(outer.Object, grow: 2);
        // The panel between the two layouts is held by its anchors alone.
        var panel = new SceneObject("panel", left);
        panel.Rect.Fill(10, 10, 10, 10);
        var inner = panel.Add<Column>();
        var leaf = Element(inner.Object, height: 20);
        // Outer gives left 900 / 3 = 300, and the panel's margins leave 280 of it. Were the inner
        // column settled first, the leaf would get a width from before outer had run.
        Layout.Force(leaf.Rect);
        Assert.Equal(280, leaf.Rect.Width);
    }

    [Fact]
    public void GridsFillTheirRows()
    {
        var grid = Make<Grid>(_root, 350, 10);
        (grid.CellWidth, grid.CellHeight, grid.Gap, grid.RowGap) = (100, 50, 10, 20);
        grid.Object.Add<FitContent>();
        var cells = Enumerable.Range(0, 7).Select(_ => new SceneObject("cell", grid.Object)).ToArray();
        // Three cells and two gaps take 320 of the 350, a fourth would need 430. So cells[5] is
        // the third in the second row, and seven cells make three rows: 3 * 50 + 2 * 20 = 190.
        Frames();
        Assert.Equal((220f, 100f), Across(cells[5]));
        Assert.Equal((70f, 50f), Down(cells[5]));
        Assert.Equal(190, grid.Rect.Height);

        (grid.Columns, grid.CellWidth) = (2, 0);
        // With a fixed number of columns and no cell width, the cells share the row: (350 - 10) /
        // 2 = 170. Seven cells now need four rows, 4 * 50 + 3 * 20 = 260.
        Frames();
        Assert.Equal((180f, 170f), Across(cells[5]));
        Assert.Equal(260, grid.Rect.Height);

        cells[0].DestroyNow();
        Frames();
        Assert.Equal((0f, 170f), Across(cells[5]));
        Assert.Equal(190, grid.Rect.Height);
    }

    [Fact]
    public void ElementsThatComeGoAndMoveAreNoticed()
    {
        var column = Make<Column>(_root, 100, 500);
        var other = Make<Column>(_root, 100, 500);
        var (a, b, c) = (Element(column.Object, height: 10), Element(column.Object, height: 20), Element(column.Object, height: 40));
        Frames();
        Assert.Equal(30, Down(c).Start);
        c.SiblingIndex = 0;
        Frames();
        Assert.Equal(40, Down(a).Start);
        c.SetParent(other.Object);
        Frames();
        Assert.Equal((0, 0), (Down(a).Start, Down(c).Start));
        // An ignored element leaves the flow: b moves up to 0, and a keeps the position set by
        // hand.
        a.Get<LayoutElement>()!.Ignore = true;
        a.Rect.AnchoredPosition = new(7, 7);
        Frames();
        Assert.Equal(0, Down(b).Start);
        Assert.Equal(new Vector2(7, 7), a.Rect.AnchoredPosition);
    }

    /// <summary>
    /// The ratio is width by height. From 200 x 300, Height keeps the width and takes 200 / 2 =
    /// 100, Width keeps the height and takes 300 * 2 = 600. Inside and Cover go by the parent's 800
    /// x 600.
    /// </summary>
    [Theory]
    [InlineData(AspectMode.Inside, 800, 400)]
    [InlineData(AspectMode.Cover, 1200, 600)]
    [InlineData(AspectMode.Height, 200, 100)]
    [InlineData(AspectMode.Width, 600, 300)]
    public void ProportionsAreKept(AspectMode mode, float width, float height)
    {
        var o = new SceneObject("picture", _root);
        o.Rect.Size = new(200, 300);
        var fitter = o.Add<AspectFitter>();
        (fitter.Ratio, fitter.Mode) = (2, mode);
        _root.Rect.Size = new(800, 600);
        Frames();
        Assert.Equal(new Vector2(width, height), o.Rect.Size);
        _root.Rect.Size = new(400, 300);
        Frames();
        // Height and Width do not follow the parent, so halving the root leaves them as they are.
        // The comparison relies on the enum's order, in which both have to come before Inside.
        if (mode < AspectMode.Inside) return;
        Assert.Equal(new Vector2(width, height) / 2, o.Rect.Size);
    }

    [Fact]
    public void AnUnchangedLayoutCostsNothing()
    {
        var page = Make<Column>(_root, 900, 900);
        for (var i = 0; i < 50; i++)
        {
            var row = new SceneObject("row", page.Object).Add<Row>();
            for (var j = 0; j < 10; j++) Element(row.Object, width: 10, height: 10);
        }
        Frames(2);
        // The frames before have settled the new tree, so the run below finds nothing to do. The
        // counter covers this thread alone.
        var before = GC.GetAllocatedBytesForCurrentThread();
        Layout.Run();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    private static T Make<T>(SceneObject parent, float width, float height) where T : LayoutGroup, new()
    {
        var o = new SceneObject(typeof(T).Name, parent);
        o.Rect.Size = new(width, height);
        return o.Add<T>();
    }

    /// <summary>
    /// A negative width or height stands for no wish: along the row it counts as 0 before growing,
    /// and across it the element fills the room.
    /// </summary>
    private static SceneObject Element(SceneObject parent, float width = -1, float height = -1, float grow = 0)
    {
        var o = new SceneObject("element", parent);
        var element = o.Add<LayoutElement>();
        (element.Width, element.Height, element.Grow) = (width, height, grow);
        return o;
    }

    /// <summary>Distance from the parent's left, and width.</summary>
    private static (float Start, float Size) Across(SceneObject o) =>
        (o.Rect.WorldRect.Left - o.Rect.ParentRect!.WorldRect.Left, o.Rect.Width);

    /// <summary>Distance from the parent's top, and height.</summary>
    private static (float Start, float Size) Down(SceneObject o) =>
        (o.Rect.ParentRect!.WorldRect.Top - o.Rect.WorldRect.Top, o.Rect.Height);

    private static bool Near((float, float) a, (float, float) b) =>
        MathF.Abs(a.Item1 - b.Item1) < 0.01f && MathF.Abs(a.Item2 - b.Item2) < 0.01f;

    /// <summary>
    /// Content whose height follows from the width it is given, as with wrapped text. A width of 0
    /// would make that height infinite.
    /// </summary>
    private sealed class Paragraph : Component, ILayoutSized
    {
        public float Area { get; set; }
        public LayoutSize MeasureWidth() => new(0, Area);
        public LayoutSize MeasureHeight(float width) => LayoutSize.Fixed(Area / width);
    }
}
