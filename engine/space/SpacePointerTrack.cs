/*
 * Turns the state of one pointer into hover, press, drag, click and release calls on scene
 * objects. SpacePointer calls Step, which finds what lies under the pointer and then runs Hover,
 * Press, Drag and Release in that order, so a press and release within one step both count. The
 * one Event is reused throughout, while _pressed, _clicked and Event.Dragged keep the handlers
 * chosen at the press until the release.
 */
namespace Engine;

/// <summary>Follows one pointer over the things in the world.</summary>
internal sealed class SpacePointerTrack(int pointer)
{
    private SceneObject? _hovered;
    private SceneObject? _pressed;
    private SceneObject? _clicked;
    private bool _isDown;

    public PointerEvent Event { get; } = new(pointer);

    /// <summary>The finger has left the screen.</summary>
    public bool IsOver { get; private set; }

    public void Step(Vector2 position, bool isPresent, bool isPressed, bool isReleased)
    {
        var e = Event;
        // Needs the position of the last step, so it comes before that is overwritten.
        e.Delta = position - e.Position;
        e.Position = position;
        IsOver = isReleased && pointer != Pointer.Mouse;
        // A lifted finger is no longer present, but its last step still needs a hit, or Release
        // could not match the click.
        e.Hit = (isPresent || isReleased) && !Pointer.IsOverUi(pointer) && !Pointer.IsHeldByUi(pointer) ? Find(position) : null;
        e.Over = e.Hit?.Object;

        Hover(isPresent ? PointerTrack.Handler<IPointerHover>(e.Over) : null);
        if (isPressed && !Pointer.IsHeldByUi(pointer)) Press();
        if (_isDown) Drag();
        if (isReleased && _isDown) Release();
    }

    /// <summary>The topmost camera of the window that sees a thing there decides.</summary>
    private static SpaceHit? Find(Vector2 position)
    {
        for (var i = Camera.Running.Count - 1; i >= 0; i--)
        {
            var camera = Camera.Running[i];
            if (camera.Target is null && Collider.First(camera.RayAt(position), camera.Far, camera.Mask, camera.Scope) is { } hit) return hit;
        }
        return null;
    }

    private void Hover(SceneObject? over)
    {
        if (over == _hovered) return;
        var left = _hovered;
        _hovered = over;
        PointerTrack.Send<IPointerHover>(left, Event, static (h, e) => h.OnPointerExit(e));
        PointerTrack.Send<IPointerHover>(over, Event, static (h, e) => h.OnPointerEnter(e));
    }

    private void Press()
    {
        var e = Event;
        (_isDown, e.IsDragging, e.PressPosition) = (true, false, e.Position);
        _pressed = PointerTrack.Handler<IPointerPress>(e.Over);
        _clicked = PointerTrack.Handler<IPointerClick>(e.Over);
        e.Dragged = PointerTrack.Handler<IPointerDrag>(e.Over);
        PointerTrack.Send<IPointerPress>(_pressed, e, static (h, e) => h.OnPointerPress(e));
    }

    private void Drag()
    {
        var e = Event;
        if (!e.IsDragging)
        {
            // Measured from the press and not from the last step, so slow moves add up; below this
            // distance it can still become a click.
            if ((e.Position - e.PressPosition).Length < PointerTrack.DragDistance) return;
            // Whoever pulls the view around does not mean the thing below the pointer.
            (e.IsDragging, _clicked) = (true, null);
            PointerTrack.Send<IPointerDrag>(e.Dragged, e, static (h, e) => h.OnDragBegin(e));
        }
        if (!e.Delta.Equals(Vector2.Zero)) PointerTrack.Send<IPointerDrag>(e.Dragged, e, static (h, e) => h.OnDrag(e));
    }

    private void Release()
    {
        var e = Event;
        _isDown = false;
        // Clicks only if no drag began and the object below still leads to the handler found at
        // the press.
        if (_clicked is not null && PointerTrack.Handler<IPointerClick>(e.Over) == _clicked)
            PointerTrack.Send<IPointerClick>(_clicked, e, static (h, e) => h.OnPointerClick(e));
        PointerTrack.Send<IPointerPress>(_pressed, e, static (h, e) => h.OnPointerRelease(e));
        if (e.IsDragging) PointerTrack.Send<IPointerDrag>(e.Dragged, e, static (h, e) => h.OnDragEnd(e));
        // Cleared last, because the calls above still need the drag state and the handlers.
        e.IsDragging = false;
        (_pressed, _clicked, e.Dragged) = (null, null, null);
    }
}
