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

    private CameraShaker? _shaker;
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
        _shaker = Object.GetOrAdd<CameraShaker>();
        _shaker.CamShakes.Add(new() { RotAmplitude = rotAmplitude, RotVelocity = rotVelocity });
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
        if (Transform.Position.Length <= screenShakeDistance) return;
        _shaker!.intensity = Wave(camAmplitude, camFrequency, camPhase, 1);
        _shaker.DoShake(0);
        voice?.Volume = _shaker.intensity;
    }

    private float Wave(float amplitude, float frequency, float phase, float most) => Math.Clamp(amplitude * MathF.Sin(timer * frequency + phase), 0, most);
}
