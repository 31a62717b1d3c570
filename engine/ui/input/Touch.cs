namespace Engine;

public enum TouchPhase { Began, Moved, Resting, Ended }

/// <summary>A finger on the screen, in canvas units.</summary>
public readonly record struct Touch(int Id, Vector2 Position, Vector2 Delta, TouchPhase Phase);
