namespace Engine;

internal enum CanvasStepKind { Draw, Custom, Mask }

/// <summary>One draw call, or one change between two.</summary>
internal struct CanvasStep
{
    public CanvasStepKind Kind;
    public Graphic? Graphic;
    public Material? Material;
    public int Page;
    public int FirstVertex;
    public int FirstIndex;
    public int IndexCount;
    public int State;
    public MaskTest Test;
}
