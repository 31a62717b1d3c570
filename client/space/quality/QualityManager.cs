/// <summary>The switches of the drawing quality that concern the whole program, and what this machine is.</summary>
public sealed partial class QualityManager : SceneSingleton<QualityManager, CreateOnRequest>
{
    private const float LeastScale = 0.5f;
    private const int LeastHeight = 480;

    private bool needsResolutionCache = true;

    public enum ShaderLevel { kLow, kMedium, kHigh, kExtreme }

    public enum TextureDimention { kFull, kHalf, kQuarter }

    /// <summary>The samples for each pixel.</summary>
    public enum MSAASetting { kNone, kLow = 2, kMedium = 4, kHigh = 8 }

    /// <summary>Raised when another tier of shaders holds.</summary>
    public Signal OnShaderQualityChange { get; } = new();

    /// <summary>Raised when the world is drawn in more or fewer pixels.</summary>
    public Signal OnResolutionQualityChange { get; } = new();

    public ShaderLevel shaderQuality
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            OnShaderQualityChange.Raise();
            Shader.Detail = (int)value;
        }
    } = ShaderLevel.kExtreme;

    /// <summary>How large the textures of the world may be.</summary>
    public TextureDimention textureScale
    {
        get;
        set => Texture.SkippedLevels = (int)(field = value);
    }

    /// <summary>With none, edges are softened afterwards.</summary>
    public MSAASetting MSAALevel
    {
        get;
        set
        {
            field = value;
            Camera.EdgeSamples = (int)value;
        }
    }

    /// <summary>The size of the window in pixels, which no scale changes.</summary>
    public Vector2 originalResolution { get; set; }

    /// <summary>The pixels of the world for each one of the window, along one side.</summary>
    public float screenScale { get; private set; } = 1;

    /// <summary>Until the world is first seen, scales are only remembered.</summary>
    public bool canApplyScreenSize { get; set; }

    public DeviceInfo deviceInfo { get; private set; } = null!;

    public float currentDPI => ScreenUtl.DPI * screenScale;

    /// <summary>The folder of the textures that suit this machine; only phones have some of their own.</summary>
    public static string GetAndroidCompressionVariant() => GetAndroidCompressionVariant(instance.deviceInfo);

    internal static string GetAndroidCompressionVariant(DeviceInfo device)
    {
        if (device.platform != "Android") return "";
        if (device.gfxShaderLevel > 29 && !device.gfxDeviceVersion.Contains("ES 2.0", StringComparison.Ordinal)) return "etc2/";
        foreach (var (maker, folder) in ((string, string)[])[("nvidia", "dxt/"), ("powervr", "pvr/"), ("adreno", "atc/")])
            if (device.gfxDeviceName.Contains(maker, StringComparison.OrdinalIgnoreCase)) return folder;
        return "";
    }

    public void SetScreenScale(float value, bool apply)
    {
        if (needsResolutionCache) (originalResolution, needsResolutionCache) = (Window.Size, false);
        if (value == screenScale) return;
        screenScale = Math.Clamp(value, LeastScale, 1);
        if (apply && canApplyScreenSize) ApplyScreenSize();
    }

    /// <summary>Draws the world in as many pixels as the scale says. The window and the interface stay as they are.</summary>
    public void ApplyScreenSize()
    {
        Camera.RenderScale = ScaleFor(Window.Size, screenScale);
        OnResolutionQualityChange.Raise();
    }

    /// <summary>The scale that suits this machine before anything is measured.</summary>
    public float CalculateDefaultScreenSize() => deviceInfo.suggestedScale;

    /// <summary>No picture gets so small that one cannot tell what is on it.</summary>
    internal static float ScaleFor(Vector2 window, float scale) => MathF.Min(1, MathF.Max(scale, LeastHeight / window.Y));

    protected override void OnCreated()
    {
        base.OnCreated();
        deviceInfo = new();
        Window.OnResized.Add(FollowWindow);
        Shader.Detail = (int)shaderQuality;
        MSAALevel = deviceInfo.isSoftware ? MSAASetting.kNone : MSAASetting.kMedium;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Window.OnResized.Remove(FollowWindow);
    }

    private void FollowWindow()
    {
        originalResolution = Window.Size;
        if (canApplyScreenSize) ApplyScreenSize();
    }
}
