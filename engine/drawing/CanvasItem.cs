namespace Engine;

/// <summary>A graphic in drawing order, with its room in the shared buffers. A masking step is an item too.</summary>
internal struct CanvasItem
{
    public CanvasStepKind Kind;
    public Graphic Graphic;
    public int State;
    public MaskTest Test;
    public int Version;

    /// <summary>Where it was drawn last.</summary>
    public Rect Area;

    /// <summary>The large picture that it shows, or 0.</summary>
    public int Page;

    public int FirstVertex;
    public int VertexRoom;
    public int FirstIndex;
    public int IndexRoom;
}
