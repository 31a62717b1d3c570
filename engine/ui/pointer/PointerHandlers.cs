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

/// <summary>Is asked first about each press on whatever lies in it.</summary>
public interface IPressTaker
{
    /// <summary>Whether the press has done its work, and nobody else hears of it.</summary>
    bool TakesPress(PointerEvent e);
}

public interface IPointerClick : IPointerHandler
{
    /// <summary>Called after a press and release over the same object without a drag.</summary>
    void OnPointerClick(PointerEvent e);
}

public interface IPointerDrag : IPointerHandler
{
    /// <summary>The pointer went down here, so that a drag may follow.</summary>
    void OnDragPossible(PointerEvent e) { }

    void OnDragBegin(PointerEvent e) { }
    void OnDrag(PointerEvent e);

    /// <summary>Called after the object below the pointer has heard of the drop.</summary>
    void OnDragEnd(PointerEvent e) { }
}

public interface IPointerDrop : IPointerHandler
{
    void OnDrop(PointerEvent e);
}

public interface IPointerScroll : IPointerHandler
{
    /// <summary>Called when the wheel turns. A component that has no use for it calls <see cref="PointerEvent.PassOn"/>.</summary>
    void OnPointerScroll(PointerEvent e);
}
