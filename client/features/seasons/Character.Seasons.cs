public sealed partial class Character
{
    /// <summary>
    /// Exists from the start, with an empty list until seasons are loaded.
    /// </summary>
    public Game.Season.Manager seasonManager = new();
}
