/// <summary>Tells when the pointer goes down on an element, before anybody knows what becomes of it.</summary>
[Attached]
public sealed class MouseDownListener : Component, IPointerPress
{
    public Signal OnPress { get; } = new();

    void IPointerPress.OnPointerPress(PointerEvent e) => OnPress.Raise();
}
