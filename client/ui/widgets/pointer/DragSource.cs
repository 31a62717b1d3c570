/// <summary>
/// Can be dragged into a <see cref="DropTarget"/>. Dropped anywhere else it goes back to the target that it came from, or to
/// where it was before it was ever dragged.
/// </summary>
[Attached]
public sealed class DragSource : Component, IPointerDrag
{
    private DropTarget? _currentTarget;
    private Home? _home;
    private int? _dragPointer;
    private Vector3 _dragOffset;
    private Tween? _flight;

    public Signal OnDragStarted { get; } = new();

    /// <summary>Raised after the drop, or after the return without one.</summary>
    public Signal OnDragFinished { get; } = new();
    public Signal<DropTarget> OnDropped { get; } = new();

    /// <summary>The object below which it lies while it is dragged, above everything else.</summary>
    public SceneObject? dragLayer { get; set; }

    public bool canDrag { get; set; } = true;
    public bool isDragging { get; private set; }
    public DropTarget? previousTarget { get; private set; }

    /// <summary>The target that holds it. Setting another one puts it there.</summary>
    public DropTarget? currentTarget
    {
        get => _currentTarget.Live();
        set
        {
            (previousTarget, _currentTarget) = (currentTarget, value);
            value?.content = this;
        }
    }

    void IPointerDrag.OnDragBegin(PointerEvent e)
    {
        if (!Begin()) return;
        (_dragPointer, _dragOffset) = (e.Pointer, Rect.Position - e.PressPosition);
    }

    void IPointerDrag.OnDrag(PointerEvent e)
    {
        if (isDragging && e.Pointer == _dragPointer) Rect.Position = e.Position + _dragOffset;
    }

    void IPointerDrag.OnDragEnd(PointerEvent e)
    {
        if (_dragPointer != e.Pointer) return;
        _dragPointer = null;
        // No target has taken it.
        ReturnToPreviousTarget();
        OnDragFinished.Raise();
    }

    /// <summary>Flies into a target without the player.</summary>
    public void AutoDrag(DropTarget target, double seconds)
    {
        if (!Begin()) return;
        _flight = Rect.TweenPosition(target.Rect.Position, seconds).OnComplete(() => target.CompleteDrop(this));
    }

    public void ReturnToPreviousTarget()
    {
        if (!isDragging) return;
        OnDragComplete();
        if (previousTarget.Live() is { } target)
        {
            currentTarget = target;
            return;
        }
        _currentTarget = null;
        _home?.TakeBack(Rect);
    }

    /// <summary>Goes back to where it was before its first drag, out of any target.</summary>
    public void SendHome()
    {
        if (isDragging) OnDragComplete();
        (previousTarget, _currentTarget) = (null, null);
        _home?.TakeBack(Rect);
    }

    protected override void OnEnabled()
    {
        // The object was switched off in the middle of a drag.
        _dragPointer = null;
        ReturnToPreviousTarget();
    }

    internal void OnDragComplete()
    {
        _flight?.Kill();
        (isDragging, _flight) = (false, null);
        Object.GetOrAdd<CanvasGroup>().BlocksPointer = true;
    }

    /// <summary>Puts it into the middle of a parent, in its own size.</summary>
    internal void SetDragSourceParent(SceneObject parent)
    {
        var size = Rect.Size;
        Object.SetParent(parent);
        (Rect.AnchorMin, Rect.AnchorMax, Rect.SizeDelta) = (Vector2.Half, Vector2.Half, size);
        Rect.AnchoredPosition = Vector2.Zero;
        if (_home is not null) Rect.LocalScale = _home.Scale;
    }

    private bool Begin()
    {
        if (!canDrag || isDragging || Object.Parent is not { } parent) return false;
        _home ??= new(parent, Object.SiblingIndex, Rect.AnchorMin, Rect.AnchorMax, Rect.AnchoredPosition, Rect.SizeDelta, Rect.LocalScale);
        isDragging = true;
        if (dragLayer.Live() is { } layer)
        {
            var (size, place) = (Rect.Size, Rect.Position);
            Object.SetParent(layer, keepWorld: true);
            (Rect.AnchorMin, Rect.AnchorMax, Rect.SizeDelta, Rect.Position) = (Vector2.Half, Vector2.Half, size, place);
        }
        // The drop target below has to notice the pointer.
        Object.GetOrAdd<CanvasGroup>().BlocksPointer = false;
        OnDragStarted.Raise();
        return true;
    }

    /// <summary>Where the element was before its first drag.</summary>
    private sealed record Home(SceneObject Parent, int Index, Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Position, Vector2 Size, Vector3 Scale)
    {
        public void TakeBack(RectTransform rect)
        {
            if (Parent.IsDestroyed) return;
            rect.Object.SetParent(Parent);
            rect.Object.SiblingIndex = Index;
            (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta, rect.AnchoredPosition, rect.LocalScale) = (AnchorMin, AnchorMax, Size, Position, Scale);
        }
    }
}
