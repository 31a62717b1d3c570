namespace KelmSpace;

/// <summary>
/// A planet whose seas rise and sink, and leave something living on the land that they have given back. While it is near enough
/// to be felt, the camera trembles with it.
/// </summary>
public sealed class PlanetVisual_Regeneration : Component
{
    private Renderer[] planetRends = [];

    // What is heard while everything trembles.
    private AudioSource? voice;

    private LayeredCamShot_Drift? camDrift;
    private float rotAmpOriginal;
    private Vector3 rotVelOriginal;
    private float timer;

    // The sea: how high it may rise, and the wave in which it does, in radians a second.
    public float waterMax { get; set; } = 1;
    public float waterFrequency { get; set; } = 1;
    public float waterAmplitude { get; set; } = 1;
    public float waterPhase { get; set; }

    // What the sea leaves behind.
    public float overlayMax { get; set; } = 1;
    public float overlayFrequency { get; set; } = 1;
    public float overlayAmplitude { get; set; } = 1;
    public float overlayPhase { get; set; }
    public Color overlayColor { get; set; } = Color.White;

    /// <summary>The camera trembles only when the planet is farther than this from the middle of the world.</summary>
    public float screenShakeDistance { get; set; }

    // How the camera turns when it trembles most.
    public float rotAmplitude { get; set; } = 0.2f;
    public Vector3 rotVelocity { get; set; } = new(4, 4, 4);
    public float camFrequency { get; set; } = 1;
    public float camAmplitude { get; set; } = 1;
    public float camPhase { get; set; }

    /// <summary>How high the sea and its trace stand at present.</summary>
    public float waterCurrent { get; private set; }
    public float overlayCurrent { get; private set; }

    protected override void OnStarted()
    {
        FindDrift();
        foreach (var renderer in planetRends) renderer.Material?.Set("_overlay_tint", overlayColor);
    }

    protected override void OnFrame()
    {
        timer += Clock.Delta;
        waterCurrent = Wave(waterAmplitude, waterFrequency, waterPhase, waterMax);
        overlayCurrent = Wave(overlayAmplitude, overlayFrequency, overlayPhase, overlayMax);
        foreach (var renderer in planetRends)
        {
            if (renderer.Material is not { } material) continue;
            material.Set("_water_height", waterCurrent);
            material.Set("_overlay_max_height", overlayCurrent);
            material.Set("_overlay_tint", overlayColor);
        }
        if (camDrift.Live() is null) FindDrift();
        else if (Transform.Position.Length > screenShakeDistance) Shake(Wave(camAmplitude, camFrequency, camPhase, 1));
    }

    // Whoever flies on takes a steady camera along.
    protected override void OnDisabled()
    {
        if (camDrift.Live() is not null) Shake(0);
        camDrift = null;
    }

    private void FindDrift()
    {
        camDrift = SpaceCamera.exists ? SpaceCamera.instance.Get<LayeredCamShot_Drift>() : null;
        if (camDrift is not null) (rotVelOriginal, rotAmpOriginal) = (camDrift.rotationVelocity, camDrift.rotationAmplitude);
    }

    private void Shake(float share)
    {
        camDrift!.rotationAmplitude = float.Lerp(rotAmpOriginal, rotAmplitude, share);
        camDrift.rotationVelocity = Vector3.Lerp(rotVelOriginal, rotVelocity, share);
        voice?.Volume = share;
    }

    private float Wave(float amplitude, float frequency, float phase, float most) => Math.Clamp(amplitude * MathF.Sin(timer * frequency + phase), 0, most);
}
