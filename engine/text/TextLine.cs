namespace Engine;

/// <summary>One line as it is shown: from which to which character of the text, and where.</summary>
public readonly record struct TextLine(int Start, int End, Rect Rect);
