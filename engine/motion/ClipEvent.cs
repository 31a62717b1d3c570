namespace Engine;

/// <summary>
/// Calls a method, at a moment of a <see cref="Clip"/>, on each component of the playing object that has one of that name. Its parameter
/// decides what it is given: the text, the number, the whole number, the asset or the event itself.
/// </summary>
public sealed class ClipEvent
{
    public float Time { get; set; }
    public string Method { get; set; } = "";
    public string Text { get; set; } = "";
    public float Number { get; set; }
    public int Whole { get; set; }

    /// <summary>A sound, picture or the like. Scene files give its name as the text.</summary>
    public object? Asset { get; set; }
}
