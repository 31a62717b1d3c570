/// <summary>Keeps the wheel from scrolling the list that the element is in.</summary>
public sealed class WheelStop : Component, IPointerScroll
{
    void IPointerScroll.OnPointerScroll(PointerEvent e) { }
}
