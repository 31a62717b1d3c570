namespace Engine;

/// <summary>What a mouse or a finger does. One instance accompanies the pointer, so keep values, not the event.</summary>
public sealed class PointerEvent
{
    internal PointerEvent(int pointer) => Pointer = pointer;

    /// <summary>The number of the pointer: <see cref="Engine.Pointer.Mouse"/> or that of a finger.</summary>
    public int Pointer { get; }

    /// <summary>The place of the pointer in canvas units, 0 being the middle of the window.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>The way since the last frame.</summary>
    public Vector2 Delta { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    /// <summary>Turns of the wheel.</summary>
    public Vector2 Scroll { get; internal set; }

    public bool IsDragging { get; internal set; }

    /// <summary>The topmost object below the pointer.</summary>
    public SceneObject? Over { get; internal set; }

    /// <summary>The object that is being dragged, or that would be after a few more steps.</summary>
    public SceneObject? Dragged { get; internal set; }

    internal bool IsPassedOn { get; set; }

    /// <summary>Lets the next object above, if any, have the turn of the wheel.</summary>
    public void PassOn() => IsPassedOn = true;

    /// <summary>The place where the pointer touches a thing in the world, if there is one below it.</summary>
    public SpaceHit? Hit { get; internal set; }

    /// <summary>Where the pointer is in an element's own space.</summary>
    public Vector2 In(RectTransform rect) => rect.ToLocal(Position).XY;
}
