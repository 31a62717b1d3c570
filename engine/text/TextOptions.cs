namespace Engine;

public enum TextAlign { Left, Center, Right }

public enum VerticalAlign { Top, Middle, Bottom }

/// <summary>The treatment of text that its rectangle has no room for.</summary>
public enum TextOverflow
{
    /// <summary>It is shown beyond the edges.</summary>
    Visible,

    /// <summary>It is cut off at the edges.</summary>
    Clip,

    /// <summary>It ends with "…".</summary>
    Ellipsis,
}
