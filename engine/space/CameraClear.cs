namespace Engine;

/// <summary>What a camera does with the picture it finds before it draws.</summary>
public enum CameraClear
{
    /// <summary>Fills it with a colour.</summary>
    Color,

    /// <summary>Fills it with a colour, then draws the sky.</summary>
    Sky,

    /// <summary>Draws over it, as if all that is there were far away.</summary>
    Depth,

    /// <summary>Draws into it.</summary>
    Nothing,
}
