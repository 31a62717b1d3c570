namespace Engine;

/// <summary>
/// What the groups and masks above some elements do to them. The graphics card reads it from a table, so that fading or
/// scrolling a whole panel touches none of its vertices.
/// </summary>
internal struct CanvasState
{
    public int Parent;
    public CanvasGroup? Group;
    public Mask? Mask;

    /// <summary>Whether the mask was a shape when the steps were laid out.</summary>
    public bool IsShape;

    public float Alpha;
    public bool BlocksPointer;
    public Vector2 ClipMin;
    public Vector2 ClipMax;
    public Vector2 Softness;
}
