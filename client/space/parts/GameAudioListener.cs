using KelmSpace;

/// <summary>Has sounds with a place heard from the player's ship, or in a battle from the camera that follows it.</summary>
public sealed class GameAudioListener : SceneSingleton<GameAudioListener, DontCreateOnRequest>
{
    protected override void OnCreated()
    {
        base.OnCreated();
        Object.GetOrAdd<AudioListener>();
    }

    protected override void OnLateFrame()
    {
        var place = BattleShotManager.exists && SpaceCamera.exists ? SpaceCamera.instance.Transform : SpaceShip.instance?.Transform;
        if (place is not null) (Transform.Position, Transform.Rotation) = (place.Position, place.Rotation);
    }
}
