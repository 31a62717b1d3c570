namespace Engine;

/// <summary>Can be dragged, above everything else, onto a <see cref="DropArea"/>. Dropped anywhere else it goes back.</summary>
[Attached]
public sealed class Draggable : Component, IPointerDrag
{
    private const double ReturnTime = 0.2;

    private SceneObject? _home;
    private int _index;
    private Vector2 _place;
    private Vector2 _size;
    private (Vector2 Min, Vector2 Max) _anchors;

    public Signal OnDragBegan { get; } = new();

    /// <summary>Raised after the drop, or after the return without one.</summary>
    public Signal OnDragEnded { get; } = new();

    public bool IsDragging => _home is not null;

    void IPointerDrag.OnDragBegin(PointerEvent e)
    {
        if (Object.Parent is not { } parent) return;
        (_home, _index) = (parent, Object.SiblingIndex);
        (_place, _size, _anchors) = (Rect.AnchoredPosition, Rect.SizeDelta, (Rect.AnchorMin, Rect.AnchorMax));
        var (size, center) = (Rect.Size, Rect.Position);
        var top = parent;
        while (top.Parent?.Transform is RectTransform) top = top.Parent;
        Object.SetParent(top);
        (Rect.AnchorMin, Rect.AnchorMax, Rect.SizeDelta, Rect.Position) = (Vector2.Half, Vector2.Half, size, center);
        // The drop area below has to notice the pointer.
        Object.GetOrAdd<CanvasGroup>().BlocksPointer = false;
        OnDragBegan.Raise();
    }

    void IPointerDrag.OnDrag(PointerEvent e)
    {
        if (IsDragging) Rect.AnchoredPosition += e.Delta;
    }

    void IPointerDrag.OnDragEnd(PointerEvent e)
    {
        if (IsDragging) Return();
        OnDragEnded.Raise();
    }

    protected override void OnDisabled()
    {
        // Its home may be what is being switched off, so it stays where it is until then.
        if (IsDragging) Object.Get<CanvasGroup>()?.BlocksPointer = true;
    }

    internal void MoveTo(SceneObject area)
    {
        (Rect.AnchorMin, Rect.AnchorMax) = (Vector2.Half, Vector2.Half);
        Land(area);
        Rect.AnchoredPosition = Vector2.Zero;
    }

    private void Return()
    {
        if (_home.Live() is not { } home)
        {
            Land(Object.Parent!);
            return;
        }
        var from = Rect.Position;
        Land(home);
        Object.SiblingIndex = _index;
        (Rect.AnchorMin, Rect.AnchorMax, Rect.SizeDelta) = (_anchors.Min, _anchors.Max, _size);
        if (home.Rect.Group is not null) return;
        Rect.Position = from;
        Tween.To(Rect, r => r.AnchoredPosition, (r, v) => r.AnchoredPosition = v, _place, ReturnTime).Ease(Ease.OutCubic).Unscaled();
    }

    private void Land(SceneObject parent)
    {
        _home = null;
        Object.SetParent(parent);
        Object.Get<CanvasGroup>()!.BlocksPointer = true;
    }
}
