namespace Engine;

/// <summary>What a camera does with the picture it finds before it draws.</summary>
public enum CameraClear
{
    /// <summary>Fills the picture with a colour.</summary>
    Color,

    /// <summary>Fills the picture with a colour, then draws the sky.</summary>
    Sky,

    /// <summary>Draws over the picture, as if everything in it were far away.</summary>
    Depth,

    /// <summary>Draws into the picture.</summary>
    Nothing,
}
