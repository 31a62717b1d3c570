namespace Engine;

/// <summary>How a canvas grows with the window.</summary>
public enum CanvasFit
{
    /// <summary>The reference size always fits in; a window of another shape gives more room at the sides or above and below.</summary>
    Inside,
    Width,
    Height,
}
