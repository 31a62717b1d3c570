namespace Engine;

/// <summary>
/// Written in an element that may lie over others of its panel or below them, such as the marks of a map or a list that slides in. Tests
/// look whether the pointer reaches all else that is seen and can be used.
/// </summary>
[Attached]
public sealed class Overlaps : Component;
