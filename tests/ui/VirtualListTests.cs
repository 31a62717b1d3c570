/*
 * Checks lists that create cells only for the items in view, by scrolling them and comparing index
 * ranges, positions and the order in which items are filled. `Make` builds a list with a view of
 * 500 by 500, `Scroll` moves its content and runs a frame, and `Cells` and `PlaceOf` read the
 * result. `Lines` is the source: it records each item it fills and can choose templates, set
 * heights, fail, or act on the list in the middle of filling. Expected numbers follow from the
 * view of 500 and cells of mostly 100 units.
 */
using VirtualList;

namespace Tests;

public class VirtualListTests : PanelTest
{
    private readonly SceneObject _canvas;

    public VirtualListTests()
    {
        // Both templates have the same size, so tests tell them apart by name alone. `Make` uses
        // `LineRow`, and the source can ask for `HeadRow`.
        Write("templates/LineRow", """<Box rect="top-left 0 0 200 100"/>""");
        Write("templates/HeadRow", """<Box rect="top-left 0 0 200 100"/>""");
        _canvas = new("canvas", isRect: true);
        _canvas.Add<Canvas>();
    }

    [Theory]
    [InlineData(0f, 2, 0, 8)]
    [InlineData(1000f, 0, 10, 16)]
    [InlineData(1000f, 2, 8, 18)]
    [InlineData(1050f, 0, 10, 16)]
    [InlineData(9500f, 2, 93, 100)]
    public void ALineHasCellsOnlyForWhatIsInView(float scrolled, int buffer, int start, int end)
    {
        // The end is exclusive. Scrolled to 1000, the view reaches 1500 and items 10 to 15 have
        // cells; a buffer of 2 widens that to 8 and 18. At 9500 the end would be 103 but stops at
        // the count of 100.
        foreach (var isVertical in new[] { true, false })
        {
            VirtualLineList list = isVertical
                ? Make<VirtualVerticalList>(l => (l.cellSize, l.buffer) = (100, buffer))
                : Make<VirtualHorizontalList>(l => (l.cellSize, l.buffer) = (100, buffer));
            list.SetSource(new Lines(100));
            Scroll(list, scrolled);
            Assert.Equal((start, end), (list.StartIndex, list.EndIndex));
            Assert.Equal(end - start, Cells(list).Count);
            Assert.Null(list.GetCell(end));
            list.Object.DestroyNow();
        }
    }

    [Fact]
    public void GridsCountInLines()
    {
        var grid = Make<VirtualGridList>(g => (g.cellSize, g.spacing, g.limit, g.padding) = (new(90, 90), new(10, 10), 3, new(20, 50, 0, 0)));
        grid.SetSource(new Lines(100));
        // 34 lines of 90 and 33 gaps of 10 below the padding.
        Assert.Equal(34 * 90 + 33 * 10 + 50, grid.scrollRect.Content!.Height);
        Scroll(grid, 1000);
        Assert.Equal((27, 48), (grid.StartIndex, grid.EndIndex));
        Assert.Equal((new Vector2(120, -950), new Vector2(90, 90)), PlaceOf(grid, 28));

        grid.centerOnContent = true;
        grid.Invalidate();
        // 310 of 500 units are in use.
        Assert.Equal(new Vector2(95 + 120, -950), PlaceOf(grid, 28).Corner);
        // No frame runs between the new width and the check, so the cells must be in place at
        // once: (600 - 310) / 2 = 145.
        grid.Rect.Width = 600;
        Assert.Equal(new Vector2(145 + 120, -950), PlaceOf(grid, 28).Corner);
    }

    /// <summary>Cells of at least 90, with gaps of 10, between paddings of 20 and 30.</summary>
    [Theory]
    [InlineData(500, 4, 105f)]
    [InlineData(440, 4, 90f)]
    [InlineData(439, 3, 123f)]
    [InlineData(60, 1, 10f)]
    public void AGridFillsItsWidth(int width, int columns, float cell)
    {
        // A limit of 0 lets the width decide. Of 500 units 450 remain within the paddings, enough
        // for four cells of 90 with three gaps, and each grows to (450 - 30) / 4 = 105. At 439 a
        // fourth no longer fits. At 60 a single column stays, though narrower than 90.
        var grid = Make<VirtualGridList>(g => (g.cellSize, g.spacing, g.limit, g.padding) = (new(90, 90), new(10, 10), 0, new(20, 0, 30, 0)));
        grid.SetSource(new Lines(100));
        grid.Rect.Width = width;
        Frames();
        // This division rounds up, so 100 items in 3 columns make 34 lines.
        var lines = (100 + columns - 1) / columns;
        Assert.Equal(lines * 100 - 10, grid.scrollRect.Content!.Height);
        // The item numbered `columns` is the first of the second line, and the one before it ends
        // the first line.
        Assert.Equal((new Vector2(20, -100), new Vector2(cell, 90)), PlaceOf(grid, columns));
        Assert.Equal(new Vector2(20 + (columns - 1) * (cell + 10), 0), PlaceOf(grid, columns - 1).Corner);
        Scroll(grid, 1000);
        Assert.Equal(10 * columns, grid.StartIndex);
    }

    [Fact]
    public void LinesOfAGridCanHaveLengthsOfTheirOwn()
    {
        var grid = Make<VirtualDynamicGridList>(g => (g.limit, g.spacing) = (2, new(0, 10)));
        grid.SetSource(new Lines(100) { Height = i => i % 4 == 1 ? 200 : 100 });
        // Every other line is twice as long.
        Assert.Equal(25 * 300 + 49 * 10, grid.scrollRect.Content!.Height);
        Assert.Equal((new Vector2(200, -320), new Vector2(200, 200)), PlaceOf(grid, 5));
        Scroll(grid, 650);
        Assert.Equal((8, 14), (grid.StartIndex, grid.EndIndex));
        grid.CenterOn(20);
        Assert.Equal(5 * 320 - 150, grid.scrollRect.Content!.AnchoredPosition.Y);
    }

    [Fact]
    public void CellsThatStayAreNotFilledAgain()
    {
        var source = new Lines(100);
        var list = Make<VirtualVerticalList>(l => l.cellSize = 100);
        list.SetSource(source);
        Scroll(list, 1000);
        var stays = list.GetCell(12);
        source.Filled.Clear();

        // At 1049 the view still touches items 10 to 15, so nothing is filled.
        Scroll(list, 1049);
        Assert.Empty(source.Filled);
        Scroll(list, 1200);
        Assert.Equal([16, 17], source.Filled);
        Assert.Same(stays, list.GetCell(12));
        Scroll(list, 1000);
        // `Filled` still holds 16 and 17 from before. Going back, the cells are added outwards
        // from those that stayed, so 11 comes before 10.
        Assert.Equal([16, 17, 11, 10], source.Filled);

        source.Filled.Clear();
        // Invalidating fills the visible items again but keeps their cells.
        list.Invalidate();
        Assert.Equal([10, 11, 12, 13, 14, 15], source.Filled);
        Assert.Same(stays, list.GetCell(12));
    }

    [Fact]
    public void WhatLeavesIsParkedOnceAndComesBack()
    {
        var list = Make<VirtualVerticalList>(l => l.cellSize = 100);
        var left = new List<SceneObject>();
        list.OnItemReturnedToPool.Add(left.Add);
        list.SetSource(new Lines(100));
        Scroll(list, 1000);
        var cells = Cells(list);
        // The count also shows that no cell was reported twice.
        Assert.Equal(6, left.Count);
        // All six cells went and came back within one update.
        Assert.Empty(list.PoolParent.Children);
        Assert.Equal(left.ToHashSet(), cells.ToHashSet());

        list.SetSource(new Lines(2));
        Frames();
        // Two of the six cells remain in use and four are parked, inactive. A longer source takes
        // them back without a frame in between.
        Assert.Equal(4, list.PoolParent.Children.Count);
        Assert.All(list.PoolParent.Children, cell => Assert.False(cell.IsActive));
        list.SetSource(new Lines(100));
        Assert.Empty(list.PoolParent.Children);
        Assert.Equal(cells.ToHashSet(), Cells(list).ToHashSet());
    }

    [Fact]
    public void TheSourceCanChooseOtherTemplates()
    {
        // Null stands for the list's own `tilePrefab`.
        var source = new Lines(100) { Prefab = i => i == 1 ? "HeadRow" : null };
        var list = Make<VirtualVerticalList>(l => l.cellSize = 100);
        list.SetSource(source);
        Assert.Equal(["LineRow", "HeadRow", "LineRow"], Enumerable.Range(0, 3).Select(i => list.GetCell(i)!.Name));
        var first = list.GetCell(0);
        source.Prefab = i => i == 0 ? "HeadRow" : null;
        list.Invalidate();
        Assert.Equal(["HeadRow", "LineRow", "LineRow"], Enumerable.Range(0, 3).Select(i => list.GetCell(i)!.Name));
        // The cell that showed item 0 no longer suits it, but it suits item 1 and is reused there
        // instead of being replaced.
        Assert.Same(first, list.GetCell(1));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(50, 4800)]
    [InlineData(99, 9500)]
    public void AnItemIsCentredAsFarAsTheEndsAllow(int index, float place)
    {
        var list = Make<VirtualVerticalList>(l => l.cellSize = 100);
        // Item 50 has its middle at 5050, and half a view less is 4800. Item 99 would need 9700,
        // but the content of 10000 can only scroll to 9500.
        list.SetSourceAndCenterOn(new Lines(100), index);
        Frames(3);
        Assert.Equal(place, list.scrollRect.Content!.AnchoredPosition.Y);
        Assert.NotNull(list.GetCell(index));
        // Three lines are shorter than the view, so the old scroll position must give way to 0.
        list.SetSourceAndCenterOn(new Lines(3), 2);
        Assert.Equal(0, list.scrollRect.Content!.AnchoredPosition.Y);
    }

    [Fact]
    public void AListCanBeFilledBeforeItIsSeen()
    {
        var holder = new SceneObject("holder", _canvas, active: false);
        var list = Make<VirtualVerticalList>(l => l.cellSize = 100, holder);
        // The parent is inactive, so the list has to keep source and target until it becomes
        // active.
        list.SetSourceAndCenterOn(new Lines(100), 50);
        holder.SetActive(true);
        Frames();
        Assert.NotNull(list.GetCell(50));
    }

    [Fact]
    public void AnEmptyListKeepsItsPaddingAndAClearedOneNothing()
    {
        var list = Make<VirtualVerticalList>(l => (l.cellSize, l.padding) = (100, new(0, 10, 0, 20)));
        list.SetSource(new Lines(0));
        // The paddings of 10 above and 20 below remain even without items.
        Assert.Equal((0, 0, 30f), (list.StartIndex, list.EndIndex, list.scrollRect.Content!.Height));
        list.SetSource(new Lines(10));
        var old = list.GetCell(0)!;
        list.Clear();
        // Clearing destroys the cells instead of parking them, so the next source has to get new
        // ones.
        Assert.Equal((0, 0, true), (list.StartIndex, list.EndIndex, old.IsDestroyed));
        list.SetSource(new Lines(10));
        Assert.False(list.GetCell(0)!.IsDestroyed);
    }

    [Fact]
    public void AGridTakesTheSizeOfItsTemplate()
    {
        var grid = Load<VirtualGridList>("""
            <VirtualGridList rect="center 500 500" tilePrefab="LineRow" cellSize="1 50" spacing="10" limit="2" inheritCellSizeXFromPrefab="true"/>
            """);
        grid.SetSource(new Lines(10));
        Frames();
        // The width of 1 gives way to the template's 200, while the height of 50 from the layout
        // stays. Item 3 is second in its line, at 200 + 10 across and 50 + 10 down.
        Assert.Equal((new Vector2(210, -60), new Vector2(200, 50)), PlaceOf(grid, 3));
        Assert.Equal(5 * 50 + 4 * 10, grid.scrollRect.Content!.Height);
        Assert.Empty(Logged);
    }

    [Fact]
    public void OneItemThatFailsLeavesTheOthers()
    {
        var list = Make<VirtualVerticalList>(l => l.cellSize = 100);
        list.SetSource(new Lines(100) { Prefab = i => i == 2 ? "HeadRow" : null, Fails = 1 });
        // The failing item keeps its cell, and those after it are still filled; the failure only
        // shows in the log.
        Assert.Equal(6, Cells(list).Count);
        Assert.Contains(Logged, entry => entry.Message.Contains("Item 1 of"));
    }

    [Fact]
    public void AnItemCanChangeTheListWhileItIsShown()
    {
        var list = Make<VirtualVerticalList>(l => l.cellSize = 100);
        var shorter = new Lines(2);
        var source = new Lines(100);
        source.OnFill = index =>
        {
            // Item 13 is out of view at first, so the change happens in the middle of the filling
            // that the scroll causes. Items 14 and 15 of the old source must then be skipped.
            if (index == 13) list.SetSource(shorter);
        };
        list.SetSource(source);
        Scroll(list, 1000);
        Frames();
        Assert.Equal([0, 1], shorter.Filled);
        Assert.Equal((0, 2, 2), (list.StartIndex, list.EndIndex, list.scrollRect.Content!.Object.Children.Count));
        Assert.Equal([10, 11, 12, 13], source.Filled.TakeLast(4));
    }

    /// <summary>Otherwise the second item would still look like that of the list before.</summary>
    [Fact]
    public void AnItemCanMoveTheListWhileItIsShown()
    {
        var list = Make<VirtualVerticalList>(l => l.cellSize = 100);
        list.SetSource(new Lines(2));
        var longer = new Lines(3);
        // Changing the width makes the list lay itself out during filling. Even so, each item must
        // be filled just once and in order.
        longer.OnFill = _ => list.Rect.Width = 400;
        list.SetSource(longer);
        Assert.Equal([0, 1, 2], longer.Filled);
    }

    private T Make<T>(Action<T> setUp, SceneObject? parent = null) where T : AbstractVirtualList, new()
    {
        // The holder stays inactive until `setUp` has run, so the list first becomes active with
        // its settings complete.
        var holder = new SceneObject("list", parent ?? _canvas, active: false);
        holder.Rect.Size = new(500, 500);
        var list = holder.Add<T>();
        list.tilePrefab = "LineRow";
        setUp(list);
        holder.SetActive(true);
        Frames();
        return list;
    }

    private static void Scroll(AbstractVirtualList list, float way)
    {
        // Stopping first keeps leftover motion from shifting the position during the frame. A
        // horizontal list moves its content to the left, hence the minus sign.
        list.scrollRect.Stop();
        list.scrollRect.Content!.AnchoredPosition = list.scrollRect.Vertical ? new(0, way) : new(-way, 0);
        Frames();
    }

    private static List<SceneObject> Cells(AbstractVirtualList list) =>
        [.. Enumerable.Range(0, list.ItemCount).Select(list.GetCell).OfType<SceneObject>()];

    /// <summary>The item's upper left corner from that of the content, and its size.</summary>
    private static (Vector2 Corner, Vector2 Size) PlaceOf(AbstractVirtualList list, int index)
    {
        // Both rectangles are in world units, so the scroll position cancels out. Up is positive,
        // which makes places further down negative.
        var (cell, content) = (list.GetCell(index)!.Rect.WorldRect, list.scrollRect.Content!.WorldRect);
        return (new(cell.Left - content.Left, cell.Top - content.Top), cell.Size);
    }

    private sealed class Lines(int count) : IListSource, IPrefabSource, IPrefabDimensionsSource
    {
        public List<int> Filled { get; } = [];
        public Func<int, string?> Prefab { get; set; } = _ => null;
        public Func<int, float> Height { get; set; } = _ => 100;
        /// <summary>
        /// No index is -1, so by default nothing fails.
        /// </summary>
        public int Fails { get; set; } = -1;
        public Action<int>? OnFill { get; set; }

        public int Count => count;

        public string? PrefabAt(int index) => Prefab(index);

        public Vector2 DimensionsForPrefabAt(int index) => new(200, Height(index));

        public void SetItem(SceneObject view, int index)
        {
            if (index == Fails) throw new InvalidOperationException();
            // The item is recorded before `OnFill` runs, so it comes first in the record even if
            // the action makes the list fill others.
            Filled.Add(index);
            OnFill?.Invoke(index);
        }
    }
}
