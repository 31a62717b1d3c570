namespace KelmSpace;

// The plan of the ship.
public sealed partial class SpaceShip
{
    private bool _showRooms;

    public void ShowRooms(bool showRooms)
    {
        _showRooms = showRooms;
        model?.ShowRooms(showRooms);
    }
}
