/// <summary>The places of the home screen that take what features put there.</summary>
public enum HomeArea
{
    /// <summary>At the left, one below the other: what is running. Each row goes when there is nothing.</summary>
    Rows,
    /// <summary>Beside the name of the place where the ship is.</summary>
    Place,
    /// <summary>At the bottom: where the player can go.</summary>
    Doors,
    /// <summary>Unfolds above the crew's door.</summary>
    Collections,
    /// <summary>Unfolds above the door of what begins anew every day.</summary>
    Dailies,
    /// <summary>Unfolds above the shop's door.</summary>
    Shops,
    /// <summary>At the bottom right, in amber: the one way on.</summary>
    Main,
    /// <summary>The lines of the account menu.</summary>
    Menu,
}
