using Kelm.Scripts.Performance;
using KelmSpace;

/// <summary>Keeps one level of quality for everything, and changes it step by step until this machine keeps pace.</summary>
public sealed partial class PerformanceManager : SceneSingleton<PerformanceManager, CreateOnRequest>
{
    private const float Slow = 24, Fast = 29.5f;
    private const int CyclesToChange = 4;
    private const int MostCaution = 256;
    private const int LeastMemory = 700;
    private const float LowDetail = 0.4f;
    private const double PauseAtStart = 2, PauseAfterStep = 1;

    private static Level? _currentLevel;

    private readonly List<LODCamera> cameras = [];
    private int frames;
    private float accumulatedTime;
    private int cyclesUnder, cyclesOver;
    private double delayUntilTrack;
    private int _caution = 1;
    private bool _hasRisen;
    private bool _hasDrawn;

    /// <summary>What holds for all cameras. It outlives places and players.</summary>
    public static Level currentLevel { get => _currentLevel ??= Init(); set => _currentLevel = value; }

    /// <summary>Whether the machine has so little memory that screens should leave out what they can.</summary>
    public static bool IsLowMemory => Machine.MemoryInMegabytes < LeastMemory;

    public AutoMode autoMode { get; set; }

    /// <summary>Frames in a second, as measured last.</summary>
    public float FPS { get; private set; }

    /// <summary>A measurement ends when it has more frames than this.</summary>
    public float updateFrames { get; set; } = 30;

    public void RegisterCamera(LODCamera camera)
    {
        cameras.Add(camera);
        camera.Apply(currentLevel);
        camera.Get<Camera>()?.OnRendered.Add(NoteDrawn);
    }

    public void UnregisterCamera(LODCamera camera)
    {
        cameras.Remove(camera);
        camera.Get<Camera>()?.OnRendered.Remove(NoteDrawn);
    }

    /// <param name="l">Null is the current one.</param>
    /// <param name="applyNonDynamic">Also what only a start can change without a jump: the kind of content, and the mode.</param>
    public void ApplyLevel(Level? l, bool applyScreenSize, bool applyNonDynamic)
    {
        l ??= currentLevel;
        if (applyNonDynamic)
        {
            // Once content is there, other variants of it would not fit.
            if (!AssetBundleManager.CanLoad) AssetBundleManager.variantLevel = l.bundleVariantLevel;
            autoMode = l.automode;
        }
        if (IsLowest || IsLowMemory) l.ForceLowest();
        QualityManager.instance.shaderQuality = l.shaderLevel;
        foreach (var camera in cameras) camera.Apply(l);
        if (applyScreenSize) QualityManager.instance.SetScreenScale(l.suggestedScreenScale, true);
        Camera.Detail = l.lodBias * (l.shaderLevel == QualityManager.ShaderLevel.kLow ? LowDetail : 1);
        if (FlotsamDescriptor.instance is { } flotsam) flotsam.Object.SetActive(l.flotsam);
    }

    internal bool IsPausing => delayUntilTrack > 0;

    internal static void Reset() => _currentLevel = null;

    /// <summary>Counts a frame. Four measurements in a row that are too slow or fast enough change the level by a step.</summary>
    internal void Track(float seconds)
    {
        if (delayUntilTrack > 0)
        {
            delayUntilTrack -= seconds;
            return;
        }
        frames++;
        accumulatedTime += seconds;
        if (frames <= updateFrames) return;
        FPS = frames / accumulatedTime;
        (frames, accumulatedTime) = (0, 0);
        if (FPS < Slow) (cyclesUnder, cyclesOver) = (cyclesUnder + 1, 0);
        else if (FPS > Fast) (cyclesUnder, cyclesOver) = (0, cyclesOver + 1);
        var isSlow = cyclesUnder >= CyclesToChange;
        if (autoMode == AutoMode.Manual || !isSlow && cyclesOver < CyclesToChange * _caution) return;
        (cyclesUnder, cyclesOver, delayUntilTrack) = (0, 0, PauseAfterStep);
        // Where one step up is too much, the picture would change for ever.
        if (isSlow && _hasRisen) _caution = Math.Min(_caution * 4, MostCaution);
        _hasRisen = !isSlow;
        if (isSlow) ReduceLevel();
        else IncreaseLevel();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // At once, since content is fetched next.
        ApplyLevel(null, true, true);
    }

    protected override void OnEnabled() => (frames, accumulatedTime, cyclesUnder, cyclesOver, delayUntilTrack) = (0, 0, 0, 0, PauseAtStart);

    // While a screen covers space nothing is drawn there, and any machine is fast.
    protected override void OnFrame()
    {
        if (_hasDrawn) Track(Clock.UnscaledDelta);
        _hasDrawn = false;
    }

    private void NoteDrawn(Camera camera) => _hasDrawn = true;

    private static Level Init()
    {
        var analyzer = DeviceSpecsAnalyzerFactory.CreateAnalyzer();
        var level = new Level { bundleVariantLevel = analyzer.GetRecommendedBundlesLevel(), suggestedScreenScale = QualityManager.instance.CalculateDefaultScreenSize() };
        switch (analyzer.GetRecommendedGraphicsLevel())
        {
            case GraphicsQualityLevel.Low:
                level.ForceLowest();
                break;
            case GraphicsQualityLevel.Medium:
                level.aberationEnabled = level.aberationBlurEnabled = level.lensEnabled = level.distortionEnabled = false;
                (level.offScreenFactor, level.shaderLevel) = (OffScreenParticleCamera.Factor.Eighth, QualityManager.ShaderLevel.kMedium);
                break;
            case GraphicsQualityLevel.High:
                level.aberationBlurEnabled = false;
                break;
        }
        if (ConfigFromServer.Loaded && ConfigFromServer.Instance.performanceJson is { } wanted) JsonSerializable.Deserialize(level, wanted, ListMode.kReplace);
        return level;
    }
}
