/// <summary>Tells others what the pointer does to a thing of the world, and tells quick and steady clicks from the rest.</summary>
[Attached]
public sealed class MouseEventRelay : Component, IPointerPress, IPointerHover, IPointerDrag
{
    private const double QuickTime = 0.5;
    private const float SteadyDistance = 8;

    private double _downTime;
    private Vector2 _downPos;
    private bool _isOver;

    public Signal<SceneObject> MouseDown { get; } = new();
    public Signal<SceneObject> MouseUp { get; } = new();

    /// <summary>Raised in every frame in which the pointer is over the thing.</summary>
    public Signal<SceneObject> MouseOver { get; } = new();
    public Signal<SceneObject> MouseDrag { get; } = new();
    public Signal<SceneObject> MouseEnter { get; } = new();
    public Signal<SceneObject> MouseExit { get; } = new();

    /// <summary>Raised when the pointer is released over the thing that it was pressed on.</summary>
    public Signal<SceneObject> MouseUpAsButton { get; } = new();

    /// <summary>Raised by a click that took less than half a second.</summary>
    public Signal<SceneObject> MouseUpAsButtonTimeOut { get; } = new();

    /// <summary>Raised by a click during which the pointer has hardly moved.</summary>
    public Signal<SceneObject> MouseUpAsButtonWithDistanceThreshold { get; } = new();

    void IPointerPress.OnPointerPress(PointerEvent e)
    {
        (_downTime, _downPos) = (Clock.Time, e.Position);
        MouseDown.Raise(Object);
    }

    void IPointerPress.OnPointerRelease(PointerEvent e)
    {
        if (_isOver)
        {
            MouseUpAsButton.Raise(Object);
            if (Clock.Time - _downTime < QuickTime) MouseUpAsButtonTimeOut.Raise(Object);
            if (Vector2.Distance(e.Position, _downPos) * Canvas.Scale < SteadyDistance) MouseUpAsButtonWithDistanceThreshold.Raise(Object);
        }
        MouseUp.Raise(Object);
    }

    void IPointerHover.OnPointerEnter(PointerEvent e)
    {
        _isOver = true;
        MouseEnter.Raise(Object);
    }

    void IPointerHover.OnPointerExit(PointerEvent e)
    {
        _isOver = false;
        MouseExit.Raise(Object);
    }

    void IPointerDrag.OnDrag(PointerEvent e) => MouseDrag.Raise(Object);

    protected override void OnFrame()
    {
        if (_isOver) MouseOver.Raise(Object);
    }

    protected override void OnDisabled() => _isOver = false;
}
