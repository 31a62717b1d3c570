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
        yield break;
    }
}
