namespace Engine;

/// <summary>Lets a window of the developer tools be dragged.</summary>
internal sealed class GuiWindow : Component, IPointerDrag
{
    public Vector2 Way { get; set; }
    public Text? Title { get; set; }

    void IPointerDrag.OnDrag(PointerEvent e) => Way += new Vector2(e.Delta.X, -e.Delta.Y);
}
