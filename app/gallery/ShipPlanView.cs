using Engine;
using KelmSpace;
using Space;

namespace App;

/// <summary>The player's ship by itself, with the camera that circles it and looks into its rooms.</summary>
public sealed class ShipPlanView : WorldView
{
    private const float Distance = 1.7f;

    public SpaceShip Ship { get; private set; } = null!;

    protected override float Angle => 38;

    /// <summary>Flies to a room, or back to where the whole ship is seen.</summary>
    public void LookInto(SpaceShipRoom? room)
    {
        if (room is not null) Ship.GotoCameraForRoom(room);
        else Ship.ReturnFromRoomCamera();
    }

    protected override void Build()
    {
        Templates.Create("QuietSky", World);
        var sun = new SceneObject("sun", World).Add<Light>();
        sun.Transform.LocalRotation = Angles.Look(new(0.7f, -0.6f, 0.26f));
        (sun.Color, sun.Intensity, sun.Ambient) = (new(1, 0.96f, 0.9f), 1.9f, new(0.22f, 0.28f, 0.4f));
        World.Add<LayeredCamMgr>().TargetCamera = Camera;
        Ship = Templates.Create<SpaceShip>("player_ship", World);
        // Seen from the front, a little from above, and turning.
        Ship.backShotPosition = new(0, 0, -Distance);
        Ship.ShouldAutoRotateCamera = true;
        var ahead = new SceneObject("ahead", World).Transform;
        ahead.Position = new(-0.7f, -0.4f, -0.8f);
        Ship.LookAt(ahead, 0);
    }
}
