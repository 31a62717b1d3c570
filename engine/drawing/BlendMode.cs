namespace Engine;

public enum BlendMode
{
    /// <summary>Over what is there, by its alpha.</summary>
    Normal,

    /// <summary>Adds its light to what is there.</summary>
    Add,

    Multiply,

    /// <summary>Replaces what is there.</summary>
    Solid,
}
