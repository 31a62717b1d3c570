namespace Engine;

public enum BlendMode
{
    /// <summary>The new colour covers the old one by its alpha.</summary>
    Normal,

    /// <summary>The new colour adds its light to the old one.</summary>
    Add,

    Multiply,

    /// <summary>The new colour replaces the old one.</summary>
    Solid,
}
