namespace Engine;

/// <summary>How the letters between two tags look.</summary>
internal struct TextStyle
{
    public int Weight;
    public bool Italic;
    public bool Uppercase;

    /// <summary>The size as a share of the text's own.</summary>
    public float Scale;

    /// <summary>The colour; null for the text's own.</summary>
    public Color? Color;

    public readonly Font Font => Font.Get(Weight, Italic);
}
