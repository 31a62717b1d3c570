namespace Engine;

[Flags]
public enum Corners
{
    None = 0,
    TopLeft = 1,
    TopRight = 2,
    BottomRight = 4,
    BottomLeft = 8,

    /// <summary>The two corners that the game's panels and buttons have cut.</summary>
    Cut = TopRight | BottomLeft,
    All = 15,
}
