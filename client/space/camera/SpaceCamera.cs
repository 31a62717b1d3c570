using System.Collections;
using KelmSpace;

/// <summary>The camera that looks at the place around the player's ship. It rests while the interface covers the world.</summary>
public sealed class SpaceCamera : SceneSingleton<SpaceCamera, DontCreateOnRequest>
{
    /// <summary>Where things are that are seen while the ship is in warp, and where all others are.</summary>
    public const int WarpLayer = 27, SceneLayer = 17;

    public Camera cam => field ??= Object.GetOrAdd<Camera>();

    /// <summary>A bit for each layer.</summary>
    public int layersInWarp { get; set; } = 1 << WarpLayer;
    public int layersInScene { get; set; } = ~(1 << WarpLayer | 1 << OffScreenParticleCamera.ParticleLayer | 1 << Space.SpaceScene.Layer);

    public ScreenOverlay? screenOverlay { get; set; }
    public PauseCamera? pauseCamera { get; private set; }

    private bool _isCovered, _hasDrawn;

    private AlphaSortedGlobalFog? Fog { get; set; }
    private OffScreenParticleCamera? OffScreenParticles { get; set; }

    protected override bool IsDontDestroyOnLoad => false;

    /// <summary>Between the place and the tunnel of a journey to another system.</summary>
    public void SetWarp(bool warp)
    {
        var level = PerformanceManager.currentLevel;
        Fog?.Enabled = !warp && level.alphaFogEnabled;
        OffScreenParticles?.Enabled = !warp && level.offScreenEnabled;
        cam.Mask = warp ? layersInWarp : layersInScene;
        if (AssetBundleManager.variantLevel == AssetBundleManager.BundleVariantLevel.ld) cam.Clear = warp ? CameraClear.Color : CameraClear.Sky;
    }

    public void UICoversWorld(bool covered)
    {
        _isCovered = covered;
        // Of a place that nobody has seen yet there is no last picture.
        if (covered && !_hasDrawn) return;
        pauseCamera?.UICoversWorld(covered);
        cam.Enabled = !covered;
    }

    public void SetOverlayIntensity(float target) => screenOverlay?.intensity = target;

    /// <summary>The bars of a film are the panel's own; the camera shows what it always does.</summary>
    public void LetterboxCamera(bool on, float screenPerc) { }

    public IEnumerator LetterboxCameraWithDelay(float perc, float delay)
    {
        yield return Wait.Seconds(delay);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        (Fog, OffScreenParticles) = (Get<AlphaSortedGlobalFog>(), Get<OffScreenParticleCamera>());
        screenOverlay ??= Get<ScreenOverlay>();
        // Others may look at other worlds, and this one rests now and then.
        Get<LayeredCamMgr>()?.TargetCamera = cam;
    }

    protected override void OnStarted()
    {
        PerformanceManager.EnsureExists();
        SetWarp(false);
        cam.OnRendered.Add(_ => Loop.Post(RestIfCovered));
        pauseCamera = new SceneObject("pauseCamera", Object).Add<PauseCamera>();
        UIMgr.Instance.OnCoveredChanged.Add(UICoversWorld);
        UICoversWorld(UIMgr.Instance.isCoveringWorld);
    }

    private void RestIfCovered()
    {
        if (_hasDrawn || IsDestroyed) return;
        _hasDrawn = true;
        UICoversWorld(_isCovered);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        UIMgr.Instance.OnCoveredChanged.Remove(UICoversWorld);
    }
}
