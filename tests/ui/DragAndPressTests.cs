/*
 * Plays a pointer against drag sources, drop targets, long presses and click relays. Make puts a
 * box of 100 by 100 on the canvas, the events of each component are collected in a list of words,
 * and the tests compare that list with what the gesture should have caused. Holding times are
 * given in seconds and turned into frames at sixty a second.
 */
namespace Tests;

public class DragAndPressTests : EngineTest
{
    private readonly Player _player;
    private readonly SceneObject _canvas;

    public DragAndPressTests()
    {
        _player = new();
        _canvas = new("canvas", isRect: true);
        _canvas.Add<Canvas>();
    }

    [Fact]
    public void ADragEndsInATargetOrWhereItBegan()
    {
        var roster = Make<Box>("roster", -400);
        // A sibling in front of the card, so that returning to index 1 can be told from being put
        // first.
        _ = new SceneObject("first", roster.Object);
        var card = new SceneObject("card", roster.Object).Add<Box>();
        card.Rect.Size = new(80, 80);
        var source = card.Object.Add<DragSource>();
        source.dragLayer = new SceneObject("layer", _canvas);
        var slot = Make<Box>("slot", 0).Object.Add<DropTarget>();
        var heard = new List<string>();
        source.OnDragStarted.Add(() => heard.Add("started"));
        source.OnDropped.Add(t => heard.Add($"dropped on {t.Name}"));
        source.OnDragFinished.Add(() => heard.Add("finished"));

        // The point lies far outside the slot, which reaches 50 to each side of the centre. The
        // card must go back to its parent, index and position.
        _player.Drag(card.Rect.Position.XY, new(300, 300));
        Assert.Equal((roster.Object, 1, new Vector2(-400, 0)), (card.Object.Parent, card.Object.SiblingIndex, card.Rect.Position.XY));
        Assert.Equal(["started", "finished"], heard);

        // A target that refuses is treated like empty space.
        slot.acceptDrops = false;
        _player.Drag(card, slot.Get<Box>()!);
        Assert.Equal(roster.Object, card.Object.Parent);

        heard.Clear();
        slot.acceptDrops = true;
        _player.Drag(card, slot.Get<Box>()!);
        // The card becomes a child of the slot, sits in its centre and keeps its own size of 80.
        Assert.Equal((slot.Object, source, Vector2.Zero, new Vector2(80, 80)), (card.Object.Parent, slot.content, card.Rect.Position.XY, card.Rect.Size));
        // The drop is reported before the end of the drag, so whoever hears "finished" can already
        // know the target.
        Assert.Equal(["started", "dropped on slot", "finished"], heard);

        heard.Clear();
        source.canDrag = false;
        _player.Drag(card.Rect.Position.XY, new(300, 300));
        Assert.Equal((slot.Object, 0), (card.Object.Parent, heard.Count));
    }

    [Fact]
    public void ACardCanFlyIntoATargetByItself()
    {
        var card = Make<Box>("card", -400).Object.Add<DragSource>();
        var slot = Make<Box>("slot", 200).Object.Add<DropTarget>();
        card.AutoDrag(slot, 0.2);
        // The flight takes 0.2 seconds, or 12 frames: after 8 the card is on its way, after 16 it
        // has landed.
        Frames(8);
        Assert.InRange(card.Rect.Position.X, -390, 190);
        Frames(8);
        Assert.Equal((slot.Object, false, 200f), (card.Object.Parent, card.isDragging, card.Rect.Position.X));
    }

    /// <summary>
    /// The limit lies between 30 and 42 frames. Leaving the image spoils a tap, but a long press
    /// that has already been reported still gets its release.
    /// </summary>
    [Theory]
    [InlineData(0.5, false, "short")]
    [InlineData(0.7, false, "long released")]
    [InlineData(0.5, true, "")]
    [InlineData(0.7, true, "long released")]
    public void ATapIsToldFromALongPress(double seconds, bool leaves, string expected)
    {
        var image = Make<Box>("action", 0);
        var trigger = image.Object.Add<LongPressEventTrigger>();
        trigger.tintImage = image;
        var heard = new List<string>();
        trigger.onShortPress.Add(() => heard.Add("short"));
        trigger.onLongPress.Add(() => heard.Add("long"));
        trigger.onReleased.Add(() => heard.Add("released"));
        _player.MoveTo(image.Object);
        _player.Press();
        Frames((int)(seconds * 60));
        Assert.InRange(image.Color.A, 0.45f, 0.65f);
        if (leaves) _player.MoveTo(new Vector2(500, 300));
        _player.Release();
        // The tint that shows while holding must be gone after each of the endings.
        Assert.Equal((expected, 0f), (string.Join(' ', heard), image.Color.A));
    }

    /// <summary>
    /// "quick" depends on time and "steady" on distance. Moving by 20 stays on the box but is too
    /// far for "steady"; moving by 400 leaves the box, so the plain "up" is all that remains.
    /// </summary>
    [Theory]
    [InlineData(0.3, 0f, "button quick steady up")]
    [InlineData(1, 0f, "button steady up")]
    [InlineData(0.2, 20f, "button quick up")]
    [InlineData(0.2, 400f, "up")]
    public void ClicksAreSortedByTimeAndWay(double seconds, float way, string expected)
    {
        var relay = Make<Box>("thing", 0).Object.Add<MouseEventRelay>();
        var heard = new List<string>();
        relay.MouseUpAsButton.Add(_ => heard.Add("button"));
        relay.MouseUpAsButtonTimeOut.Add(_ => heard.Add("quick"));
        relay.MouseUpAsButtonWithDistanceThreshold.Add(_ => heard.Add("steady"));
        relay.MouseUp.Add(_ => heard.Add("up"));
        _player.MoveTo(relay.Object);
        _player.Press();
        Frames((int)(seconds * 60) - 2);
        if (way > 0) _player.MoveTo(new Vector2(way, 0));
        _player.Release();
        Assert.Equal(expected, string.Join(' ', heard));
    }

    private T Make<T>(string name, float x) where T : Component, new()
    {
        var item = new SceneObject(name, _canvas);
        (item.Rect.Size, item.Rect.AnchoredPosition) = (new(100, 100), new(x, 0));
        return item.Add<T>();
    }
}
