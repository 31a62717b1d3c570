namespace Engine;

/// <summary>
/// The value of a property at a moment of a <see cref="Clip"/>. Between two keys of the same property numbers, vectors and colours
/// change gradually, all else at the key.
/// </summary>
public sealed class ClipKey
{
    /// <summary>The way to the object below the clip's own, such as "Header/Title". Empty for that itself.</summary>
    public string Path { get; set; } = "";

    /// <summary>
    /// "active", "position", "x", "y", "z", "angles", "scale", "size", "width", "height" or "pivot" of the object; a property of one of its
    /// components or a field of a game component, if need be with its class ("CanvasGroup.alpha"); or a value of its material ("material.glow").
    /// </summary>
    public string Property { get; set; } = "";

    public float Time { get; set; }

    /// <summary>The value, written as in an attribute of a scene file.</summary>
    public string Value { get; set; } = "";

    /// <summary>The easing from the key before to this one.</summary>
    public Ease Ease { get; set; }
}
