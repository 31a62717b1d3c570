/// <summary>Takes a <see cref="DragSource"/> that is dropped on it.</summary>
[Attached]
public sealed class DropTarget : Component, IPointerDrop
{
    private DragSource? _content;

    /// <summary>The element that the target holds. A new one becomes its child.</summary>
    public DragSource? content
    {
        get => _content.Live();
        set
        {
            _content = value;
            value?.SetDragSourceParent(Object);
        }
    }

    public bool acceptDrops { get; set; } = true;

    /// <summary>Whether the target is free. A drop does not ask: that is up to whoever <see cref="DragSource.OnDropped"/> tells.</summary>
    public bool CanDrop => content is null;

    void IPointerDrop.OnDrop(PointerEvent e)
    {
        if (acceptDrops && e.Dragged.Live()?.Get<DragSource>() is { isDragging: true } source) CompleteDrop(source);
    }

    internal void CompleteDrop(DragSource source)
    {
        source.OnDragComplete();
        content = source;
        source.OnDropped.Raise(this);
    }
}
