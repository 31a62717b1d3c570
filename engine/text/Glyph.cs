namespace Engine;

/// <summary>A character as one font shows it. Index 0 shows nothing, one below it a frame for a missing character.</summary>
internal sealed class Glyph(Font font, int index, float advance, int character)
{
    private static uint _count;

    /// <summary>A number that no other glyph of any font has.</summary>
    public uint Id { get; } = _count++;

    public Font Font { get; } = font;
    public int Index { get; } = index;

    /// <summary>The way to the next glyph, as a share of the size.</summary>
    public float Advance { get; } = advance;

    public int Character { get; } = character;
    public bool IsSpace { get; } = character is ' ' or '\t' or '\u3000';
}
