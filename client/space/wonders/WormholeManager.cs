namespace KelmSpace;

/// <summary>Opens and closes a wormhole in a slow wave: it grows out of a point, turns its colour, and draws in what is around it.</summary>
public sealed class WormholeManager : Component
{
    private SceneObject? particleContainer, openParticleContainer, mainTorus;
    private LensFlare? flare;

    private List<Particles> particleSystems = [], openParticleSystems = [];
    private List<Renderer> torusRenderer = [];
    private float flareTargetScale, flareTargetBrightness;
    private float currTime, sinTime;
    private bool ready, _wasOpen;

    /// <summary>How far open it is when things begin to fall in, from 0 to 1.</summary>
    public float particleStart { get; set; } = 0.2f;

    public Color torusStartColor { get; set; } = Color.White;
    public Color torusEndColor { get; set; } = Color.White;

    /// <summary>Its size when it is fully open.</summary>
    public Vector3 wormholeScale { get; set; } = Vector3.One;

    /// <summary>How high the wave goes; beyond 1 the hole stays open for a while.</summary>
    public float amplitude { get; set; } = 1;

    /// <summary>In radians a second.</summary>
    public float frequency { get; set; } = 0.157f;

    /// <summary>How far it is open, from 0 to 1.</summary>
    public float sinProgress { get; private set; }

    protected override void OnStarted()
    {
        particleSystems = particleContainer?.GetAllInChildren<Particles>(includeInactive: true) ?? [];
        openParticleSystems = openParticleContainer?.GetAllInChildren<Particles>(includeInactive: true) ?? [];
        GatherTorus();
        if (flare is not null) (flareTargetBrightness, flareTargetScale) = (flare.Brightness, flare.Scale);
        ready = true;
        Show();
    }

    protected override void OnFrame()
    {
        currTime += Clock.SmoothDelta;
        sinTime = amplitude * MathF.Sin(currTime * frequency);
        if (!ready) return;
        Show();
        if (torusRenderer.Count == 0) GatherTorus();
        Flow();
        // The wave passes its zero between two pictures.
        if (sinTime > 0 && !_wasOpen) openParticleSystems.ForEach(static system => system.Play());
        _wasOpen = sinTime > 0;
    }

    private void GatherTorus() => torusRenderer = mainTorus?.GetAllInChildren<Renderer>(includeInactive: true) ?? [];

    private void Show()
    {
        sinProgress = Math.Clamp(sinTime, 0, 1);
        Transform.LocalScale = Vector3.Lerp(Vector3.Zero, wormholeScale, sinProgress);
        if (flare is not null) (flare.Brightness, flare.Scale) = (sinProgress * flareTargetBrightness, sinProgress * flareTargetScale);
        var color = Color.Lerp(torusStartColor, torusEndColor, sinProgress);
        foreach (var renderer in torusRenderer) renderer.Material?.Set("_colortertiary", color);
    }

    private void Flow()
    {
        var flows = sinProgress >= particleStart && sinProgress > 0;
        foreach (var system in particleSystems)
        {
            // A system that is told to play again begins anew.
            if (system.IsPlaying == flows) continue;
            if (flows) system.Play();
            else system.Stop();
        }
    }
}
