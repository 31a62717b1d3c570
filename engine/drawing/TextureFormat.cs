namespace Engine;

public enum TextureFormat
{
    /// <summary>Four bytes a pixel.</summary>
    Color,

    /// <summary>Four half floats, for light brighter than white.</summary>
    HighRange,

    /// <summary>Four floats, for numbers rather than colours.</summary>
    Data,

    /// <summary>24 bits of depth with 8 bits of stencil; shaders read the depth as red.</summary>
    Depth,
}
