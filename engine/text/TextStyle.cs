namespace Engine;

/// <summary>How the letters between two tags look.</summary>
internal struct TextStyle
{
    public int Weight;
    public bool Italic;
    public bool Uppercase;

    /// <summary>As a share of the text's own size.</summary>
    public float Scale;

    /// <summary>Null for the text's own colour.</summary>
    public Color? Color;

    public readonly Font Font => Font.Get(Weight, Italic);
}
