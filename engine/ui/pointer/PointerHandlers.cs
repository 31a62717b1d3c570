namespace Engine;

/// <summary>
/// A component that wants pointers to tell it something implements the interface for it. An event goes to the nearest object,
/// from what lies below the pointer upwards, that has such a component at work.
/// </summary>
public interface IPointerHandler;

public interface IPointerHover : IPointerHandler
{
    void OnPointerEnter(PointerEvent e);
    void OnPointerExit(PointerEvent e);
}

public interface IPointerPress : IPointerHandler
{
    void OnPointerPress(PointerEvent e);
    void OnPointerRelease(PointerEvent e) { }
}

public interface IPointerClick : IPointerHandler
{
    /// <summary>Pressed and released over the same object without having been dragged.</summary>
    void OnPointerClick(PointerEvent e);
}

public interface IPointerDrag : IPointerHandler
{
    /// <summary>The pointer went down here, so that a drag may follow.</summary>
    void OnDragPossible(PointerEvent e) { }

    void OnDragBegin(PointerEvent e) { }
    void OnDrag(PointerEvent e);

    /// <summary>After whatever lay below the pointer heard of the drop.</summary>
    void OnDragEnd(PointerEvent e) { }
}

public interface IPointerDrop : IPointerHandler
{
    void OnDrop(PointerEvent e);
}

public interface IPointerScroll : IPointerHandler
{
    /// <summary>One that has no use for it calls <see cref="PointerEvent.PassOn"/>.</summary>
    void OnPointerScroll(PointerEvent e);
}
