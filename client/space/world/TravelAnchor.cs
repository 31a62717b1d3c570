namespace KelmSpace;

/// <summary>What a ship and a camera are fastened to while the ship flies in or out.</summary>
public sealed class TravelAnchor : Component
{
    public Transform ship = null!;
    public Transform cam = null!;

    private (Vector3 Position, Quaternion Rotation) _shipPose, _camPose;

    /// <summary>Puts both back to where they were before a flight moved them.</summary>
    public void Restore()
    {
        (ship.LocalPosition, ship.LocalRotation) = _shipPose;
        (cam.LocalPosition, cam.LocalRotation) = _camPose;
    }

    protected override void OnCreated()
    {
        _shipPose = (ship.LocalPosition, ship.LocalRotation);
        _camPose = (cam.LocalPosition, cam.LocalRotation);
    }
}
