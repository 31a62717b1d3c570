using System.Collections;

namespace KelmSpace;

/// <summary>The world around the place where the player's ship is parked: the root of that place's scene.</summary>
public sealed class SpaceWorld : SceneSingleton<SpaceWorld, DontCreateOnRequest>
{
    protected override bool IsDontDestroyOnLoad => false;

    /// <summary>Whether the world is drawn.</summary>
    public bool rendering
    {
        get => Object.IsActive;
        set => Object.SetActive(value);
    }

    /// <summary>Brings the camera and the player's ship, and puts that at a place for ships.</summary>
    public static IEnumerator LoadShipAsync(Component owner)
    {
        var camera = new SceneObject("camera").Add<Camera>();
        camera.FieldOfView = 38;
        camera.Transform.LocalPosition = new(0.2f, 0.5f, -9.7f);
        var ship = new SceneObject("ship").Add<Space.ShipModel>();
        ship.Class = Space.ShipClass.Cruiser;
        var at = FeatureSetup.currentSetup!.GetFirstShipParent(false)!;
        (ship.Transform.LocalPosition, ship.Transform.LocalRotation) = (at.Position, at.Rotation);
        (ship.Rim, ship.Bounce, ship.BounceFrom, ship.Thrust) = (new(1, 0.8f, 0.58f, 1.7f), new(1, 0.6f, 0.33f, 0.26f), new(0.9f, -0.3f, 0.3f), 0.4f);
        yield break;
    }
}
