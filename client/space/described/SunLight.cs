namespace KelmSpace;

/// <summary>The place's sun. It shines towards the middle of the world.</summary>
public sealed class SunLight : SceneSingleton<SunLight, DontCreateOnRequest>
{
    /// <summary>The light of the planets' night.</summary>
    public Color planetAmbient { get; set; } = Color.Black;

    /// <summary>The light from all sides.</summary>
    public Color ambientColor { get; set; } = Color.Black;

    public Light mLight { get; private set; } = null!;

    protected override bool IsDontDestroyOnLoad => false;

    protected override void OnCreated()
    {
        base.OnCreated();
        mLight = Object.GetOrAdd<Light>();
    }
}
