namespace KelmSpace;

/// <summary>The place's sun. It turns to the middle of the world, and lights planets and ships.</summary>
public sealed class SunLight : SceneSingleton<SunLight, DontCreateOnRequest>
{
    /// <summary>The light of the planets' night.</summary>
    public Color planetAmbient { get; set; } = Color.Black;

    /// <summary>The light from all sides.</summary>
    public Color ambientColor { get; set; } = Color.Black;

    public Color Color { get; set; } = Color.White;
    public float Intensity { get; set; } = 2;

    /// <summary>
    /// From where its light seems to come, for things before the camera: with a sun behind them, ships would be dark. Zero is
    /// where it stands.
    /// </summary>
    public Vector3 ShinesFrom { get; set; }

    public Light mLight => field ??= Object.GetOrAdd<Light>();

    protected override bool IsDontDestroyOnLoad => false;

    protected override void OnEnabled() => Apply();

    protected override void OnFrame() => Apply();

    /// <summary>Tells the light and all shaders what the sun is like now.</summary>
    public void Apply()
    {
        var from = ShinesFrom == Vector3.Zero ? Transform.Position : ShinesFrom;
        if (from != Vector3.Zero) Transform.Rotation = Angles.Look(-from);
        (mLight.Color, mLight.Intensity, mLight.Ambient) = (Color, Intensity, ambientColor);
        Shader.SetGlobal("gSunPlanetAmbient", planetAmbient);
    }
}
