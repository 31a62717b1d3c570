/*
 * Checks how mouse and fingers become events on interface objects: who hears a press, click,
 * hover, drag or drop, and in which order. A test builds square pads beneath a canvas, adds small
 * listener components to them, acts through a Player and compares what was heard. The listeners
 * write the name of their object and the event into one shared list, so the order across several
 * objects can be compared at once. The queries of Pointer and the touches of Input are read
 * between the player's steps, while buttons or fingers are still down.
 */
namespace Tests;

public class PointerTests : EngineTest
{
    /// <summary>
    /// Static because the nested listeners have no reference to the test that made them. It
    /// outlives a test, hence the Clear in the constructor.
    /// </summary>
    private static readonly List<string> _heard = [];

    private readonly Player _player;
    private readonly SceneObject _root;

    public PointerTests()
    {
        _heard.Clear();
        _player = new();
        _root = new("root", isRect: true);
        _root.Add<Canvas>();
    }

    [Fact]
    public void AClickIsHeardInOrderByTheNearestHandler()
    {
        var row = Pad("row", _root, new(0, 0), 400).Object;
        row.Add<Presses>();
        row.Add<Clicks>();
        var button = Pad("button", row, new(0, 0), 100);
        button.Object.Add<Clicks>();
        _player.Click(button);
        // The press goes to the row: the button does not listen to it.
        Assert.Equal(["row press", "row release", "button click"], _heard);

        _heard.Clear();
        // A disabled listener is passed over like a missing one, so the click climbs on to the
        // row.
        button.Get<Clicks>()!.Enabled = false;
        _player.Click(button);
        Assert.Equal(["row press", "row release", "row click"], _heard);

        _heard.Clear();
        _player.MoveTo(new Vector2(0, 0));
        _player.Press();
        // The row reaches from -200 to 200, so the pointer lets go far outside. Whoever took the
        // press still hears the release, but it is no click.
        _player.MoveTo(new Vector2(900, 0));
        _player.Release();
        Assert.Equal(["row press", "row release"], _heard);
    }

    /// <summary>On a slow machine a frame lasts longer than a click, and whoever waits for one presses again.</summary>
    [Fact]
    public void EachFrameHearsOfOneChangeOfAButton()
    {
        // Three whole clicks are noted before the first frame asks. Next gives out one change a
        // call, with its place, and the oldest click is dropped: down and up at 2, down and up at
        // 3, then no change and no place.
        var changes = new ButtonChanges();
        foreach (var x in new[] { 1, 2, 3 })
        {
            changes.Note(isDown: true, new(x, 0));
            changes.Note(isDown: false, new(x, 1));
        }
        var heard = Enumerable.Range(0, 5).Select(_ => (changes.Next(isDownNow: false, out var place), place)).ToList();
        Assert.Equal([(true, new(2, 0)), (false, new(2, 1)), (true, new(3, 0)), (false, new(3, 1)), (false, null)], heard);

        // It went down when nobody noted it.
        Assert.True(changes.Next(isDownNow: true, out _));
        // The button went down through isDownNow alone. The release noted here must still bring it
        // up, or it would seem stuck.
        changes.Note(isDown: false, new(4, 0));
        Assert.False(changes.Next(isDownNow: false, out _));
    }

    [Fact]
    public void EnteringAPartDoesNotLeaveTheWhole()
    {
        // The part covers -50 to 50 within the row's -200 to 200. The pointer goes onto the row at
        // 150, onto the part at 0, back to the row and at 490 off both. As the part is a child of
        // the row, the row hears one enter and one exit on the whole way.
        var row = Pad("row", _root, new(0, 0), 400);
        row.Object.Add<Hovers>();
        Pad("part", row.Object, new(0, 0), 100).Object.Add<Hovers>();
        _player.MoveTo(new Vector2(150, 0));
        _player.MoveTo(new Vector2(0, 0));
        _player.MoveTo(new Vector2(150, 0));
        _player.MoveTo(new Vector2(490, 0));
        Assert.Equal(["row enter", "part enter", "part exit", "row exit"], _heard);
    }

    [Fact]
    public void ADropComesBeforeTheEndOfTheDrag()
    {
        var item = Pad("item", _root, new(-300, 0), 100);
        item.Object.Add<Drags>();
        item.Object.Add<Clicks>();
        var slot = Pad("slot", _root, new(300, 0), 100);
        slot.Object.Add<Drops>();
        _player.Drag(item, slot);
        // A drag is heard once for each frame of movement. Distinct keeps the first of each, so
        // the order is tested and not the number.
        Assert.Equal(["item begin", "item drag", "slot drop item", "item end"], _heard.Distinct());

        // A hand that trembles clicks.
        _heard.Clear();
        // Five units are too few to begin a drag, so the press remains a click although the item
        // listens to both.
        _player.Drag(new Vector2(-300, 0), new Vector2(-295, 0));
        Assert.Equal(["item click"], _heard);
    }

    [Fact]
    public void PullingAListTakesThePressFromItsButton()
    {
        var list = Pad("list", _root, new(0, 0), 400);
        list.Object.Add<Drags>();
        var button = Pad("button", list.Object, new(0, 0), 100);
        button.Object.Add<Presses>();
        button.Object.Add<Clicks>();
        // The press goes to the button, the nearest that listens for one. Once the pull of 40
        // units becomes a drag, the list takes over: the button hears its release before the list
        // begins, and gets no click.
        _player.Drag(new Vector2(0, 0), new Vector2(0, 40));
        Assert.Equal(["button press", "button release", "list begin", "list drag", "list end"], _heard.Distinct());
    }

    [Fact]
    public void FingersActLikeTheMouseButAreToldApart()
    {
        var left = Pad("left", _root, new(-300, 0), 100);
        left.Object.Add<Clicks>();
        var right = Pad("right", _root, new(300, 0), 100);
        right.Object.Add<Clicks>();
        // Parks the mouse beside both pads, so that IsOverUi without a finger's number is false
        // while both fingers are over them.
        _player.MoveTo(new Vector2(0, 400));
        _player.Touch(0, new(-300, 0));
        _player.Touch(1, new(300, 0));
        Assert.Equal([0, 1], Input.Touches.Select(t => t.Id));
        Assert.True(Pointer.IsOverUi(0) && Pointer.IsOverUi(1) && !Pointer.IsOverUi());
        _player.Lift(1);
        // In the frame of its release a finger is still listed, as ended, and still counts as held
        // by the interface. Code that reacts to the release can therefore still ask whose press it
        // was.
        Assert.Equal(TouchPhase.Ended, Input.Touches[1].Phase);
        Assert.True(Pointer.IsHeldByUi(1));
        _player.Lift(0);
        Assert.Equal(["right click", "left click"], _heard);

        // The mouse click takes three frames, after which the ended touches are gone, and the
        // mouse itself does not appear among them.
        _player.Click(left);
        Assert.Empty(Input.Touches);
    }

    [Fact]
    public void ALiftedFingerLeavesLast()
    {
        var pad = Pad("pad", _root, new(0, 0), 100);
        pad.Object.Add<Hovers>();
        pad.Object.Add<Presses>();
        pad.Object.Add<Clicks>();
        _player.MoveTo(new Vector2(0, 400));
        _player.Touch(3, new(0, 0));
        // A lifted finger has no place to hover at, so the exit comes without any movement, but
        // after release and click.
        _player.Lift(3);
        Assert.Equal(["pad enter", "pad press", "pad release", "pad click", "pad exit"], _heard);
    }

    [Fact]
    public void APressThatBeganOnTheInterfaceIsNoneOfTheWorlds()
    {
        // The panel has no listener: a graphic that catches the pointer is enough to claim a
        // press.
        Pad("panel", _root, new(0, 0), 100);
        _player.MoveTo(new Vector2(0, 0));
        _player.Press(MouseButton.Right);
        _player.MoveTo(new Vector2(300, 0));
        // What counts is where the button went down. The right press began on the panel and stays
        // its own 300 units away; the left one began outside and is not claimed when it moves over
        // the panel.
        Assert.True(Pointer.IsHeldByUi() && !Pointer.IsOverUi());
        _player.Release(MouseButton.Right);
        _player.Press();
        Assert.False(Pointer.IsHeldByUi());
        _player.MoveTo(new Vector2(0, 0));
        Assert.True(Pointer.IsOverUi() && !Pointer.IsHeldByUi());
    }

    [Fact]
    public void GroupsLetThePointerThrough()
    {
        var below = Pad("below", _root, new(0, 0), 100);
        below.Object.Add<Clicks>();
        // Lies exactly over the pad made before it, as later siblings are on top.
        var above = Pad("above", _root, new(0, 0), 100);
        above.Object.Add<Clicks>();
        var group = above.Object.Add<CanvasGroup>();
        // Being invisible does not let the pointer through: the first click still goes to the
        // upper pad. It takes BlocksPointer on the group, or CatchesPointer on the graphic, to
        // hand the click to the one below.
        group.Alpha = 0;
        _player.Click(new Vector2(0, 0));
        group.BlocksPointer = false;
        _player.Click(new Vector2(0, 0));
        group.BlocksPointer = true;
        above.CatchesPointer = false;
        _player.Click(new Vector2(0, 0));
        Assert.Equal(["above click", "below click", "below click"], _heard);
    }

    /// <summary>
    /// Makes a square with its place relative to the parent and returns its graphic, which gives
    /// the pointer something to hit. Listeners are added by the caller, so a pad without any is
    /// mute.
    /// </summary>
    private static Graphic Pad(string name, SceneObject parent, Vector2 place, float size)
    {
        var o = new SceneObject(name, parent);
        (o.Rect.AnchoredPosition, o.Rect.Size) = (place, new(size, size));
        return o.Add<Square>();
    }

    private sealed class Square : Graphic
    {
        protected override void Build(Shape shape) => shape.Quad(Rect.LocalRect, Color);
    }

    private sealed class Presses : Component, IPointerPress
    {
        public void OnPointerPress(PointerEvent e) => _heard.Add($"{Name} press");
        public void OnPointerRelease(PointerEvent e) => _heard.Add($"{Name} release");
    }

    private sealed class Clicks : Component, IPointerClick
    {
        public void OnPointerClick(PointerEvent e) => _heard.Add($"{Name} click");
    }

    private sealed class Hovers : Component, IPointerHover
    {
        public void OnPointerEnter(PointerEvent e) => _heard.Add($"{Name} enter");
        public void OnPointerExit(PointerEvent e) => _heard.Add($"{Name} exit");
    }

    private sealed class Drags : Component, IPointerDrag
    {
        public void OnDragBegin(PointerEvent e) => _heard.Add($"{Name} begin");
        public void OnDrag(PointerEvent e) => _heard.Add($"{Name} drag");
        public void OnDragEnd(PointerEvent e) => _heard.Add($"{Name} end");
    }

    private sealed class Drops : Component, IPointerDrop
    {
        /// <summary>
        /// Names both ends, as in "slot drop item": the object that listens and the one dropped on
        /// it.
        /// </summary>
        public void OnDrop(PointerEvent e) => _heard.Add($"{Name} drop {e.Dragged!.Name}");
    }
}
