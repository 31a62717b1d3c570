namespace Engine;

/// <summary>Follows one pointer from frame to frame and turns what it does into events.</summary>
internal sealed class PointerTrack(int pointer)
{
    // A shorter way is no drag, since a hand is never quite still.
    public const float DragDistance = 10;

    private List<SceneObject> _hovered = [];
    private List<SceneObject> _lastHovered = [];
    private SceneObject? _pressed;
    private SceneObject? _clicked;
    private Widget? _dimmed;
    private bool _isDown;

    public PointerEvent Event { get; } = new(pointer);
    public bool BeganOnUi { get; private set; }

    /// <summary>The finger has left the screen.</summary>
    public bool IsOver { get; private set; }

    public void MarkBegin(Vector2 position) => BeganOnUi = Canvas.Pick(position) is not null;

    public void Step(Vector2 position, bool isPresent, bool isPressed, bool isReleased, Vector2 wheel)
    {
        var e = Event;
        e.Delta = position - e.Position;
        e.Position = position;
        e.Over = isPresent || isReleased ? Canvas.Pick(position)?.Object : null;
        IsOver = isReleased && pointer != Pointer.Mouse;

        Hover(e.Over);
        if (isPresent) Novelty.Watch(position, e.Delta, e.Over, isResting: pointer == Pointer.Mouse);
        Dim(Novelty.Delays(position, e.Over) ? Novelty.Target(e.Over)?.Get<Widget>() : null);
        if (isPressed) Press();
        if (_isDown) Drag();
        if (isReleased) Release();
        // A finger that is lifted leaves what it has just pressed.
        if (!isPresent) Hover(null);
        if (!wheel.Equals(Vector2.Zero)) Scroll(wheel);
    }

    private void Hover(SceneObject? over)
    {
        if (over == (_hovered.Count > 0 ? _hovered[0] : null)) return;
        (_hovered, _lastHovered) = (_lastHovered, _hovered);
        _hovered.Clear();
        for (var o = over; o is not null; o = o.Parent) _hovered.Add(o);
        foreach (var o in _lastHovered)
            if (!_hovered.Contains(o)) Send<IPointerHover>(o, static (h, e) => h.OnPointerExit(e));
        for (var i = 0; i < _hovered.Count; i++)
            if (!_lastHovered.Contains(_hovered[i])) Send<IPointerHover>(_hovered[i], static (h, e) => h.OnPointerEnter(e));
    }

    /// <summary>Has what takes no press yet light up only when it does.</summary>
    private void Dim(Widget? widget)
    {
        if (widget == _dimmed) return;
        _dimmed.Live()?.IsWaiting = false;
        _dimmed = widget;
        widget?.IsWaiting = true;
    }

    private void Scroll(Vector2 wheel)
    {
        Event.Scroll = wheel;
        for (var o = Handler<IPointerScroll>(Event.Over); o is not null; o = Handler<IPointerScroll>(o.Parent))
        {
            Event.IsPassedOn = false;
            Send<IPointerScroll>(o, static (h, e) => h.OnPointerScroll(e));
            if (!Event.IsPassedOn) return;
        }
    }

    private void Press()
    {
        var e = Event;
        var counts = Novelty.Lets(e.Position, e.Over);
        // One that does not count here is none of the world's business either.
        BeganOnUi = e.Over is not null || !counts;
        if (counts && IsTaken()) return;
        _isDown = true;
        e.PressPosition = e.Position;
        e.IsDragging = false;
        e.Dragged = Handler<IPointerDrag>(e.Over);
        if (counts)
        {
            Novelty.Press(e.Position, e.Over);
            // The widget that loses the selection hears of it before anything else happens.
            Selection.Take(e.Over);
            _pressed = Handler<IPointerPress>(e.Over);
            _clicked = Handler<IPointerClick>(e.Over);
            Send<IPointerPress>(_pressed, static (h, e) => h.OnPointerPress(e));
        }
        else
        {
            Novelty.Refuse(e.Position);
            // Who pulls a list means it, whatever row has just come up there.
            if (e.Dragged == Novelty.Target(e.Over)) e.Dragged = null;
        }
        Send<IPointerDrag>(e.Dragged, static (h, e) => h.OnDragPossible(e));
    }

    /// <summary>Whether something around what lies below the pointer has another use for the press.</summary>
    private bool IsTaken()
    {
        for (var o = Event.Over; o is not null; o = o.Parent)
            foreach (var component in o.Components)
                if (component is IPressTaker taker && component.IsRunning && taker.TakesPress(Event)) return true;
        return false;
    }

    private void Drag()
    {
        var e = Event;
        if (e.Dragged is null || e.Delta.Equals(Vector2.Zero)) return;
        if (!e.IsDragging)
        {
            if ((e.Position - e.PressPosition).Length < DragDistance) return;
            e.IsDragging = true;
            _clicked = null;
            Novelty.Forget();
            // A button in a list that is being pulled is not pressed any more.
            if (_pressed != e.Dragged) ReleasePressed();
            Send<IPointerDrag>(e.Dragged, static (h, e) => h.OnDragBegin(e));
        }
        Send<IPointerDrag>(e.Dragged, static (h, e) => h.OnDrag(e));
    }

    private void Release()
    {
        var e = Event;
        if (!_isDown) return;
        _isDown = false;
        ReleasePressed();
        if (e.IsDragging)
        {
            Send<IPointerDrop>(Handler<IPointerDrop>(e.Over), static (h, e) => h.OnDrop(e));
            Send<IPointerDrag>(e.Dragged, static (h, e) => h.OnDragEnd(e));
        }
        else if (_clicked is not null && Handler<IPointerClick>(e.Over) == _clicked)
        {
            Send<IPointerClick>(_clicked, static (h, e) => h.OnPointerClick(e));
        }
        e.IsDragging = false;
        (_clicked, e.Dragged) = (null, null);
    }

    private void ReleasePressed()
    {
        Send<IPointerPress>(_pressed, static (h, e) => h.OnPointerRelease(e));
        _pressed = null;
    }

    private void Send<T>(SceneObject? o, Action<T, PointerEvent> tell) where T : class, IPointerHandler => Send(o, Event, tell);

    internal static void Send<T>(SceneObject? o, PointerEvent e, Action<T, PointerEvent> tell) where T : class, IPointerHandler
    {
        if (o.Live() is null) return;
        // By index, since a handler may add or destroy components.
        for (var i = 0; i < o!.Components.Count; i++)
        {
            if (o.Components[i] is not T handler || !o.Components[i].IsRunning) continue;
            try { tell(handler, e); }
            catch (Exception error) { Log.Exception(error, $"{handler.GetType().Name} on {o.Path}"); }
        }
    }

    /// <summary>The nearest object, upwards, that has a component at work for this.</summary>
    internal static SceneObject? Handler<T>(SceneObject? from) where T : class, IPointerHandler
    {
        for (var o = from; o is not null; o = o.Parent)
            foreach (var component in o.Components)
                if (component is T && component.IsRunning) return o;
        return null;
    }
}
