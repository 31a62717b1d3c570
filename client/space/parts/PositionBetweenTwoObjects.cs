using KelmSpace;

/// <summary>Keeps a thing on the way from the camera to something far away, such as a lamp that shines past all that lies between.</summary>
public sealed class PositionBetweenTwoObjects : Component
{
    private float startScale;

    /// <summary>Without one it is the player's camera.</summary>
    public Transform? nearTarget;
    public Transform farTarget = null!, objectToMove = null!;
    public LensFlare? proFlare;

    /// <summary>From this distance on it leaves the near end, and so much farther it has reached its place.</summary>
    public float startLerp { get; set; } = 1000;
    public float endLerp { get; set; } = 40_000;

    /// <summary>How far along the way that place is, from 0 to 1.</summary>
    public float center { get; set; } = 0.9f;

    /// <summary>From here on the flare grows, over so many units.</summary>
    public float FadeDistanceMin { get; set; }
    public float FadeDistanceMax { get; set; } = 1;

    public float currentDistance { get; private set; }

    protected override void OnStarted() => startScale = proFlare?.Scale ?? 0;

    protected override void OnLateFrame()
    {
        if ((nearTarget ?? (SpaceCamera.exists ? SpaceCamera.instance.Transform : null)) is not { } near) return;
        currentDistance = Vector3.Distance(near.Position, farTarget.Position);
        var share = Math.Clamp(Math.Clamp((currentDistance - startLerp) / endLerp, 0, 1) * center, 0, 1);
        objectToMove.Position = Vector3.Lerp(near.Position, farTarget.Position, share);
        FlareBrightness();
    }

    public void FlareBrightness() => proFlare?.Scale = Math.Clamp((currentDistance - FadeDistanceMin) / FadeDistanceMax, 0, 1) * startScale;
}
