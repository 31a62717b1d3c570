namespace KelmSpace;

// The plan of the ship, and the way from room to room.
public sealed partial class SpaceShip
{
    private const float RoomTime = 1;

    private bool _showRooms;

    public void ShowRooms(bool showRooms)
    {
        _showRooms = showRooms;
        model?.ShowRooms(showRooms);
    }

    /// <summary>Has the camera fly to a room of the plan.</summary>
    public void GotoCameraForRoom(SpaceShipRoom? room)
    {
        if (room?.camShot is { } shot) Blend(shot);
    }

    /// <summary>Has the camera fly back to where the whole ship is seen.</summary>
    public void ReturnFromRoomCamera()
    {
        if (backShot is not null) Blend(backShot);
    }

    private void Blend(LayeredCamShot shot)
    {
        // Whoever changes his mind on the way comes from where the camera was going.
        if (shot == (nextCam ?? currentCam)) return;
        currentCam?.RampWeight(RoomTime, 0, Ease.InOutCubic);
        nextCam?.RampWeight(RoomTime, 0, Ease.InOutCubic);
        nextCam = shot;
        shot.RampWeight(RoomTime, 1, Ease.InOutCubic);
    }

    private static void PlaceRoomShots()
    {
        foreach (var room in SpaceShipRoom.sAllRooms)
            if (room.camShot is { Object.Parent: not null } shot) sFeatureShotState!.ComputePosition(shot.Transform, room.Transform.LocalScale.X);
    }
}
