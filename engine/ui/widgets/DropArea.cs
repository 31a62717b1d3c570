namespace Engine;

/// <summary>Takes a <see cref="Draggable"/> that is dropped on it as its child.</summary>
[Attached]
public sealed class DropArea : Component, IPointerDrop
{
    /// <summary>Raised with what was dropped, before it hears of the end of its drag.</summary>
    public Signal<Draggable> OnDropped { get; } = new();

    /// <summary>Tells which things the area takes; anything unless set.</summary>
    public Predicate<Draggable>? Accepts { get; set; }

    void IPointerDrop.OnDrop(PointerEvent e)
    {
        if (e.Dragged.Live()?.Get<Draggable>() is not { IsDragging: true } item || Accepts?.Invoke(item) == false) return;
        item.MoveTo(Object);
        OnDropped.Raise(item);
    }
}
