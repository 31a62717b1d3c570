/*
 * Checks scroll views and row lists by building a small page, stepping frames and driving a
 * simulated pointer. The constructor puts fifteen rows of 100 units into a view 500 high, which
 * leaves 1000 units to scroll. VerticalPosition runs from 1 at the top to 0 at the end, while the
 * content's AnchoredPosition.Y grows from 0 to the scroll range. Layout settles in Frames(), so
 * the tests step frames after changing the page and before they measure it.
 */
namespace Tests;

public class ScrollTests : EngineTest
{
    private readonly Player _player;
    private readonly SceneObject _root;
    private readonly ScrollView _view;
    private readonly Column _page;

    public ScrollTests()
    {
        _player = new();
        _root = new("root", isRect: true);
        _root.Add<Canvas>();
        _view = new SceneObject("view", _root).Add<ScrollView>();
        _view.Rect.Size = new(400, 500);
        _page = _view.Content!.Object.Add<Column>();
        _page.Object.Add<FitContent>();
        for (var i = 0; i < 15; i++) new SceneObject($"row{i}", _page.Object).Rect.Size = new(380, 100);
    }

    [Fact]
    public void OneIsTheTop()
    {
        Frames();
        var heard = new List<float>();
        _view.OnChanged.Add(p => heard.Add(p.Y));
        Assert.Equal(1, _view.VerticalPosition);
        _view.VerticalPosition = 0;
        // 15 rows * 100 - 500 of view = 1000, reached at once, without a frame in between.
        Assert.Equal(1000, _view.Content!.AnchoredPosition.Y, 0.01f);
        Assert.Equal([0f], heard);

        // New rows at the end leave what is seen where it is.
        new SceneObject("more", _page.Object).Rect.Size = new(380, 1000);
        Frames();
        Assert.Equal(1000, _view.Content!.AnchoredPosition.Y, 0.01f);
        // The page is now 2500 high and its range 2000, so the unchanged offset of 1000 reads as 1
        // - 1000 / 2000 = 0.5.
        Assert.Equal(0.5f, _view.VerticalPosition, 0.001f);

        _page.Object.ClearChildren();
        Frames(60);
        // With nothing left to scroll, the position has to read as the top, not as the result of a
        // division by an empty range.
        Assert.Equal(1, _view.VerticalPosition);
        Assert.Equal(0, _view.Content!.AnchoredPosition.Y, 0.01f);
        Assert.False(_view.VerticalBar!.Object.ActiveSelf);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void PulledBeyondItsEndItGivesWayOrNot(bool isElastic)
    {
        _view.IsElastic = isElastic;
        Frames();
        _player.MoveTo(new Vector2(0, 0));
        _player.Press();
        _player.MoveTo(new Vector2(0, -100));
        var place = _view.Content!.AnchoredPosition.Y;
        // The pointer pulls 100 units down from the top. The elastic page follows part of the way,
        // which shows as a negative offset; the rigid one stays at 0.
        if (isElastic) Assert.InRange(place, -60, -20);
        else Assert.Equal(0, place, 0.01f);
        _player.Release();
        Frames(90);
        Assert.Equal(0, _view.Content.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void LetGoItGlidesOnAndAPressHoldsIt()
    {
        Frames();
        // Also where a button covers the rows.
        new SceneObject("cover", _page.Object).Add<Button>().Object.Add<LayoutElement>().Ignore = true;
        _page.Object.Find("cover")!.Rect.Fill();
        _player.Drag(new Vector2(0, -100), new Vector2(0, 100));
        var place = _view.Content!.AnchoredPosition.Y;
        Frames(10);
        Assert.True(_view.Content.AnchoredPosition.Y > place + 20);
        _player.Press();
        // The place is read after the press and compared without tolerance: the press alone must
        // end the glide.
        place = _view.Content.AnchoredPosition.Y;
        Frames(10);
        Assert.Equal(place, _view.Content.AnchoredPosition.Y);
    }

    [Fact]
    public void TheWheelStopsAtTheEndsAndTheBarLeadsAnywhere()
    {
        Frames();
        _player.Scroll(_view, -1);
        Frames(60);
        Assert.Equal(_view.Sensitivity, _view.Content!.AnchoredPosition.Y, 0.5f);
        new SceneObject("field", _page.Object) { SiblingIndex = 2 }.Add<TextEntry>();
        Frames();
        // The wheel turns over a text field inside the page. Five notches up from one notch down
        // would overshoot, so the result also shows the stop at the top.
        _player.Scroll(SceneTree.FindFirst<TextEntry>()!, 5);
        Frames(60);
        Assert.Equal(0, _view.Content.AnchoredPosition.Y, 0.01f);

        var bar = _view.VerticalBar!.Rect.WorldRect;
        // At the top of the page the handle sits at the upper end of the bar, so the drag begins
        // 20 units below that end and goes to the bottom.
        _player.Drag(bar.Max - new Vector2(5, 20), bar.Min + new Vector2(5, 0));
        Assert.Equal(0, _view.VerticalPosition, 0.001f);
    }

    [Fact]
    public void ARowInsideAPageLeavesItTheOtherDirection()
    {
        var shelf = new SceneObject("shelf", _page.Object) { SiblingIndex = 0 }.Add<ScrollView>();
        shelf.Rect.Size = new(380, 200);
        (shelf.Horizontal, shelf.Vertical) = (true, false);
        shelf.Content!.Width = 1000;
        Frames();
        // The shelf takes the top 200 units of the view, y 50 to 250, so both drags start in its
        // middle. The upward one has to move the page, the sideways one the shelf.
        _player.Drag(new Vector2(0, 150), new Vector2(0, 230));
        Assert.True(_view.Content!.AnchoredPosition.Y > 50);
        _view.VerticalPosition = 1;
        _player.Drag(new Vector2(0, 150), new Vector2(-80, 150));
        Assert.True(shelf.Content.AnchoredPosition.X < -40);
        Assert.Equal(1, _view.VerticalPosition);
        _player.Scroll(shelf, -1);
        Frames(30);
        Assert.True(_view.Content.AnchoredPosition.Y > 50);
    }

    [Fact]
    public void AListThatShowsAllItHasLeavesTheWheelToThePage()
    {
        var list = new SceneObject("list", _page.Object) { SiblingIndex = 0 }.Add<ScrollView>();
        list.Rect.Size = new(380, 100);
        // 80 units of content in a list 100 high leave nothing to scroll, so the notch passes to
        // the page and moves it by the full 120.
        list.Content!.Height = 80;
        Frames();
        _player.Scroll(list, -1);
        Frames(60);
        Assert.Equal(120, _page.Rect.AnchoredPosition.Y, 1f);
    }

    [Fact]
    public void WhatIsScrolledAwayCannotBeClicked()
    {
        var clicks = 0;
        var button = _page.Object.Children[6].Add<Button>();
        button.OnClick.Add(() => clicks++);
        Frames();
        // Row 6 has its centre 650 below the top of the page, or y -400, while the view ends at
        // -250. Halfway down, the page has risen by 500 and the centre lies at 100, within view.
        _player.Click(button.Rect.WorldRect.Center);
        Assert.Equal(0, clicks);
        _view.VerticalPosition = 0.5f;
        _player.Click(button);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void AListOnlyMakesTheRowsInView()
    {
        Templates.Reset();
        var made = 0;
        var list = new SceneObject("list", _root).Add<List>();
        list.Rect.Size = new(400, 500);
        (list.Template, list.RowHeight, list.Gap) = ("NoSuchRow", 40, 10);
        var fills = new List<int>();
        list.Show([.. Enumerable.Range(0, 10_000)], (row, item) =>
        {
            fills.Add(item);
            row.Name = $"{item}";
        });
        Frames(2);
        made = list.View!.Content!.Object.Children.Count;
        Assert.InRange(made, 10, 13);
        fills.Clear();
        // Rows repeat every 50 units, so the content is 10,000 * 50 - 10 high and the range is
        // that less 500. The position set here is 50 units down, exactly one row.
        list.View.VerticalPosition = 1 - 50f / (10_000 * 50 - 10 - 500);
        // The view now spans 50 to 550 and row 11 starts at 550. The rows that stay in view must
        // not be filled again.
        Assert.Equal([11], fills);

        list.ScrollTo(5000);
        Assert.Equal(0, list.RowAt(5000)!.Rect.WorldRect.Center.Y, 0.1f);
        Assert.Equal("5000", list.RowAt(5000)!.Name);
        // A jump across thousands of rows has to reuse row objects, so their number may grow by
        // two at most.
        Assert.InRange(list.View.Content.Object.Children.Count, made, made + 2);
        Assert.Null(list.RowAt(0));

        list.Show([1, 2], (row, item) => row.Name = $"{item}");
        Frames(60);
        // Counts active children, since row objects left over from the longer list may remain
        // switched off.
        Assert.Equal(2, list.View.Content.Object.Children.Count(c => c.IsActive));
    }
}
